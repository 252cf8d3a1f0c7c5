/*
 * Passes the slip number typed into the field to the betslip service, on Enter or on a click of
 * the button. The text goes on as typed, neither trimmed nor checked here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AnonymousBetService } from '@modules/betslip/e-betslip/anonymous-bet.service';

/** Takes up a betslip that was stored, as the scanner will. */
@Component({
  selector: 'betslip-section',
  template: `
    <label class="input-wrapp">
      <span class="name">número do e-bilhete</span>
      <input #code class="input" type="text" (keydown.enter)="bets.handleAnonymousBet(code.value)" />
    </label>
    <button type="button" class="btn btn--quiet" (click)="bets.handleAnonymousBet(code.value)">Carregar bilhete</button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipSectionComponent {
  /**
   * Not private, because the template calls it directly.
   */
  protected readonly bets = inject(AnonymousBetService);
}
