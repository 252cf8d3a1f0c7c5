/*
 * Passes what was picked among the recommendations on to the shared navigation services, a league
 * by its id and a match as its whole record. It keeps no state.
 */
import { inject, Injectable } from '@angular/core';
import { SportsGroupsApi2Service } from '@modules/core/api-repository/sports-groups-api2.service';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';

/** Opens the pages of what the search recommends. */
@Injectable()
export class MatchesSearchboxUiHandler {
  private readonly sportsGroups = inject(SportsGroupsApi2Service);
  private readonly singleMatchView = inject(SingleMatchViewService);

  /**
   * The league opens with its coming matches, which are also what the box counts beside its name.
   */
  navigateToLeague(leagueId: number): void {
    this.sportsGroups.openSportsGroupFromAnywhere(leagueId, OpenSportsGroupNavigationTypes.prematch);
  }

  navigateToMatch(match: MatchApi2): void {
    this.singleMatchView.openMatchApi2(match);
  }
}
