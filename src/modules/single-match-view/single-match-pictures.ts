import { HttpErrorResponse } from '@angular/common/http';
import { computed, effect, inject, Signal, signal, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { isRefusal, keepTrying } from '@modules/core/api-repository/keep-trying';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { MatchStream } from '@modules/core/api/classic/matches-requests';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { followStatisticsWidget } from '@modules/match-details/widgets/follow-statistics-widget';
import { VizuState } from '@modules/match-details/widgets/vizu-state.enum';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { isWebAddress } from '@modules/shared/helpers/address';
import { Match } from '@modules/shared/models/match';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { catchError, map, Observable, of, startWith, switchMap } from 'rxjs';

const { none, statscore, tvStream, video } = VisualizationType;

/** What a screen made for the TV stream has to say in its place. */
export type MissingStream = 'signIn' | 'deposit' | 'refused';

interface StreamAnswer {
  readonly isAwaited?: boolean;
  readonly stream?: MatchStream;
  readonly needsDeposit?: boolean;
  readonly isRefused?: boolean;
}

/** Each screen's statistics widget has a number of its own. */
let lastTrackerId = 0;

/**
 * What of a first-generation match can be watched, and which of it is on the screen. What the user chooses holds for all
 * screens; one whose match lacks it shows what it would have begun with.
 */
export class SingleMatchPictures {
  private readonly matches = inject(MatchesService);
  private readonly navigation = inject(NavigationService);
  private readonly redirectionQueue = inject(RedirectionQueueService);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;
  private readonly user = inject(UserQueries);
  private readonly choice$ = inject(SingleMatchViewService).selectedVisualizationType$;
  private readonly choice = toSignal(this.choice$, { requireSync: true });

  private readonly isLoggedIn = toSignal(this.user.isLoggedIn);
  private readonly country = toSignal(this.user.getUserCountryIP());
  private readonly isFromUk = inject(EnvironmentHelper).config.traits.verifiesUkViewers
    ? toSignal(this.user.userFromUk$)
    : signal(false);
  private readonly userInfo = toSignal(this.user.infoResponseSubject$);
  private readonly isVerified = computed(() => !!this.userInfo() && !!this.isLoggedIn() && this.user.userVerified);

  readonly hasTvStream = computed(() => {
    const { tvStreamExist, tvStreamCountries = [] } = this.match() ?? {};
    return !!tvStreamExist && tvStreamCountries.includes(this.country() ?? '');
  });
  readonly hasVideo = computed(() => isWebAddress(this.match()?.streamUrl ?? ''));
  /** For the state that the match is in. */
  readonly hasStatistics = computed(() => {
    const match = this.match();
    return !!(match?.isLive ? match.livescoreproId : match?.isPre && match.scoreframeId);
  });

  private readonly isUserKnown = computed(() => {
    const isLoggedIn = this.isLoggedIn();
    return isLoggedIn === false || (!!isLoggedIn && (!this.match()?.tvStreamExist || this.country() !== undefined));
  });
  /** `none` also while it isn't known yet who is there, and from where. */
  readonly selected = computed(() => {
    const choice = this.choice();
    return choice !== null && this.canShow(choice) ? choice : this.firstChoice();
  });

  private readonly answer = toSignal(
    toObservable(computed(() => (this.selected() === tvStream ? this.match()?.id : undefined))).pipe(
      switchMap((id) => (id === undefined ? of<StreamAnswer>({}) : this.askForStream(id))),
    ),
    { initialValue: {} as StreamAnswer },
  );
  /** That of the selected TV stream, once it is there. */
  readonly stream = computed(() => this.answer().stream);
  /** It has its room already: nothing below it moves. */
  readonly isStreamAwaited = computed(() => !!this.answer().isAwaited);
  /** The user has to pay in before they may watch it. */
  readonly needsDeposit = computed(() => !!this.answer().needsDeposit);
  /** Nothing until it is known that there is no TV stream. */
  readonly missingStream = computed<MissingStream | undefined>(() => {
    if (this.selected() === tvStream) {
      const { needsDeposit, isRefused } = this.answer();
      return needsDeposit ? 'deposit' : isRefused ? 'refused' : undefined;
    }
    if (!this.match() || !this.isUserKnown()) {
      return undefined;
    }
    return !this.isLoggedIn() && this.match()?.tvStreamExist ? 'signIn' : 'refused';
  });

  /** The window events of this screen's statistics widget bear it. */
  readonly trackerId = ++lastTrackerId;
  /** Off while a screen with several matches doesn't draw this one's picture. Until then nobody waits for its widget. */
  readonly isDrawn = signal(true);
  /** The provider can't draw this match: its score has to show in the picture's place. */
  readonly hasStatisticsFailed = toSignal(
    toObservable(computed(() => (this.selected() === statscore && this.isDrawn() ? this.match()?.id : undefined))).pipe(
      switchMap((id) => (id === undefined ? of(undefined) : followStatisticsWidget(this.trackerId))),
      map((state) => state === VizuState.loadFail),
    ),
    { initialValue: false },
  );

  /** The match whose stream the user wants to see once they are signed in. */
  private readonly awaitedMatchId = signal<Match['id'] | undefined>(undefined);

  constructor(private readonly match: Signal<Match | undefined>) {
    const matchId = computed(() => this.match()?.id);
    effect(() => {
      if (matchId() !== undefined) {
        untracked(() => this.beginAnew());
      }
    });
    effect(() => {
      const isAwaited = this.awaitedMatchId() !== undefined && this.awaitedMatchId() === matchId();
      if (isAwaited && this.isLoggedIn()) {
        this.awaitedMatchId.set(undefined);
        this.choice$.next(tvStream);
      }
    });
  }

  /** The user has pressed the button of this kind: it shows, or goes if it is on the screen. */
  toggle(type: VisualizationType): void {
    const isRestricted = type === video && this.isFromUk() && !this.isVerified();
    if (!this.isLoggedIn() && (type === tvStream || isRestricted)) {
      this.awaitedMatchId.set(this.match()?.id);
      void this.navigation.navigateToLogin();
    } else if (isRestricted) {
      this.redirectionQueue.addToQueue('restricted-streams', 'modal');
      this.choice$.next(tvStream);
    } else {
      this.choice$.next(this.selected() === type ? none : type);
    }
  }

  /** Each match begins with its own first choice; a coming one with statistics leaves the user's. */
  private beginAnew(): void {
    if (!this.isComingWithStatistics()) {
      this.choice$.next(null);
    }
  }

  private isComingWithStatistics(): boolean {
    const { isLive, livescoreproId, scoreframeId } = this.match() ?? {};
    return !isLive && !!(livescoreproId || scoreframeId);
  }

  private canShow(type: VisualizationType): boolean {
    switch (type) {
      case tvStream:
        return !!this.isLoggedIn() && this.hasTvStream();
      case video:
        return this.hasVideo() && (!this.isFromUk() || this.isVerified());
      case statscore:
        return this.hasStatistics();
      default:
        return type === none;
    }
  }

  private firstChoice(): VisualizationType {
    if (!this.match() || !this.isUserKnown()) {
      return none;
    }
    const order = this.isComingWithStatistics() ? [statscore, tvStream, video] : [tvStream, video, statscore];
    return order.find((type) => this.canShow(type)) ?? none;
  }

  private askForStream(id: Match['id']): Observable<StreamAnswer> {
    return this.matches.getMatchStream(id).pipe(
      keepTrying(this.refresh$, (error) => !isRefusal(error)),
      map((stream): StreamAnswer => ({ stream })),
      catchError((error: unknown) => of(isWalletEmpty(error) ? { needsDeposit: true } : { isRefused: true })),
      startWith({ isAwaited: true }),
    );
  }
}

function isWalletEmpty(error: unknown): boolean {
  return error instanceof HttpErrorResponse && error.status === 400 && error.error?.title === 'Empty wallet';
}
