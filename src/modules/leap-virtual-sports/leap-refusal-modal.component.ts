import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked, viewChild } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { describeRefusal } from './describe-refusal';
import { LeapService } from './leap.service';

/** So long a guest can read why there is no game, before the sign-in takes the place of the reason. */
const SIGN_IN_DELAY = 1000;

/** Tells why the wallet has refused a virtual sport, and leads on. */
@Component({
  selector: 'leap-refusal-modal',
  imports: [ModalComponent, RouterLink, ZvkIconComponent],
  templateUrl: './leap-refusal-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeapRefusalModalComponent {
  private readonly failure = inject(LeapService).errorMessage;
  private readonly isLoggedIn = inject(UserQueries).isLoggedIn;
  private readonly navigation = inject(NavigationService);
  private readonly dialogs = inject(ModalOutletService);
  private readonly frame = viewChild.required(ModalComponent);

  protected readonly refusal = computed(() => {
    const failure = this.failure();
    return failure && describeRefusal(failure);
  });

  constructor() {
    effect((onCleanup) => {
      const frame = this.frame();
      // After the end of a session, the user is asked to sign in already.
      if (this.refusal() && !this.dialogs.isPageCovered()) {
        frame.show();
        // The next game, and the next user, begin without it.
        onCleanup(() => untracked(() => hide(frame)));
      }
      if (this.failure()?.status === 403) {
        const timer = setTimeout(() => this.askForSignIn(), SIGN_IN_DELAY);
        onCleanup(() => clearTimeout(timer));
      }
    });
  }

  protected openSupport(): void {
    hide(this.frame());
    void this.navigation.navigateToSupport();
  }

  private askForSignIn(): void {
    if (!this.isLoggedIn.value) {
      hide(this.frame());
      if (!this.dialogs.isPageCovered()) {
        void this.navigation.navigateToLogin();
      }
    }
  }
}

/** A frame that isn't open would scroll the page. */
function hide(frame: ModalComponent): void {
  if (frame.visible) {
    frame.hide();
  }
}
