import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { isTallTerminal } from '@modules/leap-virtual-sports/is-tall-terminal';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { mapLang } from '@modules/shared/helpers/map-lang';
import { mapPlayerBetsLeague } from '@modules/shared/helpers/map-player-bets-league';
import { recordsFromJson } from '@modules/shared/models/records-from-json';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { askForEachUser } from '@modules/user-manager/ask-for-each-user';
import { DstSessionInfo, GameFailure, GameFrame } from '@modules/user-manager/models/wallet-records';
import { UserQueries } from '@modules/shared/user/user-queries';
import { WalletService } from '@modules/user-manager/services/wallet.service';
import {
  BehaviorSubject,
  catchError,
  defer,
  EMPTY,
  fromEvent,
  map,
  Observable,
  of,
  shareReplay,
  startWith,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { PlayerBetsScheduleItem, ScheduleAnswer } from './player-bets-schedule-item';

type Schedule = readonly PlayerBetsScheduleItem[];

/** The wallet's game with all bets on single players. */
const WALLET_ID = 230000;
/** Of a frame where the device is no phone, in pixels. */
const HEIGHT = 1400;
/** In milliseconds. */
const SCHEDULE_REFRESH_INTERVAL = 1_800_000;
/** By this message the provider's frames ask for a sign-in. */
const SIGN_IN_REQUEST = ['query', 'ds::login', 'authorization'];

/** The one place that knows the provider of bets on single players. */
@Injectable({ providedIn: 'root' })
export class PlayerBetsService {
  private readonly http = inject(HttpClient);
  private readonly navigation = inject(NavigationService);
  private readonly wallet = inject(WalletService);
  private readonly mobileGuard = inject(MobileGuardService);
  /** Its pages, and the origin of their messages. */
  private readonly provider = inject(EnvironmentHelper).environment.urls.playerProps;
  private readonly user = inject(UserQueries);
  private readonly retried$ = new Subject<void>();
  /** Of the page with all bets: its messages count, too. */
  private pageOrigin?: string;

  readonly lang = mapLang(inject(EnvironmentHelper).config.locale);

  /** Whether the match page shows the player bets in place of its markets. */
  readonly isMatchPlayerBetsActive$ = new BehaviorSubject(false);
  /** Whether the league or match of the last check has player bets. */
  readonly isPlayerBetsWidgetAvailable$ = new BehaviorSubject(false);

  /** Whether the page shows the provider's bets on one match. */
  readonly isVisible$ = new BehaviorSubject(false);

  /** Of whoever is signed in at the moment; undefined until the answer for them has come, null when the request failed. */
  readonly walletDstSessionInfo$: Observable<DstSessionInfo | null | undefined> = askForEachUser(this.user, () =>
    this.wallet.dstGetSessionInfo(),
  );

  /**
   * The page with all bets, for whoever is signed in at the moment; undefined until the answer for them has come. Its
   * address holds the user's token.
   */
  readonly walletPlayerBetsData$: Observable<GameFrame | GameFailure | undefined> = askForEachUser(
    this.user,
    () => this.wallet.getGame(WALLET_ID, this.lang, true, this.mobileGuard.isMobile || isTallTerminal()),
    this.retried$,
  ).pipe(tap((game) => (this.pageOrigin = game && 'origin' in game ? game.origin : undefined)));
  /** Why there is no such page, in the server's words. */
  readonly errorMessage$ = this.walletPlayerBetsData$.pipe(
    map((game) => (game && 'error' in game ? game.error.errorMessage : undefined)),
  );

  readonly fullscreen$ = of(false);
  readonly width$ = this.followWindow(() => window.innerWidth);
  readonly height$ = defer(() =>
    this.mobileGuard.isMobile ? this.followWindow(() => window.innerHeight) : of(HEIGHT),
  );

  /** Stays as it was while there is no session or the provider doesn't answer. */
  private readonly schedule$: Observable<Schedule> = this.walletDstSessionInfo$.pipe(
    switchMap((session) => (session ? this.pollSchedule(session) : EMPTY)),
    shareReplay(1),
  );
  private readonly nextCheck$ = new Subject<void>();

  /** Asks for the page with all bets once more. */
  retry(): void {
    this.retried$.next();
  }

  /** The ids of the matches in the provider's schedule. */
  getPlayerBetsEvents(): Observable<readonly (number | string)[]> {
    return this.schedule$.pipe(map((schedule) => schedule.map(({ event }) => event)));
  }

  setPlayerBetsActive(active: boolean): void {
    this.isMatchPlayerBetsActive$.next(active);
  }

  toggleMatchPlayerBets(): void {
    this.isMatchPlayerBetsActive$.next(!this.isMatchPlayerBetsActive$.value);
  }

  /** Follows the schedule until the next check. */
  checkIsPlayerBetsWidgetAvailableForEvent(eventId: string): void {
    const isAvailable$ = this.getPlayerBetsEvents().pipe(map((events) => events.includes(eventId)));
    this.follow(isAvailable$).subscribe();
  }

  /** Asks once. Several leagues have no player bets in common. */
  checkIsPlayerBetAvailableForSingleLeague(leaguesIds: readonly number[] = []): void {
    const [leagueId, ...others] = leaguesIds;
    const isAvailable$ =
      leagueId === undefined || others.length > 0 ? of(false) : this.isLeagueInSchedule(leagueId).pipe(take(1));
    this.follow(isAvailable$).subscribe();
  }

  /** Follows the schedule for as long as somebody listens, or until the next check. */
  checkIsPlayerBetsWidgetAvailableForLeague(leagueId: number): Observable<boolean> {
    return this.follow(this.isLeagueInSchedule(leagueId));
  }

  /** What the provider's pages want to know of the user. The token in it belongs into no log. */
  createHttpParams({ brand, language, jwtToken, currency }: DstSessionInfo): HttpParams {
    return new HttpParams({
      fromObject: { sb: brand, language, ...(jwtToken && { jwtToken }), ...(currency && { currency }) },
    });
  }

  /** Takes every message that reaches the page while a frame of the provider is open. */
  handleWindowMessage({ origin, data }: MessageEvent<unknown>): void {
    const isFromProvider = [new URL(this.provider, location.href).origin, this.pageOrigin].includes(origin);
    if (isFromProvider && Array.isArray(data) && SIGN_IN_REQUEST.every((word, index) => data[index] === word)) {
      void this.navigation.navigateToLogin();
    }
  }

  private followWindow(measure: () => number): Observable<number> {
    return fromEvent(window, 'resize').pipe(startWith(undefined), map(measure));
  }

  private pollSchedule(session: DstSessionInfo): Observable<Schedule> {
    const params = this.createHttpParams(session);
    return timer(0, SCHEDULE_REFRESH_INTERVAL).pipe(
      switchMap(() =>
        this.http.get<ScheduleAnswer | null>(`${this.provider}api/schedule`, { params }).pipe(
          map((answer) => recordsFromJson(answer?.data, PlayerBetsScheduleItem.fromJson)),
          catchError(() => EMPTY),
        ),
      ),
    );
  }

  private isLeagueInSchedule(leagueId: number): Observable<boolean> {
    const providerLeagueId = mapPlayerBetsLeague(leagueId);
    return providerLeagueId === undefined
      ? of(false)
      : this.schedule$.pipe(map((schedule) => schedule.some((item) => item.leagueId === providerLeagueId)));
  }

  /** The flag answers for the latest check alone. */
  private follow(isAvailable$: Observable<boolean>): Observable<boolean> {
    return defer(() => {
      this.nextCheck$.next();
      return isAvailable$.pipe(
        tap((isAvailable) => this.isPlayerBetsWidgetAvailable$.next(isAvailable)),
        takeUntil(this.nextCheck$),
      );
    });
  }
}
