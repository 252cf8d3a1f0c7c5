/*
 * Puts a question that only its two buttons can answer, since the dialog is not closable. Yes
 * stores the answer, closes the dialog and then asks the authorization service for its info. No
 * signs the user out first and closes the dialog afterwards, so the two paths close it at opposite
 * ends of their work.
 */
import { ChangeDetectionStrategy, Component, ErrorHandler, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

/** Asks whether the user lives where bets may be taken. Whoever doesn't is signed out. */
@Component({
  selector: 'confirm-location',
  imports: [ModalComponent],
  template: `
    <app-modal cssClasses="sb-modal--alert sb-modal--abroad" [isClosable]="false">
      <span modal-title class="sb-icon-logo" role="img" [attr.aria-label]="brandName"></span>
      <div modal-content-type="standard">
        <p class="sb-modal__text">
          Em conformidade com a legislação polonesa, só é possível aceitar apostar dentro do território polonês. Clique
          SIM se você atualmente vive na Polônia.
        </p>
        <div class="sb-modal__buttons">
          <button type="button" class="btn btn--big btn--success" (click)="confirm()">sim</button>
          <span class="sb-choice-separator">ou</span>
          <button type="button" class="btn btn--big btn--error" (click)="deny()">não</button>
        </div>
      </div>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmLocationComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly deviceStorage = inject(LocalStorageService);
  private readonly errorHandler = inject(ErrorHandler);

  /**
   * Names the logo for screen readers; the span has the role of an image and no text of its own.
   */
  protected readonly brandName = inject(EnvironmentHelper).environment.brandName;

  protected async confirm(): Promise<void> {
    // Stored first, so that whatever runs during the navigation or the getInfo call already finds
    // the location confirmed.
    this.deviceStorage.setValue(LocalStorageNamespace.AUTHORIZATION_SETTINGS, 'locationConfirmed', true);
    await this.navigation.navigateToClosedModal();
    // The result isn't used here; the subscription is what sets the call going.
    this.authorization.getInfo().pipe(catchToEmpty()).subscribe();
  }

  /** The question stays until the user is signed out. */
  protected deny(): void {
    // A failed sign-out goes to the error handler and leaves the dialog open, so the user can
    // press either button again. Closing hangs on an emitted value, not on completion.
    this.authorization.logOut().subscribe({
      next: () => void this.navigation.navigateToClosedModal(),
      error: (error) => this.errorHandler.handleError(error),
    });
  }
}
