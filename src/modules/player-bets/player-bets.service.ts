import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { mapPlayerBetsLeague } from '@modules/shared/helpers/map-player-bets-league';
import { recordsFromJson } from '@modules/shared/models/records-from-json';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { DstSessionInfo } from '@modules/user-manager/models/wallet-records';
import { WalletService } from '@modules/user-manager/services/wallet.service';
import {
  BehaviorSubject,
  catchError,
  defer,
  distinctUntilChanged,
  EMPTY,
  map,
  Observable,
  of,
  shareReplay,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { PlayerBetsScheduleItem, ScheduleAnswer } from './player-bets-schedule-item';

type Schedule = readonly PlayerBetsScheduleItem[];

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
  /** Its pages, and the origin of their messages. */
  private readonly provider = inject(EnvironmentHelper).environment.urls.playerProps;

  /** Whether the match page shows the player bets in place of its markets. */
  readonly isMatchPlayerBetsActive$ = new BehaviorSubject(false);
  /** Whether the league or match of the last check has player bets. */
  readonly isPlayerBetsWidgetAvailable$ = new BehaviorSubject(false);

  /** Whether the page shows the provider's bets on one match. */
  readonly isVisible$ = new BehaviorSubject(false);

  /** Null when the request failed. */
  readonly walletDstSessionInfo$: Observable<DstSessionInfo | null> = inject(AuthorizationService).isLoggedIn.pipe(
    distinctUntilChanged(),
    switchMap(() => this.wallet.dstGetSessionInfo()),
    shareReplay(1),
  );

  /** Stays as it was while there is no session or the provider doesn't answer. */
  private readonly schedule$: Observable<Schedule> = this.walletDstSessionInfo$.pipe(
    switchMap((session) => (session ? this.pollSchedule(session) : EMPTY)),
    shareReplay(1),
  );
  private readonly nextCheck$ = new Subject<void>();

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
    const isFromProvider = origin === new URL(this.provider, location.href).origin;
    if (isFromProvider && Array.isArray(data) && SIGN_IN_REQUEST.every((word, index) => data[index] === word)) {
      void this.navigation.navigateToLogin();
    }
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
