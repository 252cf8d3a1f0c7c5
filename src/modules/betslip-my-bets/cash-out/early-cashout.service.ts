import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EarlyCashoutInfoUpdaterService } from '@modules/core/api/early-cashout/early-cashout-info-updater.service';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import type { MyBet } from '@modules/shared/models/my-bet';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { AsyncSubject, catchError, finalize, Observable, Subject, takeUntil, tap, throwError } from 'rxjs';

/** Why a bet wasn't cashed out, as far as the operator has told. */
export interface CashoutRefusal {
  readonly title?: string;
  readonly detail?: string;
}

/** Carries out early cash-outs, once for all screens that offer them. */
@Injectable({ providedIn: 'root' })
export class EarlyCashoutService {
  private readonly myBets = inject(MyBetsService);
  private readonly earlyCashoutInfo = inject(EarlyCashoutInfoUpdaterService);
  private readonly authorization = inject(AuthorizationService);
  private readonly running = new Map<string, Observable<MyBet>>();

  /** Bets that were cashed out here, also when the screen has gone on which the user took the offer. */
  readonly taken$ = new Subject<MyBet>();

  /**
   * Takes the offer that the user sees, and gives the bet as it is then, or fails with a `CashoutRefusal`. The request
   * runs to its end, whoever listens; until then, another call for the same bet waits for the same outcome. It just ends
   * when the user goes.
   */
  take(uuid: string, amount: number): Observable<MyBet> {
    const outcome$ = this.running.get(uuid) ?? this.send(uuid, amount);
    return outcome$.pipe(takeUntil(this.authorization.userGone$));
  }

  private send(uuid: string, amount: number): Observable<MyBet> {
    const outcome$ = new AsyncSubject<MyBet>();
    this.running.set(uuid, outcome$);
    this.myBets
      .earlyCashout(uuid, amount)
      .pipe(
        tap((bet) => this.taken$.next(bet)),
        catchError((error: unknown) => throwError(() => refusalOf(error))),
        finalize(() => {
          this.running.delete(uuid);
          this.refresh(uuid);
        }),
      )
      .subscribe(outcome$);
    return outcome$;
  }

  /** Also after a failure: the answer alone may have been lost. */
  private refresh(bet: string): void {
    this.authorization.intervalBalanceRequest();
    this.earlyCashoutInfo.doUpdateEarlyCashoutInfo$.next();
    if (this.myBets.pagedMyBets.some(({ uuid }) => uuid === bet)) {
      this.myBets.refreshPage();
    }
  }
}

/** The body may be anything: a record, a text, an event of the browser, or nothing. */
function refusalOf(error: unknown): CashoutRefusal {
  const { title, detail } = ((error as HttpErrorResponse).error ?? {}) as Record<string, unknown>;
  return {
    ...(typeof title === 'string' && { title }),
    ...(typeof detail === 'string' && { detail }),
  };
}
