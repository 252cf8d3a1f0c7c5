/*
 * Drives the sign-in dialog: opens it after an automatic logout, sends the form and reacts to the
 * outcome. Two streams are followed from ngOnInit on: the login state, which empties the dialog
 * and closes it after a sign-in, and the reason for signing in, which may leave a redirect to
 * remember. A submitted form goes through the dialog service; afterLogIn then queues the
 * remembered page and the reminder, while showFailure chooses between the blocking popup and a
 * message in the frame.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  OnInit,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { FormSending } from '@modules/shared/forms/form-sending';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { TranslationItemComponent, translationOf } from '@modules/shared/translation/translation-item.component';
import { AuthorizationService } from '../services/authorization.service';
import { PopupUserBlockingComponent } from './popup-user-blocking.component';
import { SignInDialogService } from './sign-in-dialog.service';
import { isBlockingWarning, refusalText } from './sign-in-error';
import { SignInFieldsComponent } from './sign-in-fields.component';

/** The page that the user wanted opens once the dialog has gone. */
const REDIRECTION_DELAY = 100;

/** The sign-in dialog of every edition that is not for phones. */
@Component({
  selector: 'login-button',
  imports: [
    ModalComponent,
    PopupUserBlockingComponent,
    ReactiveFormsModule,
    SignInFieldsComponent,
    TranslationItemComponent,
  ],
  providers: [SignInDialogService],
  templateUrl: './login.component.html',
  styleUrl: './login.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginComponent implements OnInit {
  protected readonly dialog = inject(SignInDialogService);
  private readonly authorization = inject(AuthorizationService);
  private readonly redirectionQueue = inject(RedirectionQueueService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly sending = new FormSending();
  protected readonly loginForm = new FormGroup({
    login: new FormControl('', { nonNullable: true }),
    password: new FormControl('', { nonNullable: true }),
  });
  protected readonly errors = signal({ autoLoggedOut: false, redirection: false });
  protected readonly popupBlockingAccount = signal(false);
  /**
   * Undefined until the stream has emitted for the first time.
   */
  protected readonly isPayAndPlayRegisterEnabled = toSignal(this.authorization.getIsPayAndPlayRegisterEnabled());

  private readonly frame = viewChild.required(ModalComponent);
  private readonly translations = viewChildren(TranslationItemComponent);
  private redirect = '';

  ngOnInit(): void {
    // Each emission empties the form and the messages, whether the user came or went, so a typed
    // password doesn't outlast a change of the login state.
    this.authorization.isLoggedIn.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((isLoggedIn) => {
      this.clearModal();
      if (isLoggedIn && this.frame().visible) {
        void this.frame().close();
      }
    });
    // Can't move to the constructor: the reason may be there on subscribing, and show reads the
    // frame, a required query that throws before the view has been created.
    this.dialog.reason$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(({ isAutoLoggedOut, redirect }) => {
      if (isAutoLoggedOut) {
        this.errors.update((errors) => ({ ...errors, autoLoggedOut: true }));
        this.show();
      }
      // A reason without a redirect resets nothing. When the address loses its query as the dialog
      // closes, the remembered page is still there for afterLogIn.
      if (redirect) {
        this.errors.update((errors) => ({ ...errors, redirection: true }));
        this.redirect = redirect;
      }
    });
  }

  protected onSubmit(): void {
    this.errors.update((errors) => ({ ...errors, autoLoggedOut: false }));
    // Read before send gets the form, so nothing done to the form can change what is sent.
    // getRawValue includes disabled controls.
    const { login, password } = this.loginForm.getRawValue();
    this.sending
      .send(this.loginForm, () => this.dialog.logIn(login, password))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (isSignedIn) => this.afterLogIn(isSignedIn),
        error: (error: unknown) => this.showFailure(error),
      });
  }

  /** A dialog that the user's account needs can open only when this one has gone. */
  protected async onClose(): Promise<void> {
    await this.dialog.close();
    // Closing the dialog without a sign-in leaves the session alone.
    if (this.authorization.isLoggedIn.value) {
      this.authorization.refreshSession();
    }
  }

  private show(): void {
    this.clearModal();
    this.frame().show();
  }

  private clearModal(): void {
    this.frame().clearMessages();
    // Both controls are nonNullable, so they go back to empty texts and not to null.
    this.loginForm.reset();
  }

  private afterLogIn(isSignedIn: boolean): void {
    // Copied now, so the page that is queued after the delay is the one known when the sign-in
    // succeeded.
    const { redirect } = this;
    if (isSignedIn && redirect) {
      // The page goes into the queue ahead of the reminder. The timer isn't bound to the
      // component, so both still follow if the dialog is destroyed within those 100 milliseconds.
      setTimeout(() => {
        this.redirectionQueue.addToQueue(redirect);
        this.dialog.navigateToSelfExclusionReminder();
      }, REDIRECTION_DELAY);
    } else if (isSignedIn) {
      // Without a wanted page there is nothing to wait for. An answer of false does neither,
      // because another step is then taking the place of the dialog.
      this.dialog.navigateToSelfExclusionReminder();
    }
  }

  private showFailure(error: unknown): void {
    if (isBlockingWarning(error)) {
      // Clears an earlier refusal, so that it doesn't stand beside the popup.
      this.frame().clearMessages();
      this.popupBlockingAccount.set(true);
    } else {
      // An empty refusal text also falls back to the general message declared under the label
      // error.
      this.frame().errorMessage = refusalText(error) || translationOf(this.translations(), 'error');
    }
  }
}
