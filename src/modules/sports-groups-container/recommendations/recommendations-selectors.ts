import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { Observable, shareReplay } from 'rxjs';
import { followExpanded } from './follow-expanded';
import { Leagues, PromotedLeaguesSelectors } from './promoted-leagues-selectors';

/** The leagues of all recommendations, for one screen, and which groups the user has open there. */
@Injectable()
export class RecommendationsSelectors extends PromotedLeaguesSelectors {
  protected override readonly shared = inject(RecommendationsShared);

  private readonly expanded$ = followExpanded(
    this.controller.toggleExpandedRecommendationsCompetition$,
    this.shared.resolvedAllRecommendedSubcategories$,
  ).pipe(takeUntilDestroyed(), shareReplay(1));
  private readonly expandedEsport$ = followExpanded(
    this.controller.toggleExpandedRecommendationsEsportCompetition$,
    this.shared.resolvedAllEsportRecommendedSubcategories$,
  ).pipe(takeUntilDestroyed(), shareReplay(1));

  getRegularRecommendationLeaguesOnlyWithTimeFilter(): Observable<Leagues> {
    return this.shared.promotedRegularLeaguesShared$.pipe(this.filterSportsGroupsByTime());
  }

  /** One flag for each regular group. */
  getExpandedPromotedCompetition(): Observable<readonly boolean[]> {
    return this.expanded$;
  }

  /** One flag for each group of e-sport. */
  getExpandedPromotedEsportCompetition(): Observable<readonly boolean[]> {
    return this.expandedEsport$;
  }
}
