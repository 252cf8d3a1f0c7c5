import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RecommendedLeaguesComponent } from './recommended-leagues.component';
import { SportsGroupsGridViewPromotedUrlHandler } from './sports-groups-grid-view-promoted-url-handler';
import {
  recommendationsProviders,
  SportsGroupsGridViewRecommendationsComponent,
} from './sports-groups-grid-view-recommendations.component';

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
        [hasShowAll]="uiHandler.canShowAll"
        (showAll)="uiHandler.showAllLeagues($event)"
        (open)="uiHandler.navigateToLeague($event)"
      />
    }
  `,
  providers: recommendationsProviders,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsGridViewRecommendationsDisciplineComponent extends SportsGroupsGridViewRecommendationsComponent {
  protected readonly isDisciplineSportsGroupsLevel$ = inject(
    SportsGroupsGridViewPromotedUrlHandler,
  ).isDisciplineSportsGroupsLevel();
  protected readonly disciplineLeagues$ = this.promotedLeagues$.pipe(
    this.selectors.getPromotedLeaguesForDiscipline(this.disciplinesForLeagues$),
  );
}
