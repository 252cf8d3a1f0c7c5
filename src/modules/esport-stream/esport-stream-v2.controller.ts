import { inject, Injectable } from '@angular/core';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { map, Observable, take } from 'rxjs';
import { EsportStreamEntry } from './esport-stream-entry';

/** Chooses the streams from the engine of its screen. */
@Injectable()
export class EsportStreamV2Controller {
  /** One list, which stays: a stream must not move while somebody watches it. */
  readonly streamsApi2$: Observable<readonly EsportStreamEntry[]> = inject(MatchesDataSelectors)
    .getMatches()
    .pipe(
      take(1),
      map((matches) => matches.filter(({ abiosEnabled }) => abiosEnabled).map((matchApi2) => ({ matchApi2 }))),
    );
}
