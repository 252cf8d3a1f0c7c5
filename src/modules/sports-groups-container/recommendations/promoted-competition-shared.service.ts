import { inject, Injectable } from '@angular/core';
import { followDisciplines } from '@modules/core/recommendations/follow-disciplines';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { map, shareReplay } from 'rxjs';
import { PromotedCompetitionHelper } from './promoted-competition-helper.service';

/** What the operator recommends in general; loaded once for the whole app. */
@Injectable({ providedIn: 'root' })
export class PromotedCompetitionShared {
  readonly resolvedPromotedCompetitions$ = inject(RecommendationsShared).resolvedGeneralRecommended$.pipe(
    inject(PromotedCompetitionHelper).zipPromotedCompetitions(),
    shareReplay(1),
  );
  readonly promotedLeaguesShared$ = this.resolvedPromotedCompetitions$.pipe(
    map((competitions) => competitions.flatMap(({ league }) => league ?? [])),
    shareReplay(1),
  );
  readonly disciplinesForPromotedLeagues$ = followDisciplines(this.promotedLeaguesShared$);
}
