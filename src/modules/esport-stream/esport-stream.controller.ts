import { inject, Injectable, linkedSignal, Provider } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { MatchesListStore, provideMatchesList } from '@modules/matches-list/matches-list.store';
import { isWebAddress } from '@modules/shared/helpers/address';
import { Match } from '@modules/shared/models/match';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { defaultIfEmpty, take } from 'rxjs';
import { EsportStreamEntry } from './esport-stream-entry';
import { EsportStreams } from './esport-streams';

/** For a screen with streams of the first generation. */
export function provideEsportStreams(): Provider[] {
  return [provideMatchesList(), { provide: EsportStreams, useClass: EsportStreamController }];
}

/** Chooses the streams from the live matches of the games that the editors count as e-sport. */
@Injectable()
export class EsportStreamController extends EsportStreams {
  private readonly list = inject(MatchesListStore);
  private readonly esport = inject(EsportService);
  /** While the request fails nobody knows whether there are streams: the screen offers another try. */
  private readonly games = toSignal(
    inject(Loader)
      .follow(() => this.esport.getDisciplinesIds().pipe(take(1), defaultIfEmpty([])))
      .pipe(take(1)),
  );

  readonly streams = linkedSignal<readonly Match[] | undefined, readonly EsportStreamEntry[] | undefined>({
    source: () => (this.games()?.length === 0 ? [] : this.list.matches()),
    computation: (matches, former) =>
      former?.value ??
      matches
        ?.filter(({ isLive, isVisible, streamUrl }) => isLive && isVisible && isWebAddress(streamUrl ?? ''))
        .map((match) => ({ match })),
  });

  constructor() {
    super();
    this.list.follow(() => {
      const sportsGroupsId = this.games();
      return sportsGroupsId?.length ? { isLive: true, sportsGroupsId, admits: () => false } : undefined;
    });
  }
}
