import { inject } from '@angular/core';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { MatchesGroups } from '@modules/matches-container/selectors/match-groups';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { Observable } from 'rxjs';

/** For a field of a table: its matches by sport, those of promoted leagues first. */
export function promotedFirst(): Observable<MatchesGroups> {
  const selectors = inject(MatchesDataSelectors);
  return selectors
    .getMatchesGroupedByDisciplinesAndSortedByGroupOrder()
    .pipe(selectors.moveLeaguesFromCMStoTopOfDisciplines(inject(PromotedEventsService)));
}
