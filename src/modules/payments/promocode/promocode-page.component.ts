/*
 * Sends a promo code and tells the outcome in one modal, for success and failure alike.
 * appliedPromocode keeps the two apart: it holds an object after a success and undefined when
 * modalMessage is to be read as an error. The field starts with what TypedCodeService holds; that
 * service also takes the code of a visitor who must sign in first, and forgets it once it has been
 * used.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { FormSending } from '@modules/shared/forms/form-sending';
import { isUnknownToServer, NOT_DONE, readRefusal } from '@modules/shared/forms/read-refusal';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { scrollToTopWithoutKeyboard } from '../scroll-to-top-without-keyboard';
import { TypedCodeService } from '../typed-code.service';

const EMPTY_CODE = 'Código promocional vazio';
/**
 * For an error that is not a refusal: the bonus may have been credited all the same, so the text
 * does not speak of a failure.
 */
const NO_ANSWER = 'Não sabemos se o código foi usado. Veja seu saldo antes de tentar de novo.';

/**
 * Restricted is for a refusal that brings a detail, Error for the others.
 */
enum ModalType {
  Error,
  Restricted,
}

/**
 * The bonus is optional, as an empty answer is kept as {}.
 */
interface AppliedPromocode {
  readonly bonus?: { readonly amount: number; readonly currency: string };
}

/** Credits the bonus of a promo code. */
@Component({
  selector: 'promocode-page',
  imports: [ModalComponent, ReactiveFormsModule],
  templateUrl: './promocode-page.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromocodePageComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly typedCode = inject(TypedCodeService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modal = viewChild.required(ModalComponent);

  /**
   * A template reaches only members of its class, so the enum needs one.
   */
  protected readonly ModalType = ModalType;
  protected readonly sending = new FormSending();
  protected readonly promocodeForm = new FormGroup({ promocode: new FormControl('', { nonNullable: true }) });
  /** The answer to a code that was taken. */
  protected readonly appliedPromocode = signal<AppliedPromocode | undefined>(undefined);
  protected readonly modalMessage = signal('');
  /** Stays after a code that is not for this user. */
  protected readonly modalType = signal(ModalType.Error);

  constructor() {
    scrollToTopWithoutKeyboard();
    this.promocodeForm.setValue({ promocode: this.typedCode.get() });
  }

  protected onSubmit(): void {
    // A copied code brings blanks along.
    const promocode = this.promocodeForm.getRawValue().promocode.trim();
    if (!promocode) {
      this.showErrorMessage(EMPTY_CODE);
      return;
    }
    this.sending
      .send(this.promocodeForm, () => this.authorization.usePromocode(promocode))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (answer: AppliedPromocode | null) => {
          // An answer of null is a success too, and {} sets it apart from the undefined of an
          // error.
          this.appliedPromocode.set(answer ?? {});
          this.modal().show();
          this.promocodeForm.reset();
          // The constructor would otherwise offer a used code again on the next visit.
          this.typedCode.forget();
        },
        error: (error: unknown) => {
          // The visitor is led to the sign-in with the code, and no modal opens.
          if (isUnknownToServer(error) && !this.authorization.isLoggedIn.value) {
            void this.typedCode.signInFirst(promocode);
            return;
          }
          const { detail, errors } = readRefusal(error);
          this.modalType.set(detail ? ModalType.Restricted : ModalType.Error);
          // The detail comes first, then the messages under 'code', so that ['Used', 'Expired']
          // reads 'Used Expired', then a general text. Only a refusal proves that nothing was
          // done.
          this.showErrorMessage(detail ?? errors?.['code']?.join(' ') ?? (isRefusal(error) ? NOT_DONE : NO_ANSWER));
        },
      });
  }

  protected closeModal(): void {
    void this.modal().close();
  }

  protected async openHelp(): Promise<void> {
    // The closing is not waited for, and the navigation starts right after it.
    this.closeModal();
    await this.router.navigateByUrl('/br/ajuda');
  }

  private showErrorMessage(text: string): void {
    // An earlier success has to go, or the modal would open with both an applied code and an
    // error.
    this.appliedPromocode.set(undefined);
    this.modalMessage.set(text);
    this.modal().show();
  }
}
