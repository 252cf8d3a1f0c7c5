import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { PromotedCompetitionController } from './promoted-competition.controller';
import { RecommendationsSelectors } from './recommendations-selectors';
import { RecommendedLeaguesComponent } from './recommended-leagues.component';
import { SportsGroupsGridViewPromotedUrlHandler } from './sports-groups-grid-view-promoted-url-handler';
import { SportsGroupsGridViewRecommendationsUiHandler } from './sports-groups-grid-view-recommendations-ui-handler';

/** The recommended leagues of one sport, on its page. Elsewhere it asks for nothing. */
@Component({
  selector: 'sports-groups-grid-view-recommendations-discipline',
  imports: [AsyncPipe, RecommendedLeaguesComponent],
  template: `
    @if (isDisciplineSportsGroupsLevel$ | async) {
      <recommended-leagues
        [leagues]="disciplineLeagues$ | async"
        [disciplines]="disciplinesForLeagues$ | async"
        [isLoading]="isTimeFilterWorking$ | async"
        (showAll)="uiHandler.showAllLeagues($event)"
        (open)="uiHandler.navigateToLeague($event)"
      />
    }
  `,
  providers: [
    PromotedCompetitionController,
    RecommendationsSelectors,
    SportsGroupsGridViewPromotedUrlHandler,
    SportsGroupsGridViewRecommendationsUiHandler,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsGridViewRecommendationsDisciplineComponent {
  private readonly selectors = inject(RecommendationsSelectors);
  protected readonly uiHandler = inject(SportsGroupsGridViewRecommendationsUiHandler);

  protected readonly isDisciplineSportsGroupsLevel$ = inject(
    SportsGroupsGridViewPromotedUrlHandler,
  ).isDisciplineSportsGroupsLevel();
  protected readonly disciplinesForLeagues$ = inject(RecommendationsShared).disciplinesForPromotedLeagues$;
  protected readonly disciplineLeagues$ = this.selectors
    .getRegularRecommendationLeaguesOnlyWithTimeFilter()
    .pipe(this.selectors.getPromotedLeaguesForDiscipline(this.disciplinesForLeagues$));
  protected readonly isTimeFilterWorking$ = this.selectors.isTimeFilterWorking();
}
