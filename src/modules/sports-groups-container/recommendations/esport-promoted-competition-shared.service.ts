import { inject, Injectable } from '@angular/core';
import { followDisciplines } from '@modules/core/recommendations/follow-disciplines';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { map, shareReplay } from 'rxjs';
import { PromotedCompetitionHelper } from './promoted-competition-helper.service';

/** What stands first in the e-sports section; loaded once for the whole app. */
@Injectable({ providedIn: 'root' })
export class EsportPromotedCompetitionShared {
  readonly resolvedPromotedEsportCompetitions$ = inject(RecommendationsShared).resolvedGeneralEsportRecommended$.pipe(
    inject(PromotedCompetitionHelper).zipPromotedCompetitions(),
    shareReplay(1),
  );
  readonly promotedEsportLeaguesShared$ = this.resolvedPromotedEsportCompetitions$.pipe(
    map((competitions) => competitions.flatMap(({ league }) => league ?? [])),
    shareReplay(1),
  );
  readonly disciplinesForPromotedEsportLeagues$ = followDisciplines(this.promotedEsportLeaguesShared$);
}
