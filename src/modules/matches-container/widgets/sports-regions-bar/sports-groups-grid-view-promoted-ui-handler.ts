import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SportsGroupsApi2Service } from '@modules/core/api-repository/sports-groups-api2.service';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { LiveConferenceQueryParams } from '../../live-conference/live-conference-query-params.enum';

/** The ways out of a level of the sports tree. */
@Injectable()
export class SportsGroupsGridViewPromotedUiHandler {
  protected readonly router = inject(Router);
  private readonly sportsGroups = inject(SportsGroupsApi2Service);
  private readonly route = inject(ActivatedRoute);

  /**
   * `preMatchesTerminalRoutes`, which a shop's machine has for `preMatchesRoutes`, lack the page for several leagues and
   * the one for what is recommended. The e-sport section has its own page for several leagues everywhere.
   */
  readonly canShowAll = inject(EnvironmentHelper).config.app !== 'terminal';

  /** All leagues on one page. The filters of this page don't come along. */
  showAllLeagues(leagues: readonly { readonly id: number }[]): void {
    const queryParams = { leagues: pluck(leagues, 'id').join(',') };
    void this.router.navigate(['/br/pre-jogos/multiple--'], { queryParams });
  }

  navigateToLeague(id: number, type = OpenSportsGroupNavigationTypes.prematch): void {
    this.sportsGroups.openSportsGroupFromAnywhere(id, type);
  }

  /** Without an id the live matches of all sports stand there again. */
  navigateToLiveFilteredDiscipline(id?: number): void {
    const queryParams = { [LiveConferenceQueryParams.discipline]: id ?? null };
    void this.router.navigate(['/br/ao vivo'], { queryParams, queryParamsHandling: 'merge' });
  }

  /** Without a label those of all regions do. */
  navigateToLiveFilteredRegion(label?: string): void {
    const queryParams = { [LiveConferenceQueryParams.region]: label ?? null };
    void this.router.navigate([], { relativeTo: this.route, queryParams, queryParamsHandling: 'merge' });
  }
}
