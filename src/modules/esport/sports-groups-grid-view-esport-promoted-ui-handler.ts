import { Injectable } from '@angular/core';
import { SportsGroupsGridViewPromotedUiHandler } from '@modules/matches-container/widgets/sports-regions-bar/sports-groups-grid-view-promoted-ui-handler';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { pluck } from '@modules/shared/helpers/pure-utils';

/** The ways out of a level of the e-sport tree. */
@Injectable()
export class SportsGroupsGridViewEsportPromotedUiHandler extends SportsGroupsGridViewPromotedUiHandler {
  override showAllLeagues(leagues: readonly { readonly id: number }[]): void {
    const queryParams = { leagues: pluck(leagues, 'id').join(',') };
    void this.router.navigate(['/br/e-sport/multiple--'], { queryParams });
  }

  override navigateToLeague(id: number, type = OpenSportsGroupNavigationTypes.esport): void {
    super.navigateToLeague(id, type);
  }
}
