/*
 * Shows the restriction notice with the user's first name, country and brand name, and offers two
 * ways on: to the documents or to responsible gaming. Both take the same steps: mark the notice as
 * seen, close the modal, then navigate.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { RESTRICTION_NOTICE, setNoticeSeen } from '@modules/user-manager/services/session/session-notices';
import { filter, map } from 'rxjs';

/** Asks a user whose account is restricted for documents, in the words of the user's market. */
@Component({
  selector: 'unverified-user-restriction-info',
  imports: [ModalComponent],
  templateUrl: './unverified-user-restriction-info.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnverifiedUserRestrictionInfoComponent {
  private readonly user = inject(UserQueries);
  private readonly navigation = inject(NavigationService);

  /**
   * Undefined until user info arrives. The filter holds back empty info, on which the
   * destructuring after it would throw.
   */
  protected readonly username = toSignal(
    this.user.getUserInfoData().pipe(
      filter((info) => !!info),
      map(({ first_name }) => first_name),
    ),
  );
  protected readonly country = toSignal(this.user.getUserCountry());
  protected readonly brandName = inject(EnvironmentHelper).environment.brandName;

  protected async onSubmit(): Promise<void> {
    // Comes first, so the notice counts as seen even if one of the navigations after it fails.
    this.setAsRead();
    // Awaited, so that the modal's navigation has finished before the next one begins.
    await this.navigation.navigateToClosedModal();
    await this.navigation.navigateToUserDocuments();
  }

  protected async moveToResponsibleGaming(): Promise<void> {
    this.setAsRead();
    await this.navigation.navigateToClosedModal();
    await this.navigation.navigateToResponsibleGaming();
  }

  /** For this browser session, or until the next sign-in. */
  private setAsRead(): void {
    setNoticeSeen(RESTRICTION_NOTICE, true);
  }
}
