import { Injectable } from '@angular/core';
import { LiveConferenceQueryParams } from '@modules/matches-container/live-conference/live-conference-query-params.enum';
import { SportsGroupsGridViewPromotedUiHandler } from '@modules/matches-container/widgets/sports-regions-bar/sports-groups-grid-view-promoted-ui-handler';
import { pluck } from '@modules/shared/helpers/pure-utils';

const RECOMMENDATIONS = '/br/pre-jogos/recomendações';

/** The ways out of the recommended leagues. */
@Injectable()
export class SportsGroupsGridViewRecommendationsUiHandler extends SportsGroupsGridViewPromotedUiHandler {
  /** All leagues on one page, under the filters of this one. */
  override showAllLeagues(leagues: readonly { readonly id: number }[]): void {
    const queryParams = { leagues: pluck(leagues, 'id').join(',') };
    void this.router.navigate(['/br/pre-jogos/multiple--'], { queryParams, queryParamsHandling: 'merge' });
  }

  /** Under the filters of this page. */
  showRecommendations(): void {
    void this.router.navigate([RECOMMENDATIONS], { queryParamsHandling: 'preserve' });
  }

  navigateToRecommendations(): void {
    void this.router.navigate([RECOMMENDATIONS]);
  }

  override navigateToLiveFilteredDiscipline(id?: number): void {
    void this.router.navigate(['/br/ao vivo'], { queryParams: { [LiveConferenceQueryParams.discipline]: id } });
  }
}
