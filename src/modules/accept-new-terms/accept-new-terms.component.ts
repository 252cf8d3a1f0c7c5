import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { finalize } from 'rxjs';
import { PrivacyPolicyUrlComponent } from './privacy-policy-url.component';
import { TermsAndConditionsUrlComponent } from './terms-and-conditions-url.component';

/** Asks the player to accept the operator's new terms. Whoever refuses can still take the money out. */
@Component({
  selector: 'accept-new-terms',
  imports: [ModalComponent, PrivacyPolicyUrlComponent, TermsAndConditionsUrlComponent, ZvkIconComponent],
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
  private readonly successModal = viewChild.required<ModalComponent>('successModal');
  private readonly errorModal = viewChild.required<ModalComponent>('errorModal');

  protected readonly isNewTermsModalDisabled = toSignal(this.authorization.isNewTermsModalDisabled());
  protected readonly options = [
    { isAccepted: true, label: 'Yes, eu concordo' },
    { isAccepted: false, label: 'Não, obrigado, eu discordo' },
  ];
  /** At most one of the options is ticked. */
  protected readonly choice = signal<boolean | undefined>(undefined);
  protected readonly isSending = signal(false);

  protected onCheckboxSubmit(): void {
    const isAccepted = this.choice();
    if (isAccepted !== undefined && !this.isSending()) {
      this.onAccept(isAccepted);
    }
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

  protected onSuccessModalClose(): void {
    void this.closeAndRefresh();
  }

  private onAccept(isAccepted: boolean): void {
    this.isSending.set(true);
    this.authorization
      .acceptNewTerms(isAccepted)
      .pipe(
        finalize(() => this.isSending.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: ({ status }) => (status === 'success' ? this.termsHasBeenAccepted() : this.askAgain()),
        error: () => this.errorModal().show(),
      });
  }

  private termsHasBeenAccepted(): void {
    this.authorization.setNewTermsAsAccepted();
    this.acceptNewTermsModal()?.hide();
    if (this.environment.disableTermsConfirmationModal) {
      void this.closeAndRefresh();
    } else {
      this.successModal().show();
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
