/*
 * Sends the operator one PUT for each hardware status of the acceptor, with the action taken from
 * stacker_removed alone. Nothing is compared with the status before, so a repeated one is reported
 * again.
 */
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AcceptorHardwareStatus } from '@modules/core/api/terminal/terminal-host';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { catchError, EMPTY, mergeMap, Observable } from 'rxjs';
import { cashUrl, JSON_BODY } from './cash-url';

/** Tells the operator when the cash box is taken out and when it is put back. */
export class CashBoxReports {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly url = cashUrl('terminal-status');

  constructor(hardwareStatus: Observable<AcceptorHardwareStatus>) {
    hardwareStatus
      .pipe(
        mergeMap(({ stacker_removed: isOut }) => this.report(isOut ? 'cashboxOut' : 'cashboxIn')),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  private report(action: string): Observable<unknown> {
    const body = { timestamp: new Date().toISOString(), terminalId: window.TerminalSerialNumber?.(), action };
    return this.accounts.put(this.url, body, JSON_BODY).pipe(
      catchError((error: unknown) => {
        console.error('[CashAcceptor] the state of the cash box was not reported', error);
        // The error has to end here, within its own request: passed on through mergeMap, it would
        // end the subscription, and no later change would be reported.
        return EMPTY;
      }),
    );
  }
}
