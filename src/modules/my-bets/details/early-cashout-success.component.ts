/*
 * Shows a dialog with the net payout of a cashed-out bet, and its stake and number of bets where
 * these aren't zero. The button closes the frame directly through its template reference, and
 * there is no output that would tell the parent.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import type { MyBet } from '@modules/shared/models/my-bet';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/**
 * In milliseconds, the unit that navigator.vibrate takes.
 */
const VIBRATION_TIME = 400;

/** Tells what an early cash-out has paid. It opens by itself, and the phone tells of it, too. */
@Component({
  selector: 'early-cashout-success',
  imports: [DecimalPipe, ModalComponent, StakePipe, ZvkIconComponent],
  template: `
    @let bet = payoutBet();
    <app-modal #frame cssClasses="sb-modal--bet-success" [moveToModalContainer]="true">
      <span class="headline" modal-title><zvk-icon name="tick" /><span>sucesso</span></span>
      <div modal-content-type="standard">
        <dl class="facts">
          <div class="facts__entry is-total">
            <dt>Cash-out</dt>
            <dd>{{ bet.payout.net | number: '1.2-2' }} {{ bet.currency }}</dd>
          </div>
          @if (bet.totalStake.gross) {
            <div class="facts__entry">
              <dt>Total da aposta</dt>
              <dd>{{ bet.totalStake.gross | stake: bet.currency }}</dd>
            </div>
          }
          @if (bet.bets.length > 0) {
            <div class="facts__entry">
              <dt>Número de apostas</dt>
              <dd>{{ bet.bets.length }}</dd>
            </div>
          }
        </dl>
        <div class="sb-modal__action">
          <button type="button" class="btn btn--big btn--main" (click)="frame.close()">fechar</button>
        </div>
      </div>
    </app-modal>
  `,
  styles: `
    .headline {
      display: flex;
      align-items: center;
      gap: var(--kv-s2);
    }

    .headline span::first-letter {
      text-transform: var(--kv-case-first);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EarlyCashoutSuccessComponent {
  /** As the cash-out has left it. */
  readonly payoutBet = input.required<MyBet>();

  /**
   * Runs once for each instance, so another bet given to a living dialog changes its text but
   * doesn't vibrate again. The bet can't be read here: a required input is set only after
   * construction.
   */
  constructor() {
    // Some browsers have no vibrate, and calling it there would throw and keep the dialog from
    // being created. Where the browser merely declines, the call returns false, and the dialog
    // goes on without it.
    if ('vibrate' in navigator) {
      navigator.vibrate(VIBRATION_TIME);
    }
  }
}
