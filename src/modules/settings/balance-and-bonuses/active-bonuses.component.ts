/*
 * Shows the active bonuses in a table and cancels one when its button is pressed. The press hands
 * the bonus to cancelBonus, which fills the dialog with the amounts at stake, waits for the
 * answer, and on a yes sends the request through BonusChangesService. An empty list draws no
 * table, while load-state is given the same content in every case.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { BonusChangesService } from '@modules/my-bonuses/bonus-changes.service';
import { followBonuses } from '@modules/my-bonuses/follow-bonuses';
import { BonusListKind } from '@modules/user-manager/models/bonus-status.enum';
import { UserBonus } from '@modules/user-manager/models/wallet-records';
import { WalletService } from '@modules/user-manager/services/wallet.service';
import { filter } from 'rxjs';
import { BonusCancelModalComponent } from './bonus-cancel-modal.component';
import { BonusTableComponent } from './bonus-table.component';

/** The bonuses in force. Those for the casino can be cancelled, after a question. */
@Component({
  selector: 'active-bonuses',
  imports: [BonusCancelModalComponent, BonusTableComponent, LoadStateComponent],
  providers: [Loader],
  template: `
    <h2 class="sb-headline"><span class="sb-headline__title">Bônus ativos 2</span></h2>
    @if (activeBonuses()?.results; as bonuses) {
      @if (bonuses.length > 0) {
        <bonus-table [bonuses]="bonuses" [hasActions]="true" (cancelPressed)="cancelBonus($event)" />
      }
    }
    <load-state [content]="activeBonuses()" />
    <bonus-cancel-modal [type]="kind" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActiveBonusesComponent {
  private readonly wallet = inject(WalletService);
  private readonly changes = inject(BonusChangesService);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Can be read only once the view exists, otherwise it throws. That holds here, as cancelBonus is
   * called from the table in that view.
   */
  private readonly modal = viewChild.required(BonusCancelModalComponent);

  /**
   * Tells the dialog that the bonus comes from the active list and not from the queue.
   */
  protected readonly kind = BonusListKind.active;
  protected readonly activeBonuses = followBonuses((page) => this.wallet.fetchActiveBonusList(page));

  protected cancelBonus({ id, activeBonusBalance }: UserBonus): void {
    // A bonus without a balance is asked about with zeros and no currency.
    const { real = 0, bonus = 0, currency = '' } = activeBonusBalance ?? {};
    const modal = this.modal();
    // The dialog is shared by all the rows, so its amounts must be set before each question, or it
    // would show those of the bonus asked about before.
    modal.setBonusData(real, bonus, currency);
    // Only a yes passes the filter. This runs on a press, outside an injection context, so
    // takeUntilDestroyed needs the DestroyRef handed to it; an answer after the component is gone
    // sends nothing.
    modal
      .confirm()
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.changes.send(() => this.wallet.cancelBonus(id)));
  }
}
