/*
 * Asks for the betslip behind a code, then opens the panel when its first bet arrives or shows a
 * snackbar when the load fails. The listeners are in place before the load starts, and both
 * outcomes hang on one subscription, so a newer code ends the wait for an older one.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AnonymousBetService } from '@modules/betslip/e-betslip/anonymous-bet.service';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { LoadedBetslipEvents } from '@modules/betslip/services/loaded-betslip-events';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { first, merge, Subscription, switchMap, take, takeUntil, tap } from 'rxjs';
import { LOAD_FAILED } from './scan-error';

/** The way from a betslip's code to the panel with its bets. */
@Injectable({ providedIn: 'root' })
export class OpenStoredBetslipService {
  private readonly navigation = inject(NavigationService);
  private readonly stored = inject(AnonymousBetService);
  private readonly loads = inject(LoadedBetslipEvents);
  private readonly bets = inject(BetsService);
  private readonly panel = inject(ToggleService);
  private readonly snackbar = inject(SnackbarService);
  private opening = Subscription.EMPTY;

  async handleQrPreviewBet(code: string): Promise<void> {
    // Comes before the first await, so that no event of this load can be missed. The load itself
    // starts only after the modal has been closed.
    this.showWithFirstBet();
    await this.navigation.navigateToClosedModal();
    this.stored.handleAnonymousBet(code);
  }

  /** Or says why there is none: the scanner has gone by then. */
  private showWithFirstBet(): void {
    // Ends the wait for an earlier code. On the first call this is Subscription.EMPTY, where
    // unsubscribing does nothing.
    this.opening.unsubscribe();
    // After betReadySubject, a count of 1 opens the panel; betCheckSubject or a failure ends that
    // wait, so a bet added later doesn't open it. The takeUntil stands behind first on purpose:
    // before it, an early end would make first raise an EmptyError. The other branch reports a
    // failure only as long as the bets aren't ready.
    this.opening = merge(
      this.loads.betReadySubject.pipe(
        take(1),
        switchMap(() => this.bets.newBetSubject),
        first(({ count }) => count === 1),
        takeUntil(merge(this.loads.betCheckSubject, this.stored.failed$)),
        tap(() => this.panel.toggle(true)),
      ),
      this.stored.failed$.pipe(
        take(1),
        takeUntil(this.loads.betReadySubject),
        tap((error) => this.showLoadFailure(error)),
      ),
    ).subscribe();
  }

  private showLoadFailure(error: unknown): void {
    // Only a 404 is taken to mean that the code doesn't exist; any other failure gets the general
    // text.
    const isUnknown = error instanceof HttpErrorResponse && error.status === 404;
    this.snackbar.show({
      notTranslatedContent: isUnknown ? 'Código desconhecido.' : LOAD_FAILED,
    });
  }
}
