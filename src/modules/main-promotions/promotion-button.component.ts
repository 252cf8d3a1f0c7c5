/*
 * Picks the button that suits the visitor's login state and handles taking part. If it has
 * `optinSettings`, a click hands their CSS selector to `takePart`, which asks for a login first or
 * sends the request, and then shows a notification or an error. Without these settings the whole
 * list goes to `cms-action-button` instead.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { CmsActionButtonComponent } from '@modules/cms-headless/components/cms-action-button/cms-action-button.component';
import { CmsFindActionButtonPipe } from '@modules/cms-headless/pipes/cms-find-action-button.pipe';
import { describeFailure } from '@modules/core/api-repository/describe-failure';
import { OptInService } from '@modules/opt-in/opt-in.service';
import { FormSending } from '@modules/shared/forms/form-sending';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { CmsActionButton } from '@modules/shared/models/cms-action-button';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';

const FAILED = 'Não foi possível participar. Tente novamente.';
/**
 * Says openly that the outcome is unknown, as a request without an answer may still have been
 * carried out.
 */
const NO_ANSWER = 'Não sabemos se você já participa. Tente novamente.';

/** Of a promotion's buttons the one for whoever looks at it: it leads to a page, or makes the user take part. */
@Component({
  selector: 'promotion-button',
  imports: [CmsActionButtonComponent, CmsFindActionButtonPipe, ResultModalComponent],
  template: `
    @let button = buttons() | cmsFindActionButton: isLoggedIn();
    @if (button?.optinSettings; as optIn) {
      <button
        type="button"
        [class]="buttonClass()"
        [disabled]="sending.isSending()"
        (click)="takePart(optIn.cssSelector)"
      >
        {{ button?.title }}
      </button>
      <result-modal />
    } @else {
      <cms-action-button [buttonClass]="buttonClass()" [buttons]="buttons()" [isLoggedIn]="isLoggedIn()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromotionButtonComponent {
  readonly buttons = input<readonly CmsActionButton[]>();
  readonly buttonClass = input('btn');

  private readonly optIn = inject(OptInService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly navigation = inject(NavigationService);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * The modal exists only in the opt-in branch of the template, so this can be undefined.
   */
  private readonly result = viewChild(ResultModalComponent);

  protected readonly sending = new FormSending();
  /**
   * Undefined until the first answer, which `takePart` treats like a visitor who is not logged in.
   */
  protected readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);

  protected takePart(cssSelector: string): void {
    if (!this.isLoggedIn()) {
      void this.navigation.navigateToLogin();
      return;
    }
    // There is nothing to fill in, so the form is an empty group. `isSending` disables the button
    // meanwhile. The `DestroyRef` is passed by hand because a click runs outside the injection
    // context; an answer that comes after the button has gone opens no modal.
    this.sending
      .send(new FormGroup({}), () => this.optIn.fetchAssignedPromotion(cssSelector))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => void this.modalOutlet.replace('opt-in-notification'),
        error: (error: unknown) => this.result()?.error(describeFailure(error, FAILED, NO_ANSWER)),
      });
  }
}
