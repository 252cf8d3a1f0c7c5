import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { PromotedCompetitionController } from './promoted-competition.controller';
import { RecommendationsSelectors } from './recommendations-selectors';
import { RecommendedLeaguesComponent } from './recommended-leagues.component';
import { SportsGroupsGridViewPromotedUrlHandler } from './sports-groups-grid-view-promoted-url-handler';
import { SportsGroupsGridViewRecommendationsUiHandler } from './sports-groups-grid-view-recommendations-ui-handler';

/** Each block of recommended leagues has its own. */
export const recommendationsProviders = [
  PromotedCompetitionController,
  RecommendationsSelectors,
  SportsGroupsGridViewPromotedUrlHandler,
  SportsGroupsGridViewRecommendationsUiHandler,
];

/** The recommended leagues of all sports, on the section's first page. Elsewhere it asks for nothing. */
@Component({
  selector: 'sports-groups-grid-view-recommendations',
  imports: [AsyncPipe, RecommendedLeaguesComponent],
  template: `
    @if (isMainSportsGroupsLevel$ | async) {
      <recommended-leagues
        [leagues]="promotedLeagues$ | async"
        [disciplines]="disciplinesForLeagues$ | async"
        [isLoading]="isTimeFilterWorking$ | async"
        [hasShowAll]="uiHandler.canShowAll"
        (showAll)="uiHandler.showRecommendations()"
        (open)="uiHandler.navigateToLeague($event)"
      />
    }
  `,
  providers: recommendationsProviders,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsGridViewRecommendationsComponent {
  protected readonly selectors = inject(RecommendationsSelectors);
  protected readonly uiHandler = inject(SportsGroupsGridViewRecommendationsUiHandler);

  protected readonly isMainSportsGroupsLevel$ = inject(
    SportsGroupsGridViewPromotedUrlHandler,
  ).isMainSportsGroupsLevel();
  protected readonly promotedLeagues$ = this.selectors.getRegularRecommendationLeaguesOnlyWithTimeFilter();
  protected readonly disciplinesForLeagues$ = inject(RecommendationsShared).disciplinesForPromotedLeagues$;
  protected readonly isTimeFilterWorking$ = this.selectors.isTimeFilterWorking();
}
