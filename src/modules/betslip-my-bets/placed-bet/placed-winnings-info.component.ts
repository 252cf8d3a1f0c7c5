/*
 * Gathers stake, odds and possible payout from whichever records a request carries, and shows them
 * in a dialog. A request may concern the whole bet, one part of it or a group of combinations, so
 * the narrower record usually goes first and the wider one fills the gaps. A new request both
 * recomputes the figures and opens the dialog. The odds line is left out where no single figure
 * holds for everything, and the total is then labelled as a maximum.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { WinningsInfoComponent } from '@modules/betslip/calculations-info/winnings-info.component';
import { RateService } from '@modules/core/api/rate/rate.service';
import { possiblePayoutOf } from '@modules/shared/models/bet-picks';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import type { PossibleWinningsRequest } from '../panel/betslip-my-bets-requests';
import { SummaryHelper } from './summary-helper';

/**
 * Says how the possible winnings of a placed bet come about. It stands once in the app, above everything that shows placed
 * bets.
 */
@Component({
  selector: 'placed-winnings-info',
  imports: [StakePipe, WinningsInfoComponent],
  template: `
    <winnings-info>
      @let winnings = placed();
      <div class="facts__entry">
        <dt>aposta</dt>
        <dd>{{ winnings.stake | stake: winnings.currency }}</dd>
      </div>
      @if (winnings.hasRate) {
        <div class="facts__entry">
          <dt>taxa</dt>
          <dd>{{ winnings.rate }}</dd>
        </div>
      }
      <div class="facts__entry is-total">
        <dt>{{ winnings.hasRate ? 'ganhos em potencial' : 'pagamento máximo' }}</dt>
        <dd>{{ winnings.possiblePayout | stake: winnings.currency }}</dd>
      </div>
    </winnings-info>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlacedWinningsInfoComponent {
  /** The dialog opens with each new one. */
  readonly request = input<PossibleWinningsRequest>();

  private readonly settings = inject(BetslipSettingsService);
  /**
   * Has to be created as a field: its constructor injects the commission trait by default, which
   * works only in an injection context.
   */
  private readonly summary = new SummaryHelper();
  /**
   * A required query throws when read before the view exists, so it is read only inside the
   * callbacks below.
   */
  private readonly info = viewChild.required(WinningsInfoComponent);
  private readonly rateType = toSignal(inject(RateService).type, { requireSync: true });

  /** What is missing, or 0, is taken from the next record. */
  protected readonly placed = computed(() => {
    // The empty object keeps this working before the first request, when the template already
    // renders.
    const { selectedMyBet, myBetDetails, combinationItem, bet } = this.request() ?? {};
    const format = this.rateType();
    // Here the whole bet goes before its part, unlike the stake and the payout. Both are read in
    // the user's chosen format; a combination offers its highest rate.
    const rate = selectedMyBet?.totalRate?.[format] || bet?.totalRate[format] || combinationItem?.maxRate;
    return {
      stake: bet?.stake.gross || combinationItem?.stake || selectedMyBet?.totalStake.gross,
      rate,
      possiblePayout:
        bet?.possibleWinnings.max ||
        (combinationItem && possiblePayoutOf(combinationItem, myBetDetails)) ||
        myBetDetails?.possibleWinnings.max ||
        0,
      /** Combinations of one size have no odds in common, nor have several singles. */
      hasRate: !!bet || (!combinationItem && !!rate && !this.summary.of(selectedMyBet).isMultiSingle()),
      currency: selectedMyBet?.currency ?? this.settings.getCurrency(),
    };
  });

  constructor() {
    // Signals ignore an identical value, so showing the dialog again after it was closed takes a
    // new request object.
    effect(() => {
      if (this.request()) {
        this.info().frame().show();
      }
    });
    // Hides the dialog but leaves the request as it is.
    whenUserGoes(() => this.info().frame().hide());
  }
}
