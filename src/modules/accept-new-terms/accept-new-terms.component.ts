import { ChangeDetectionStrategy, Component, DestroyRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { FormSending } from '@modules/shared/forms/form-sending';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { PrivacyPolicyUrlComponent } from './privacy-policy-url.component';
import { TermsAndConditionsUrlComponent } from './terms-and-conditions-url.component';

/** Asks the player to accept the operator's new terms. Whoever refuses can still take the money out. */
@Component({
  selector: 'accept-new-terms',
  imports: [
    ModalComponent,
    PrivacyPolicyUrlComponent,
    ResultModalComponent,
    TermsAndConditionsUrlComponent,
    ZvkIconComponent,
  ],
  templateUrl: './accept-new-terms.component.html',
  styleUrl: './accept-new-terms.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AcceptNewTermsComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly toggleService = inject(ToggleService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly config = inject(EnvironmentHelper).config;

  /** Missing while the user reads the terms. */
  private readonly acceptNewTermsModal = viewChild<ModalComponent>('acceptNewTermsModal');
  private readonly acceptNewTermsConfirmModal = viewChild.required<ModalComponent>('acceptNewTermsConfirmModal');
  private readonly result = viewChild.required(ResultModalComponent);

  protected readonly isNewTermsModalDisabled = toSignal(this.authorization.isNewTermsModalDisabled());
  protected readonly options = [
    { isAccepted: true, label: 'Yes, eu concordo' },
    { isAccepted: false, label: 'Não, obrigado, eu discordo' },
  ];
  /** At most one of the options is ticked. */
  protected readonly choice = new FormControl<boolean | null>(null, Validators.required);
  protected readonly chosen = toSignal(this.choice.valueChanges, { initialValue: null });
  protected readonly sending = new FormSending();
  private isAccepted = false;

  protected onCheckboxSubmit(): void {
    this.sending
      .send(this.choice, () => this.authorization.acceptNewTerms(this.choice.value === true))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ status }) => (status === 'success' ? this.termsHasBeenAccepted() : this.askAgain()),
        error: () => this.result().error('Ocorreu algum erro, tente novamente ou contate o suporte.'),
      });
  }

  protected onChangeChoice(): void {
    this.acceptNewTermsConfirmModal().hide();
    this.acceptNewTermsModal()?.show();
  }

  /** The way out to the money. */
  protected async onConfirm(): Promise<void> {
    this.acceptNewTermsConfirmModal().hide();
    if (this.isMobile() && this.toggleService.betslipActive) {
      this.toggleService.toggle(false);
    }
    await this.leaveWithoutAccepting();
    await this.router.navigateByUrl(`/${this.config.locale}/payments/withdraw/`);
  }

  protected async mobileNavigateToTermsAndConditionsAmendments(): Promise<void> {
    await this.leaveWithoutAccepting();
    await this.navigation.navigateToTermsAndConditionsAmendments();
  }

  /** After an error the question is still open. */
  protected onResultClose(): void {
    if (this.isAccepted) {
      void this.closeAndRefresh();
    }
  }

  private termsHasBeenAccepted(): void {
    this.isAccepted = true;
    this.authorization.setNewTermsAsAccepted();
    this.acceptNewTermsModal()?.hide();
    if (this.environment.disableTermsConfirmationModal) {
      void this.closeAndRefresh();
    } else {
      this.result().success('Os Termos e Condições e a política de privacidade foram aceitos');
    }
  }

  private askAgain(): void {
    this.acceptNewTermsModal()?.hide();
    this.acceptNewTermsConfirmModal().show();
  }

  /** What else waits for the user opens only when no dialog does any more. */
  private async closeAndRefresh(): Promise<void> {
    await this.navigation.navigateToClosedModal();
    this.authorization.getInfo().pipe(catchToEmpty()).subscribe();
  }

  private async leaveWithoutAccepting(): Promise<void> {
    await this.navigation.navigateToClosedModal();
    this.authorization.setUpLocalStorageTermsNotAccepted();
  }

  private isMobile(): boolean {
    return this.config.app === 'mobile' || this.config.app === 'mobile-android-app';
  }
}
