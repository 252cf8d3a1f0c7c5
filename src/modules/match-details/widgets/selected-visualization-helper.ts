import { inject, Injectable } from '@angular/core';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { MatchVisuStreamHelper } from '@modules/visualizations/match-visu-stream-helper.service';
import {
  combineLatest,
  debounceTime,
  distinctUntilChanged,
  filter,
  map,
  Observable,
  startWith,
  Subject,
  switchMap,
  takeUntil,
} from 'rxjs';
import { MatchDetailsHelper } from './match-details-helper';

/** Changes that come together lead to one choice. */
const CHOICE_DELAY = 10;
const VISU_OFF_KEY = 'off';

const TV_TYPES: Readonly<Record<string, VisualizationType>> = {
  bc: VisualizationType.tvStreamBc,
  br: VisualizationType.tvStreamBr,
  bg: VisualizationType.tvStreamBg,
};

/** What a match page shows first, unless the user wants no pictures. */
@Injectable()
export class SelectedVisualizationHelper {
  private readonly helper = inject(MatchDetailsHelper);
  private readonly visuStream = inject(MatchVisuStreamHelper);
  private readonly storage = inject(LocalStorageService);
  private readonly user = inject(UserQueries);
  private readonly isLoggedIn$ = this.user.isLoggedIn.pipe(filter((signedIn) => signedIn !== undefined));
  /** After a sign-in, the answer that tells where the user may watch can come after that about the stream. */
  private readonly whereabouts$ = this.user.infoResponseSubject$.pipe(
    map((info) => info?.status === GetInfoStatus.logged && info.country_ip),
    distinctUntilChanged(),
  );

  /** The user has chosen what to watch of the match. */
  readonly chosen$ = new Subject<void>();

  /**
   * For each match what its record promises, at once, so that the page keeps room for the picture; then what the answer
   * about its stream allows. An answer that comes after the user's own choice changes nothing.
   */
  getSelectedVisualizationType(match$: Observable<MatchApi2>): Observable<VisualizationType> {
    return combineLatest([match$, this.isLoggedIn$]).pipe(
      switchMap(([match, signedIn]) => {
        const { enabled, stream_provider: provider } = match.streams;
        const promised = new MatchTvStreamApi2((enabled && provider) || undefined);
        return combineLatest([this.helper.getTvStream([match]), this.whereabouts$]).pipe(
          debounceTime(CHOICE_DELAY),
          map(([stream]) => stream),
          startWith(promised),
          map((stream) => this.choose(match, signedIn, stream)),
          takeUntil(this.chosen$),
        );
      }),
    );
  }

  getMatchVisualizationType(
    match: MatchApi2 | null,
    isLoggedIn: boolean,
    stream: MatchTvStreamApi2,
    hasTwitch: boolean,
  ): VisualizationType {
    if (!match) {
      return VisualizationType.none;
    }
    const tv = isLoggedIn && this.visuStream.hasTvStream(match) ? TV_TYPES[stream.provider ?? ''] : undefined;
    if (tv !== undefined) {
      return tv;
    }
    if (stream.provider === 'youtube') {
      return VisualizationType.youtube;
    }
    if (hasTwitch && !this.helper.isMobileApp) {
      return VisualizationType.twitch;
    }
    if (this.visuStream.hasMatchStatscoreVisuOrScoreFrame(match)) {
      return VisualizationType.statscore;
    }
    return this.visuStream.hasMatchBcVisu(match) ? VisualizationType.bcVizu : VisualizationType.none;
  }

  setVisuOff(): void {
    this.storage.setValue(LocalStorageNamespace.VISU_OFF, VISU_OFF_KEY, true);
  }

  resetVisuOff(): void {
    this.storage.deleteValue(LocalStorageNamespace.VISU_OFF, VISU_OFF_KEY);
  }

  isVisuOff(): boolean {
    return this.storage.getValue(LocalStorageNamespace.VISU_OFF, VISU_OFF_KEY) === true;
  }

  private choose(match: MatchApi2, isLoggedIn: boolean, stream: MatchTvStreamApi2): VisualizationType {
    return this.isVisuOff()
      ? VisualizationType.none
      : this.getMatchVisualizationType(match, isLoggedIn, stream, this.visuStream.hasMatchTwitch(match));
  }
}
