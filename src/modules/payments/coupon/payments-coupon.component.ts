/*
 * Takes a coupon code, has the server check it and, if it is accepted, goes on to the deposit page
 * with the code in the query. The field starts with what TypedCodeService holds, and the same
 * service takes over the code of a visitor who has to sign in first. Other failures are told in
 * the result modal.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, DestroyRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { FormSending } from '@modules/shared/forms/form-sending';
import { isUnknownToServer, NOT_DONE } from '@modules/shared/forms/read-refusal';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { scrollToTopWithoutKeyboard } from '../scroll-to-top-without-keyboard';
import { TypedCodeService } from '../typed-code.service';

const EMPTY_CODE = 'Código promocional vazio';

/** Checks a coupon, and leads with it to the deposit that it counts for. */
@Component({
  selector: 'payments-coupon',
  imports: [ReactiveFormsModule, ResultModalComponent],
  templateUrl: './payments-coupon.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentsCouponComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly typedCode = inject(TypedCodeService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly result = viewChild.required(ResultModalComponent);

  protected readonly sending = new FormSending();
  protected readonly promocodeForm = new FormGroup({ promocode: new FormControl('', { nonNullable: true }) });

  constructor() {
    scrollToTopWithoutKeyboard();
    this.promocodeForm.setValue({ promocode: this.typedCode.get() });
  }

  protected onSubmit(): void {
    // A copied code brings blanks along.
    const promocode = this.promocodeForm.getRawValue().promocode.trim();
    // A code of blanks alone is '' after the trim, and is answered without a request.
    if (!promocode) {
      this.result().error(EMPTY_CODE);
      return;
    }
    this.sending
      .send(this.promocodeForm, () => this.authorization.useCoupon(promocode))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          // The trimmed copy outlives the reset, so the navigation below still has the code.
          this.promocodeForm.reset();
          void this.router.navigate(['/br', 'pagamentos', 'depósito'], { queryParams: { coupon_code: promocode } });
        },
        error: (error: unknown) => {
          // A signed-in user gets the message instead, since signing in would not help.
          if (isUnknownToServer(error) && !this.authorization.isLoggedIn.value) {
            void this.typedCode.signInFirst(promocode);
          } else {
            // An empty text has to fall through to NOT_DONE, which ?? would not let it do.
            this.result().error(readCouponRefusal(error) || NOT_DONE);
          }
        },
      });
  }
}

/** It stands in a field of its own. */
function readCouponRefusal(error: unknown): string {
  // The field may hold a text, a list or nothing. Wrapped and flattened, 'Expired' stays as it is,
  // ['Expired', 'Used'] becomes 'Expired Used', and a missing field becomes ''.
  const text: unknown = error instanceof HttpErrorResponse ? error.error?.promocode : undefined;
  return [text]
    .flat()
    .filter((part) => typeof part === 'string')
    .join(' ');
}
