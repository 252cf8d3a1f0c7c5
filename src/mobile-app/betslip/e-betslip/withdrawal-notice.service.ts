import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { AnonymousBetDifferences } from '@modules/betslip/e-betslip/anonymous-bet-differences';
import { LoadedBetslipEvents } from '@modules/betslip/services/loaded-betslip-events';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { WithdrawnPicks } from '@modules/betslip/services/picks/withdrawn-picks';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { ScenicViewService } from '@modules/main-site-container/scenic-view.service';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { ModalService } from '@modules/shared/modal/modal.service';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import { asapScheduler, auditTime, concatMap, defer, filter, map, merge, of, startWith, switchMap, take } from 'rxjs';

/**
 * Tells the user which picks the operator has taken out: as soon as the betslip is open, or what is left is about to be
 * placed.
 */
@Injectable({ providedIn: 'root' })
export class WithdrawalNotice {
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private readonly withdrawn = inject(WithdrawnPicks);
  private readonly panel = inject(ToggleService);
  private readonly scenicView = inject(ScenicViewService);

  /**
   * The withdrawn picks, from the moment at which the user can read of them until they have. Further picks that go
   * renew it.
   */
  readonly changes = signal<AnonymousBetDifferences | undefined>(undefined, { equal: deepEqual });

  private isLoading = false;

  constructor() {
    const { betReadySubject, betCheckSubject } = inject(LoadedBetslipEvents);
    // The loaded betslip has a word of its own about what has changed.
    merge(betReadySubject.pipe(map(() => true)), betCheckSubject.pipe(map(() => false)))
      .pipe(takeUntilDestroyed())
      .subscribe((isLoading) => (this.isLoading = isLoading));
    const modals = inject(ModalService);
    const keyboard = inject(VirtualKeyboardService);
    // A keypad that comes and goes covers half of the dialog: whoever is typing a stake finishes first.
    const isTyping = () => !!modals.closeTopmost && !!keyboard.currentElement;
    const whenReadable$ = defer(() => (isTyping() ? keyboard.onKeyboardHidden$ : of(undefined))).pipe(
      take(1),
      concatMap(() => modals.whenFree$),
    );
    const mayBeSeen$ = merge(
      this.bets.betsChanged,
      this.panel.toggleChange,
      toObservable(this.scenicView.hasBetslipBeside),
    );
    merge(
      // The panel closes with the last pick: whether it is open counts now.
      mayBeSeen$.pipe(
        startWith(0),
        filter(() => !this.isLoading && (!!this.changes() || this.isBetslipOpen())),
      ),
      this.withdrawn.asked$,
    )
      .pipe(
        filter(() => !!this.withdrawn.untold),
        auditTime(0, asapScheduler),
        switchMap(() => (this.changes() ? of(true) : whenReadable$)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.changes.set(this.describe()));
  }

  /** The user has read it. */
  end(): void {
    if (this.changes()) {
      this.changes.set(undefined);
      this.withdrawn.forget();
    }
  }

  private isBetslipOpen(): boolean {
    return this.panel.betslipActive && (!this.panel.standsBesidePage() || this.scenicView.hasBetslipBeside());
  }

  private describe(): AnonymousBetDifferences | undefined {
    const { untold } = this.withdrawn;
    if (!untold) {
      return undefined;
    }
    const bets = this.bets.getAllBets().filter(({ isPlaced }) => !isPlaced);
    const [count, after] = [untold.selections.length, bets.length];
    const activeType = { before: untold.type, after: this.type.activeType };
    return {
      selectionsLength: { before: after + count, after, difference: -count },
      ...(activeType.before !== activeType.after && this.withdrawn.haveLeft(bets) && { activeType }),
    };
  }
}
