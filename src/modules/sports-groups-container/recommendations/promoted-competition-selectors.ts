import { inject, Injectable } from '@angular/core';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { combineLatest, map, Observable, scan, shareReplay, startWith } from 'rxjs';
import { PromotedCompetitionShared } from './promoted-competition-shared.service';
import { Leagues, PromotedLeaguesSelectors } from './promoted-leagues-selectors';

/** The leagues of the general recommendations, for one screen. */
@Injectable()
export class PromotedCompetitionSelectors extends PromotedLeaguesSelectors {
  protected override readonly shared = inject(PromotedCompetitionShared);

  private readonly promotedLeaguesCms$ = inject(RecommendationsShared).resolvedGeneralRecommended$.pipe(
    map((recommended) => recommended.flatMap(({ league }) => league?.id ?? [])),
    shareReplay(1),
  );

  getPromotedLeaguesOnlySortedByCmsOrder(): Observable<Leagues> {
    return combineLatest([this.shared.promotedLeaguesShared$, this.promotedLeaguesCms$]).pipe(
      map(([leagues, ids]) => ids.flatMap((id) => leagues.find((league) => league.id === id) ?? [])),
    );
  }

  getPromotedLeaguesOnlySortedByCmsOrderWithTimeFilter(): Observable<Leagues> {
    return this.getPromotedLeaguesOnlySortedByCmsOrder().pipe(this.filterSportsGroupsByTime());
  }

  getExpandedPromotedCompetition(): Observable<boolean> {
    return this.controller.toggleExpandedPromotedCompetition$.pipe(
      scan((isExpanded) => !isExpanded, true),
      startWith(true),
    );
  }
}
