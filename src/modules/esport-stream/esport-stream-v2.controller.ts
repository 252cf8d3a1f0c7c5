import { inject, Injectable, Provider } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { map, Observable, take } from 'rxjs';
import { EsportStreamEntry } from './esport-stream-entry';
import { EsportStreamV2Updater } from './esport-stream-v2-updater';
import { EsportStreams } from './esport-streams';

/** For a screen with streams of the second generation. */
export function provideEsportStreamsV2(): Provider[] {
  return [
    provideMatchesEngine(),
    EsportStreamV2Updater,
    { provide: EsportStreams, useClass: EsportStreamV2Controller },
  ];
}

/** Chooses the streams from the engine of its screen. */
@Injectable()
export class EsportStreamV2Controller extends EsportStreams {
  readonly streamsApi2$: Observable<readonly EsportStreamEntry[]> = inject(MatchesDataSelectors)
    .getMatches()
    .pipe(
      take(1),
      map((matches) => matches.filter(({ abiosEnabled }) => abiosEnabled).map((matchApi2) => ({ matchApi2 }))),
    );
  readonly streams = toSignal(this.streamsApi2$);

  constructor() {
    super();
    inject(EsportStreamV2Updater).init();
  }
}
