/*
 * Asks for the payee's name, surname and identity number in a dialog and hands them to
 * `MyBetsPayoutService` together with the bet. The service sends them to the operator and queues
 * the print only after a yes. The submit button watches just for empty fields; the form of the
 * identity number is checked on submitting, so that the mistake can be shown at its field.
 */
import { ChangeDetectionStrategy, Component, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { FormFieldComponent } from '@modules/shared/forms/form-field.component';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import type { MyBet } from '@modules/shared/models/my-bet';
import { map } from 'rxjs';
import { MyBetsPayoutService } from './my-bets-payout.service';

const NATIONAL_ID_PROPER_LENGTH = 11;

/**
 * A function, because each field needs a control of its own. `nonNullable` keeps the values plain
 * strings, also after a reset.
 */
const text = () => new FormControl('', { nonNullable: true, validators: Validators.required });

/** Prints who has received the money of a bet. Its label is its content. */
@Component({
  selector: 'div[my-bets-details-print-payout-confirmation-btn]',
  imports: [FormFieldComponent, ModalComponent, ReactiveFormsModule],
  template: `
    <button type="button" class="btn btn--big btn--quiet" (click)="showPrintPayoutConfirmationModal()">
      <ng-content />
    </button>
    <app-modal [autoOpen]="false" [navigateAfterClose]="false" [moveToModalContainer]="true">
      <ng-container modal-title>confirmação de pagamento</ng-container>
      <form modal-content-type="standard" novalidate [formGroup]="form" (ngSubmit)="onSubmitPrint()">
        <form-field label="nome" for="payee-name" [control]="form.controls.name">
          <input id="payee-name" class="input" autocomplete="off" formControlName="name" />
        </form-field>
        <form-field label="sobrenome" for="payee-surname" [control]="form.controls.surname">
          <input id="payee-surname" class="input" autocomplete="off" formControlName="surname" />
        </form-field>
        <form-field label="carteira de identidade" for="payee-id" [control]="form.controls.id" [texts]="texts">
          <input id="payee-id" class="input" autocomplete="off" inputmode="numeric" formControlName="id" />
        </form-field>
        <div class="sb-modal__action">
          <button type="submit" class="btn btn--big btn--main" [disabled]="isIncomplete()">imprimir</button>
        </div>
      </form>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsPrintPayoutConfirmationBtnComponent {
  readonly myBet = input.required<MyBet>();

  private readonly payouts = inject(MyBetsPayoutService);
  private readonly frame = viewChild.required(ModalComponent);

  protected readonly texts = { nationalId: 'carteira de identidade inválida' };
  protected readonly form = new FormGroup({ name: text(), surname: text(), id: text() });
  /**
   * `valueChanges` is silent until the first edit, hence the initial `true` for three empty
   * fields. A name and an id without a surname still give `true`. Errors are not looked at, so a
   * rejected id does not disable the button.
   */
  protected readonly isIncomplete = toSignal(
    this.form.valueChanges.pipe(map((values) => Object.values(values).some((value) => !value))),
    { initialValue: true },
  );

  protected showPrintPayoutConfirmationModal(): void {
    this.frame().show();
  }

  protected onSubmitPrint(): void {
    const { name, surname, id } = this.form.getRawValue();
    if (!this.isNationalIdValid()) {
      // The key matches the one in `texts`. An error set by hand lasts until the next edit of the
      // field, when its validators run again and replace it.
      this.form.controls.id.setErrors({ nationalId: true });
      this.form.controls.id.markAsTouched();
      return;
    }
    this.payouts.printExtraMerchantPayoutConfirmation(this.myBet(), name, surname, id);
    // Closes without waiting for the operator's answer.
    this.frame().hide();
  }

  private isNationalIdValid(): boolean {
    const { id } = this.form.getRawValue();
    // Both conditions are needed: "1234567890" fails by its length of ten, "1234567890a" has
    // eleven characters but fails by the letter, and "12345678901" passes.
    return id.length === NATIONAL_ID_PROPER_LENGTH && /^\d+$/.test(id);
  }
}
