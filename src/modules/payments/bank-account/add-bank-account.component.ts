/*
 * Builds a modal form out of the field list that the server sends, and posts it to register a bank
 * account. The answer to getBankAccountFields gives the form one control per field, and the chosen
 * country narrows which of them are visible. A submission closes the modal, puts a refusal into
 * words, or, when it is unclear what happened, asks for the stored account so that the user can
 * compare. All these paths share one message for the whole form, which any edit wipes.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormRecord, ReactiveFormsModule } from '@angular/forms';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { IntoSightDirective } from '@modules/shared/directives/into-sight.directive';
import { FormFieldComponent } from '@modules/shared/forms/form-field.component';
import { FormSending } from '@modules/shared/forms/form-sending';
import { NOT_DONE, readRefusal } from '@modules/shared/forms/read-refusal';
import { SilentFillDirective } from '@modules/shared/forms/silent-fill.directive';
import { isObject } from '@modules/shared/helpers/pure-utils';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { PaymentService } from '@modules/user-manager/services/payment.service';
import { catchError, of, take, tap } from 'rxjs';

/** The box that says whose account it is. What is wrong with it, the server tells under the other name. */
const CONFIRMATION = 'iban_account_number_confirm';
/**
 * The one control that exists before the server's list arrives. Errors of the confirmation field
 * are looked up on it.
 */
const OWNERSHIP = 'confirm_ownership';
/**
 * Compared with the shown text in showStoredAccount, so it has to be shown unaltered for the
 * notice to go on.
 */
const NO_ANSWER = 'Não sabemos se a conta foi incluída.';

/** Registers a bank account. The server decides on the fields, on those that a country needs, and on what is missing. */
@Component({
  selector: 'add-bank-account',
  imports: [
    FormFieldComponent,
    IntoSightDirective,
    LoadStateComponent,
    ModalComponent,
    ReactiveFormsModule,
    SilentFillDirective,
    ZvkIconComponent,
  ],
  providers: [Loader],
  templateUrl: './add-bank-account.component.html',
  styleUrl: './add-bank-account.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddBankAccountComponent {
  private readonly payments = inject(PaymentService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modal = viewChild.required(ModalComponent);

  protected readonly confirmation = CONFIRMATION;
  protected readonly ownership = OWNERSHIP;
  protected readonly sending = new FormSending();
  /**
   * A record and not a group, as the names of the other controls are known only once the server
   * has answered.
   */
  protected readonly addBankAccountForm = new FormRecord<FormControl<string | boolean>>({ [OWNERSHIP]: emptyField() });
  /** What the server says of the whole form, until something in it changes. */
  protected readonly formError = signal('');
  /** Those of the chosen country; all of them while there are none. */
  private readonly visibleFields = signal<readonly string[] | undefined>(undefined);

  /**
   * The controls are added before the signal gets its value, so whoever reads a name from it finds
   * the control in controlOf. A name that already has a control keeps it.
   */
  protected readonly details = toSignal(
    inject(Loader)
      .follow(() => this.payments.getBankAccountFields())
      .pipe(
        // A later answer would empty what was typed.
        take(1),
        tap(({ fields }) => fields.forEach(({ name }) => this.addBankAccountForm.addControl(name, emptyField()))),
      ),
  );

  constructor() {
    // The message is about the values that were sent. Clearing it also keeps showStoredAccount
    // from adding to it later.
    this.addBankAccountForm.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.formError.set(''));
    // The modal is read inside the callback: a required view child throws when it is read before
    // the view exists.
    whenUserGoes(() => void this.modal().close());
  }

  /**
   * An unknown choice, a missing list and an empty one all end as undefined, which lifts the
   * restriction: visible_fields of ['iban'] leaves one field, [] leaves all.
   */
  protected setVisibileFields(chosen: string): void {
    const country = this.details()?.fields.find(({ name }) => name === 'country');
    const fields = country?.choices?.find(({ value }) => value === chosen)?.visible_fields;
    this.visibleFields.set(fields?.length ? fields : undefined);
  }

  /**
   * A hidden field keeps its control, and its value is still posted.
   */
  protected checkVisibility(name: string): boolean {
    return this.visibleFields()?.includes(name) ?? true;
  }

  /**
   * The assertion holds for names out of details and for the ownership control; another name would
   * give undefined.
   */
  protected controlOf(name: string): FormControl<string | boolean> {
    return this.addBankAccountForm.controls[name]!;
  }

  protected onSubmit(): void {
    // Sending the same values again changes nothing in the form, so the old message has to be
    // cleared here.
    this.formError.set('');
    // The ownership entry comes last in the literal, so 1 replaces whatever its control holds.
    this.sending
      .send(this.addBankAccountForm, () =>
        this.payments.postBankAccount({ ...this.addBankAccountForm.getRawValue(), [OWNERSHIP]: 1 }),
      )
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => void this.modal().close(),
        error: (error: unknown) => {
          const unexplained = this.hasFieldErrors() ? '' : NOT_DONE;
          // The server's own text wins. A refusal without one stays silent if a visible field is
          // invalid, and otherwise gets NOT_DONE. Anything but a refusal leaves open whether the
          // account was stored.
          this.formError.set(readRefusal(error).error || (isRefusal(error) ? unexplained : NO_ANSWER));
          if (!isRefusal(error)) {
            this.showStoredAccount();
          }
        },
      });
  }

  /** The notice about a lost answer goes on with what the operator has, unless the user has gone on meanwhile. */
  private showStoredAccount(): void {
    // A failure of this request counts as no account, and the notice then ends with the advice to
    // try again.
    this.payments
      .getBankAccount()
      .pipe(
        catchError(() => of(undefined)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((account) => {
        const stored = this.describe(account);
        const rest = stored ? `Está registrada agora: ${stored}.` : 'Tente novamente.';
        this.formError.update((text) => (text === NO_ANSWER ? `${text} ${rest}` : text));
      });
  }

  /**
   * Joins label and value of the fields that the account has a value for, without those that offer
   * choices. With a plain field labelled 'IBAN' and a country list, { iban: '123', country: 'br' }
   * gives 'IBAN 123'. Empty text means that there is nothing to tell.
   */
  private describe(account: unknown): string {
    const values = isObject(account) ? account : {};
    return (this.details()?.fields ?? [])
      .filter(({ name, choices }) => values[name] && !choices && name !== CONFIRMATION)
      .map(({ name, label = '' }) => `${label} ${String(values[name])}`.trim())
      .join(', ');
  }

  /** Whether the user can see what is wrong. */
  private hasFieldErrors(): boolean {
    const fields = this.details()?.fields ?? [];
    // An error on a hidden field does not count, as the user still needs a message then. The
    // confirmation field is asked for its visibility under its own name, but for its error on the
    // ownership control.
    return fields.some(
      ({ name }) => this.checkVisibility(name) && this.controlOf(name === CONFIRMATION ? OWNERSHIP : name).invalid,
    );
  }
}

/**
 * With nonNullable a reset goes back to '' and not to null, which keeps to the declared type.
 */
function emptyField(): FormControl<string | boolean> {
  return new FormControl<string | boolean>('', { nonNullable: true });
}
