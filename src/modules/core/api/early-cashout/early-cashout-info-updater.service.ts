import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RuntimeSettingsService } from '@modules/shared/runtime-settings/runtime-settings.service';
import {
  auditTime,
  BehaviorSubject,
  distinctUntilChanged,
  EMPTY,
  Observable,
  ReplaySubject,
  Subject,
  switchMap,
} from 'rxjs';
import { keepTryingUnlessRefused } from '../../api-repository/keep-trying';
import { BaseApiService } from '../base/base-api.service';

interface EarlyCashoutInfo {
  readonly count: number;
}

/** However many ask for the number: the server is asked once in so long. */
const REFRESH_INTERVAL = 5000;

/** How many of the signed-in user's bets can be cashed out early. */
@Injectable({ providedIn: 'root' })
export class EarlyCashoutInfoUpdaterService extends BaseApiService {
  protected override readonly url = this.betslipUrl;
  private readonly isDisabled = inject(RuntimeSettingsService).runtimeSettings.disableEcReq;

  /** Written by whoever signs the user in or out. */
  readonly isLoggedIn = new ReplaySubject<boolean>(1);
  /** Asks for a fresh number. */
  readonly doUpdateEarlyCashoutInfo$ = new Subject<void>();
  readonly earlyCashoutCount$ = new BehaviorSubject<number | null>(null);

  constructor() {
    super();
    this.updateEarlyCashoutInfo();
  }

  private updateEarlyCashoutInfo(): void {
    this.isLoggedIn
      .pipe(
        distinctUntilChanged(),
        // A sign-out also drops the request that waits or runs.
        switchMap((isLoggedIn) =>
          isLoggedIn
            ? this.doUpdateEarlyCashoutInfo$.pipe(
                auditTime(REFRESH_INTERVAL),
                switchMap(() => this.requestInfo()),
              )
            : EMPTY,
        ),
        takeUntilDestroyed(),
      )
      .subscribe(({ count }) => this.earlyCashoutCount$.next(count));
  }

  private requestInfo(): Observable<EarlyCashoutInfo> {
    return this.isDisabled
      ? EMPTY
      : this.http
          .get<EarlyCashoutInfo>(`${this.url}cashout/early/info`, { headers: this.headers, withCredentials: true })
          .pipe(keepTryingUnlessRefused());
  }
}
