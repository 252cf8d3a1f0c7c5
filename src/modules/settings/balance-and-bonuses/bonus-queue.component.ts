/*
 * Supplies the queue's page with its data and requests, while the paging and the sending of
 * changes are left to the base class BonusQueuePage. The methods fetch, sendMove and sendRemoval
 * turn its needs into calls of WalletService. A removal begins in cancelBonusFromQueueList, which
 * asks through the dialog and calls remove only after a yes.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { BonusQueuePage, QueuePage } from '@modules/my-bonuses/bonus-queue-page';
import { PaginationQueryParamsComponent } from '@modules/shared/pagination/pagination-query-params.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { BonusListKind, BonusQueueDirection } from '@modules/user-manager/models/bonus-status.enum';
import { QueuedBonus } from '@modules/user-manager/models/wallet-records';
import { WalletService } from '@modules/user-manager/services/wallet.service';
import { filter, map, Observable } from 'rxjs';
import { BonusCancelModalComponent } from './bonus-cancel-modal.component';

/**
 * Labels by the status letter. The type is partial, so a letter that isn't listed gives undefined
 * and the reader must allow for it.
 */
const STATUS_LABELS: Readonly<Partial<Record<string, string>>> = {
  Q: 'Pendente',
  A: 'Aplicado',
  C: 'Cancelado',
  F: 'Falhou',
};

/** The bonuses that wait to be applied. Removing one takes a question first. */
@Component({
  selector: 'bonus-queue',
  imports: [
    BonusCancelModalComponent,
    DecimalPipe,
    LoadStateComponent,
    PaginationQueryParamsComponent,
    ZvkIconComponent,
  ],
  providers: [Loader],
  templateUrl: './bonus-queue.component.html',
  styleUrl: './bonus-actions.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BonusQueueComponent extends BonusQueuePage<QueuedBonus> {
  /**
   * A required input throws when read before it is bound, so it is read in fetch, when an answer
   * arrives, and not in a field.
   */
  readonly itemsPerPage = input.required<number>();

  private readonly wallet = inject(WalletService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modal = viewChild.required(BonusCancelModalComponent);

  protected readonly kind = BonusListKind.queue;
  protected readonly statusLabels = STATUS_LABELS;

  /**
   * Number() comes before the sum because amounts may be text: '20.00' and '5.50' give 25.5, where
   * a bare plus would join them to '20.005.50'.
   */
  protected amountOf({ bonus_amount, bonus_base_deposit }: QueuedBonus): number {
    return Number(bonus_amount) + Number(bonus_base_deposit);
  }

  protected cancelBonusFromQueueList({ id, bonus_base_deposit, bonus_amount, bonus_currency }: QueuedBonus): void {
    const modal = this.modal();
    // The deposit is the real part and comes first. Both parameters have the same type, so the
    // compiler wouldn't notice a swap.
    modal.setBonusData(bonus_base_deposit, bonus_amount, bonus_currency);
    // A no is dropped by the filter, and so is any answer after the component is destroyed.
    modal
      .confirm()
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.remove(id));
  }

  /**
   * The request carries the page number alone. The page size is added to the answer from
   * itemsPerPage and doesn't change how many bonuses are asked for.
   */
  protected fetch(page: number): Observable<QueuePage<QueuedBonus>> {
    return this.wallet
      .getUserBonusQueue(page)
      .pipe(map(({ count, results }) => ({ count, results, paginateBy: this.itemsPerPage() })));
  }

  /**
   * The wallet takes the direction first and the id second, the reverse of this method.
   */
  protected sendMove(id: number, direction: BonusQueueDirection): Observable<unknown> {
    return this.wallet.reorderUserBonusQueueItem(direction, id);
  }

  /**
   * A waiting bonus has its own call, cancelBonusQueue; cancelBonus is the one used for active
   * bonuses.
   */
  protected sendRemoval(id: number): Observable<unknown> {
    return this.wallet.cancelBonusQueue(id);
  }
}
