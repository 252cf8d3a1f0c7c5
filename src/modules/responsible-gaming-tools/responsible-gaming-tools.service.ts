import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import { readRefusal } from '@modules/shared/forms/read-refusal';
import { KeptResponses } from '@modules/shared/helpers/kept-responses';
import { catchToEmpty, filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { MyLimits } from '@modules/user-manager/models/my-limits';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import {
  catchError,
  combineLatest,
  EMPTY,
  exhaustMap,
  filter,
  fromEvent,
  interval,
  map,
  merge,
  Observable,
  race,
  shareReplay,
  startWith,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
} from 'rxjs';
import {
  ActiveAndFutureLimits,
  LimitsResponse,
  NonParallelLimitsType,
  ParallelLimitsResponse,
  PreparedLimit,
  TimeBlockResponse,
} from './limits-answers';

const MINUTE = 60_000;
/** In milliseconds: a save trusts limits that were read so long ago at most, since they may be changed elsewhere. */
const READING_SERVES = 10_000;
const NOT_READ = 'Não foi possível conferir seus limites atuais, e nada foi salvo. Tente novamente.';
const { betting, losses, deposit, gameSession, singleBet } = NonParallelLimitsType;
const { DEPOSIT, WAGER, LOST, GAME_SESSION_TIME, SINGLE_BET } = MyLimitType;

/** The limits that players set themselves, and the times for which they shut their account. */
@Injectable({ providedIn: 'root' })
export class ResponsibleGamingToolsService {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly authorization = inject(AuthorizationService);
  private readonly router = inject(Router);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly environment = inject(EnvironmentHelper).environment;

  readonly urls = {
    setLimits: this.environment.gatewaysUrl.walletApi + walletApiAddresses.limits,
    timeBlock: this.environment.gatewaysUrl.userApi + userApiAddresses.selfExclusionsUrl,
  };
  readonly standardLimitsType: readonly MyLimitType[] = [DEPOSIT, WAGER, LOST, GAME_SESSION_TIME, SINGLE_BET];

  /** A dialog has changed the limits, or may have: the page below it shows the old ones. */
  readonly changedInDialog$ = new Subject<void>();

  /** The last answer about a player who has one limit for each period, and what the form shows of it. */
  parallelLimitsResponse?: ParallelLimitsResponse;
  parallellLimitsTypes: readonly MyLimitType[] = [];
  parallelLimitsData: readonly PreparedLimit[] = [];
  userHaveDepositLimit = false;
  /** The last answer about a player who has one limit a kind. */
  nonParallelLimitsResponse?: MyLimits;

  private readonly readings = new KeptResponses<number, boolean>({ window: READING_SERVES });
  /** Counts what makes a reading outdated. */
  private changes = 0;

  constructor() {
    merge(this.authorization.userGone$, this.changedInDialog$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.changes++);
  }

  /** Reads the limits, and tells whether the player has one for each period. Each listener sends a request of its own. */
  getParallelLimits(): Observable<boolean> {
    return this.accounts.get<LimitsResponse>(this.urls.setLimits).pipe(
      map((answer) => {
        if (answer.has_parallel_limits) {
          this.parallelLimitsResponse = answer;
          this.prepareParallelLimits(answer);
        } else {
          this.nonParallelLimitsResponse = answer;
        }
        return !!answer.has_parallel_limits;
      }),
      catchError((error: unknown) => {
        throw readRefusal(error).detail ?? error;
      }),
    );
  }

  /** Reads the limits while the user is typing new ones, so that the save needn't wait for them. */
  readAhead(): void {
    this.readCurrent().pipe(catchToEmpty()).subscribe();
  }

  /**
   * Saves what `choose` answers once the limits have just been read, since they may have been changed elsewhere. If they
   * can't be read, or it answers nothing, nothing is sent. It goes on when its screen is left, but not for another user.
   * Whoever leaves the page before may not come back to it: then `choose` hears that they aren't read, and answers with
   * the changed ones alone.
   */
  saveLimits(choose: (areRead: boolean) => Readonly<Record<string, unknown>> | undefined): Observable<unknown> {
    const read$ = this.readCurrent().pipe(
      map(() => true),
      catchError(() => throwError(notRead)),
    );
    const left$ = fromEvent(document, 'visibilitychange').pipe(map(() => false));
    return race(read$, left$).pipe(
      take(1),
      takeUntil(this.authorization.userGone$),
      switchMap((areRead) => {
        const values = choose(areRead);
        return values ? this.setLimits(values) : EMPTY;
      }),
      shareReplay(1),
    );
  }

  /** Lists go out as repeated fields. The request goes on when its screen is left, or the whole page. */
  setLimits(values: Readonly<Record<string, unknown>>): Observable<unknown> {
    const form = this.accounts.createUrlEncoding(values, true);
    return this.accounts.post(this.urls.setLimits, form, { loadingBar: true, keepalive: true }).pipe(
      tap({
        next: () => this.forgetLimits(),
        error: (error: unknown) => isRefusal(error) || this.forgetLimits(),
      }),
      shareReplay(1),
    );
  }

  getTimeBlock(): Observable<TimeBlockResponse> {
    return this.accounts.get(this.urls.timeBlock);
  }

  /** Shuts the account for the period with this key, whoever still waits for the answer. The server ends the session. */
  setTimeBlock(key: number | string): Observable<unknown> {
    return this.authorization.setSelfExclusion(key);
  }

  /** Of a player who has one limit a kind, with what is used now. */
  getActiveAndFutureLimits(): Observable<ActiveAndFutureLimits> {
    return this.accounts.get<MyLimits>(this.urls.setLimits).pipe(
      map((answer) => {
        const renamed = this.fixBadPropertyNames(answer);
        const limits = this.getFormTabs(true).map((type) => this.groupLimitsByType(type, renamed));
        return {
          active: limits.map(({ active }) => active).filter(({ limit }) => !!limit),
          future: limits.map(({ future }) => future).filter(({ limit }) => !!limit),
        };
      }),
    );
  }

  /** The kinds that the last answer mentions. */
  getFormTabs(withGameSession = false): NonParallelLimitsType[] {
    const fields = Object.keys(this.nonParallelLimitsResponse ?? {});
    return [betting, losses, deposit, singleBet, ...(withGameSession ? [gameSession] : [])].filter((type) =>
      fields.some((field) => field.includes(type)),
    );
  }

  isGameSessionExistInResponse(): boolean {
    return this.getFormTabs(true).includes(gameSession);
  }

  prepareParallelLimits(answer: ParallelLimitsResponse): void {
    const isStandard = (type: MyLimitType): boolean => this.standardLimitsType.includes(type);
    this.parallellLimitsTypes = answer.types.filter(isStandard);
    this.parallelLimitsData = answer.limits
      .filter(({ type }) => isStandard(type))
      .map((limit) => {
        const name = `${limit.type}_${limit.period}`;
        const isTime = limit.type === GAME_SESSION_TIME;
        const ownField = (answer as unknown as Readonly<Record<string, number | string | undefined>>)[name];
        return {
          ...limit,
          name,
          currency: isTime ? this.environment.gameTimeLimitUnit : answer.currency.toUpperCase(),
          currencyFormat: isTime ? '1.0-0' : '1.2-2',
          defaultValue: answer.defaults?.[name] || ownField || null,
        };
      });
    this.checkIfDepositLimit();
  }

  checkIfDepositLimit(): void {
    this.userHaveDepositLimit = this.parallelLimitsData.some(({ type, value }) => type === DEPOSIT && value !== '0.00');
  }

  groupLimitsByType(
    type: NonParallelLimitsType,
    answer: MyLimits,
  ): { readonly [Kind in keyof ActiveAndFutureLimits]: ActiveAndFutureLimits[Kind][number] } {
    const field = <Value extends string | number>(name: string): Value | null | undefined =>
      (answer as Readonly<Record<string, Value | null>>)[type + name];
    return {
      active: {
        type,
        startDate: field('_limit_current_period_start'),
        endDate: field('_sum_reset_date'),
        amount: field('_sum'),
        limit: Number(field('_limit')),
      },
      future: {
        type,
        startDate: field('_limit_valid_from_future'),
        endDate: field('_limit_valid_until_future'),
        limit: Number(field('_limit_future')),
      },
    };
  }

  /** What is used of the time for playing has a name of its own. */
  fixBadPropertyNames(answer: MyLimits): MyLimits & { readonly game_session_time_sum?: unknown } {
    return 'game_session_used' in answer ? { ...answer, game_session_time_sum: answer.game_session_used } : answer;
  }

  /** Called once, by the frame. One countdown runs at a time, until the user signs out. */
  watchSelfExclusionReminder(): void {
    const { authorization, environment } = this;
    const { enabled, intervalInMinutes } = environment.selfExclusionReminder;
    // The first page may stand already.
    const page$ = this.router.events.pipe(filterNavigationEnd, startWith(this.router.lastSuccessfulNavigation()));
    combineLatest([page$, authorization.isLoggedIn])
      .pipe(
        tap(([, isLoggedIn]) => (authorization.selfExclusionReminderDisplayed &&= isLoggedIn === true)),
        filter(
          ([page, isLoggedIn]) =>
            enabled && !!page && isLoggedIn === true && !authorization.selfExclusionReminderDisplayed,
        ),
        exhaustMap(() => interval(intervalInMinutes * MINUTE).pipe(takeUntil(authorization.logout$))),
      )
      .subscribe(() => {
        const extras = { skipLocationChange: true, queryParamsHandling: 'preserve' } as const;
        void this.modalOutlet.open('self-exclusion-reminder', extras);
      });
  }

  private readCurrent(): Observable<boolean> {
    return this.readings.get(this.changes, this.getParallelLimits());
  }

  /** Forgets the limits, and also whether the player has any. */
  private forgetLimits(): void {
    this.changes++;
    this.authorization.forgetUserInfo();
  }
}

/** As the server refuses, so that nobody takes it for a lost answer. */
function notRead(): HttpErrorResponse {
  return new HttpErrorResponse({ status: 409, statusText: 'Conflict', error: { error: [NOT_READ] } });
}
