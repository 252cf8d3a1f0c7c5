/*
 * Leads a player through a question about consent, with two dialogs and a result message.
 * `onAccept` sends the choice; a yes settles the matter, while a no opens the second dialog, where
 * `onConfirm` settles it and `onChangeChoice` leads back. Both requests go through `send`, which
 * shows an error when one fails. Once settled, the dialog's route is closed and the session
 * refreshed, either at once or after the success message has been closed.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { EnvironmentHelper } from '@environments/environment-helper';
import { FormSending } from '@modules/shared/forms/form-sending';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { Observable } from 'rxjs';

/** Asks a player for the consent to be written to. A no counts once it has been confirmed. */
@Component({
  selector: 'general-data-protection-regulation',
  imports: [ModalComponent, ResultModalComponent],
  templateUrl: './general-data-protection-regulation.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GeneralDataProtectionRegulationComponent {
  private readonly authorization = inject(AuthorizationService);
  protected readonly navigation = inject(NavigationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly environment = inject(EnvironmentHelper).environment;

  private readonly personalDataProcessingModal = viewChild.required<ModalComponent>('personalDataProcessingModal');
  private readonly personalDataProcessingConfirmModal = viewChild.required<ModalComponent>(
    'personalDataProcessingConfirmModal',
  );
  private readonly result = viewChild.required(ResultModalComponent);
  protected readonly sending = new FormSending();
  /**
   * Tells the two uses of the result dialog apart: closing an error leaves the question open,
   * closing the success message ends it all.
   */
  private isSettled = false;

  protected onAccept(isAccepted: boolean): void {
    this.send(this.authorization.setGeneralDataProtectionRegulation(isAccepted), (answer) => {
      this.personalDataProcessingModal().hide();
      // The operator's answer decides here, not `isAccepted`.
      if (answer.gdpr_personal_data_processing) {
        this.onSettled();
      } else {
        this.personalDataProcessingConfirmModal().show();
      }
    });
  }

  protected onConfirm(): void {
    this.send(this.authorization.generalDataProtectionRegulationConfirmation(), () => {
      this.personalDataProcessingConfirmModal().hide();
      this.onSettled();
    });
  }

  /**
   * Sends nothing; the refusal sent before stands until the player answers again.
   */
  protected onChangeChoice(): void {
    this.personalDataProcessingConfirmModal().hide();
    this.personalDataProcessingModal().show();
  }

  protected onResultClosed(): void {
    if (this.isSettled) {
      void this.closeAndRefresh();
    }
  }

  private onSettled(): void {
    // Must be set before the message is shown, because `onResultClosed` looks at it.
    this.isSettled = true;
    // Such editions show no message, so there is no closing to wait for.
    if (this.environment.disableTermsConfirmationModal) {
      void this.closeAndRefresh();
    } else {
      this.result().success('Os dados foram salvos com êxito');
    }
  }

  /** After a failure the question stays open, to be answered once more. */
  private send<Answer>(request: Observable<Answer>, goOn: (answer: Answer) => void): void {
    // There are no fields to check, hence the empty form. The `DestroyRef` is passed by hand,
    // since this runs on a click, outside the injection context that `takeUntilDestroyed` would
    // otherwise need.
    this.sending
      .send(new FormGroup({}), () => request)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: goOn,
        error: () => this.result().error('Ocorreu algum erro, tente novamente ou contate o suporte'),
      });
  }

  /** Without fresh information about the user the question would come again. */
  private async closeAndRefresh(): Promise<void> {
    // The refresh waits until the navigation is done, and doesn't happen if that is rejected.
    await this.navigation.navigateToClosedModal();
    this.authorization.refreshSession();
  }
}
