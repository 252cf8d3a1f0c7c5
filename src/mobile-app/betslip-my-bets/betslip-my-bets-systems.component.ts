/*
 * Lists the combinations of one group of a system bet, with picks in order and a payout for each.
 * Bet, group and combinations all come from streams of the shared service, not from inputs. The
 * view is left by sending false on the service's display subject, which the surrounding tab reads.
 * While it exists, it also answers the modal service's request to close whatever lies on top.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BetSumComponent } from '@modules/betslip-my-bets/placed-bet/bet-sum.component';
import { BetslipMyBetsTab } from '@modules/betslip-my-bets/panel/betslip-my-bets-tab.enum';
import { BetslipMyBetsService } from '@modules/betslip-my-bets/panel/betslip-my-bets.service';
import { payoutOf } from '@modules/betslip-my-bets/placed-bet/payout-of';
import { PlacedPicksComponent } from '@modules/betslip-my-bets/placed-bet/placed-picks.component';
import { formatDate } from '@modules/shared/helpers/date';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { ModalService } from '@modules/shared/modal/modal.service';
import type { MyBetPart } from '@modules/shared/models/my-bet';
import { OrderByMatchDatePipe } from '@modules/shared/pipes/order-by-match-date.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** All combinations of one size in a system, above the list of bets. */
@Component({
  selector: 'betslip-my-bets-systems',
  imports: [BetSumComponent, DecimalPipe, PlacedPicksComponent, ZvkIconComponent],
  templateUrl: './betslip-my-bets-systems.component.html',
  styleUrls: ['../../modules/betslip-my-bets/placed-bet/placed-bet.scss', './betslip-my-bets-systems.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipMyBetsSystemsComponent {
  readonly activeTab = input.required<BetslipMyBetsTab>();

  private readonly betslipMyBets = inject(BetslipMyBetsService);
  /**
   * This stream must emit on subscription, or toSignal throws. The bet and the group below may
   * stay undefined for a while.
   */
  private readonly activeCombinations = toSignal(this.betslipMyBets.activeCombinations$, { requireSync: true });

  protected readonly BetslipMyBetsTab = BetslipMyBetsTab;
  protected readonly bet = toSignal(this.betslipMyBets.activeSystemMyBetDetails$);
  protected readonly group = toSignal(this.betslipMyBets.activeCombinationItem$);
  /**
   * The picks are copied before they are ordered, so that no sorting can reach the arrays held by
   * the service.
   */
  protected readonly combinations = computed(() =>
    this.activeCombinations().map((part) => ({
      part,
      items: new OrderByMatchDatePipe().transform([...part.betItems]),
      payout: payoutOf(part),
    })),
  );
  /**
   * The count of combinations goes in as a function, so that it can be read anew when the group
   * changes. The signal that comes back limits the slice below: with 200 combinations and 20
   * drawn, the first 20 are rendered.
   */
  private readonly drawn = drawInSteps(() => this.combinations().length);
  protected readonly drawnCombinations = computed(() => this.combinations().slice(0, this.drawn()));
  protected readonly created = computed(() => formatDate(this.bet()?.created ?? '', 'dd/MM/yyyy'));

  constructor() {
    const modals = inject(ModalService);
    // Returns whether this view took the request. A visible modal lies above it, so then nothing
    // is closed here and false goes back. The check comes before the closing, and its result is
    // what is returned.
    modals.closeTopmost = () => {
      const isUppermost = !modals.isAnyVisible();
      if (isUppermost) {
        this.closeSystemDetails();
      }
      return isUppermost;
    };
    // The modal service holds one such handler. Left in place, it would keep calling into a
    // destroyed component.
    inject(DestroyRef).onDestroy(() => (modals.closeTopmost = undefined));
  }

  /**
   * Passes the group and one of its combinations; the item component fills the first two places
   * with the bet and its details instead.
   */
  protected openPossibleWinningsInfoModal(part: MyBetPart): void {
    this.betslipMyBets.openPossibleWinningsInfoModal(undefined, undefined, undefined, this.group(), part);
  }

  protected closeSystemDetails(): void {
    this.betslipMyBets.displaySystemMyBets$.next(false);
  }
}
