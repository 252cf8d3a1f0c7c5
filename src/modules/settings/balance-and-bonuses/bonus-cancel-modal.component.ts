import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { QuestionModal } from '@modules/shared/modal/question-modal';
import { BonusListKind } from '@modules/user-manager/models/bonus-status.enum';

type Amount = number | string;

/** Tells what is lost with a bonus, before it is cancelled. */
@Component({
  selector: 'bonus-cancel-modal',
  imports: [DecimalPipe, ModalComponent],
  templateUrl: './bonus-cancel-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BonusCancelModalComponent extends QuestionModal {
  /** From which list it is cancelled. */
  readonly type = input.required<BonusListKind.queue | BonusListKind.active>();

  protected readonly queue = BonusListKind.queue;
  protected readonly realPartMoney = signal<Amount>(0);
  protected readonly bonusPartMoney = signal<Amount>(0);
  protected readonly currency = signal('');

  /** What the next question is about. */
  setBonusData(realPart: Amount, bonusPart: Amount, currency: string): void {
    this.realPartMoney.set(realPart);
    this.bonusPartMoney.set(bonusPart);
    this.currency.set(currency);
  }
}
