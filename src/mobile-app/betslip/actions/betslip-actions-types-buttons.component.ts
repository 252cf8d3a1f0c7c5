/*
 * Offers the actions that concern the whole betslip: the bonus configurator fed with the total
 * odds, the maximum stake and the removal of all picks. The component keeps no state of its own
 * and passes each click on to a service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { TypeCombiService } from '@modules/betslip/services/stakes/type-combi.service';
import { CommonModalService } from '@modules/shared/common-modal/common-modal.service';
import { BonusConfiguratorComponent } from './bonus-configurator.component';

/** What can be done with all picks at once. */
@Component({
  selector: 'betslip-actions-types-buttons',
  imports: [BonusConfiguratorComponent],
  template: `
    <bonus-configurator [totalOdds]="totalOdds()" />
    <div class="betslip-actions">
      @if (betslip.showMobileExtraButtons) {
        <button type="button" class="btn btn--bg-transparent" (click)="onClickBetMax()">aposta máx</button>
      }
      <button type="button" class="btn btn--bg-transparent clear" (click)="onClearAll()">limpar tudo</button>
    </div>
  `,
  styles: `
    .betslip-actions {
      display: flex;
      padding: var(--kv-s1) var(--kv-gutter);
    }
    .btn {
      padding: 0;
    }
    .clear {
      margin-left: auto;
    }
  `,
  // The services that it reads change in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipActionsTypesButtonsComponent {
  protected readonly betslip = inject(BetslipService);
  private readonly bets = inject(BetsService);
  private readonly modals = inject(CommonModalService);

  /**
   * Undefined until the stream first emits, so the configurator has to accept that as well.
   */
  protected readonly totalOdds = toSignal(inject(TypeCombiService).totalOdds$);

  /**
   * Its button is rendered only while the betslip service asks for the extra mobile buttons.
   */
  protected onClickBetMax(): void {
    this.betslip.onBetMax();
  }

  /**
   * Nothing is removed by the click itself. The clearing is handed to the dialog as a callback,
   * and the arrow function keeps it bound to this component.
   */
  protected onClearAll(): void {
    this.modals.confirm({
      message: 'Você realmente deseja remover todas as seleções do seu boletim de aposta?',
      callback: () => this.bets.clearBets(),
    });
  }
}
