/*
 * Fetches the profile, the details and the setting for SMS verification side by side and passes
 * them to the form as one account. forkJoin answers once all three have completed, so the form
 * doesn't have to cope with a part of them.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { forkJoin, take } from 'rxjs';
import { ProfileFormComponent } from './profile-form.component';

/** Loads what the user may change. */
@Component({
  selector: 'edit-profile',
  imports: [LoadStateComponent, ProfileFormComponent],
  providers: [Loader],
  template: `
    <load-state [content]="account()" />
    @if (account(); as account) {
      <profile-form [account]="account" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditProfileComponent {
  private readonly authorization = inject(AuthorizationService);

  /**
   * Undefined until the answer is there. The template creates the form only then, which its
   * required input relies on.
   */
  protected readonly account = toSignal(
    inject(Loader)
      .follow(() =>
        forkJoin({
          profile: this.authorization.getProfile(),
          details: this.authorization.getDetails(),
          isSmsVerificationEnabled: this.authorization.isSmsVerificationEnabled(),
        }),
      )
      // A later answer would overwrite what is being typed.
      .pipe(take(1)),
  );
}
