import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { BonusChangesService } from '@modules/my-bonuses/bonus-changes.service';
import { ProductType } from '@modules/shared/enums/product-type.enum';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { BonusStatus } from '@modules/user-manager/models/bonus-status.enum';
import { UserBonus } from '@modules/user-manager/models/wallet-records';

/** Bonuses that were given, with all that is known of them. */
@Component({
  selector: 'bonus-table',
  imports: [DateFormatPipe, DecimalPipe, ZvkIconComponent],
  templateUrl: './bonus-table.component.html',
  styleUrl: './bonus-actions.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BonusTableComponent {
  readonly bonuses = input.required<readonly UserBonus[]>();
  /** Whether there is a column for what can be done. */
  readonly hasActions = input(false);
  /** The user wants to cancel it. */
  readonly cancelPressed = output<UserBonus>();

  protected readonly isSending = inject(BonusChangesService).isSending;

  /** A bonus of the sportsbook stays until it is used up. */
  protected canBeCancelled({ rawStatus, product }: UserBonus): boolean {
    return rawStatus === BonusStatus.active && product !== ProductType.sportsbook;
  }
}
