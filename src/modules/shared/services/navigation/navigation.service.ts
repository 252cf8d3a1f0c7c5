import { DOCUMENT, ErrorHandler, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { DeviceTypeService } from '@modules/core/device/device-type.service';
import { getCmsAppType } from '@modules/core/device/misc';
import { Device } from '@modules/shared/enums/device.enum';
import { BehaviorSubject } from 'rxjs';
import { ModalExtras, ModalOutletService } from './modal-outlet.service';
import { navigationAnswer } from './navigation-answer';
import { NavigationRoutesService } from './navigation-routes.service';
import { NavigationZvkService } from './navigation-zvk.service';

/** The app's common destinations by their purpose. An answer is false when the navigation came to nothing. */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly document = inject(DOCUMENT);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly zvkNavigation = inject(NavigationZvkService);
  private readonly routes = inject(NavigationRoutesService);
  private readonly deviceType = inject(DeviceTypeService);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly config = inject(EnvironmentHelper).config;

  /** Set by who opens an address that may not exist: the user then stays instead of being led home. */
  readonly blockNavigateTo404$ = new BehaviorSubject(false);

  /** Whether a guard that refuses a page may ask the user to sign in. */
  checkIfShowLoginModal(): boolean {
    return this.config.app !== 'terminal' || this.environment.terminal.authorizationGuardModalLoginActive;
  }

  navigateToLogin(extras?: ModalExtras): Promise<boolean> {
    const dialog = getCmsAppType(this.config) === 'mobile' ? 'login-mobile' : 'login';
    return this.modalOutlet.replace(dialog, extras);
  }

  navigateToRegister(): Promise<boolean> {
    return this.zvkNavigation.navigateToZVKRegister();
  }

  navigateToRestartPassword(): Promise<boolean> {
    return this.modalOutlet.replace('restart-password');
  }

  navigateToRemindRgLimitsUpdate(): Promise<boolean> {
    return this.modalOutlet.replace('responsible-gaming-set-limits');
  }

  navigateToAcceptNewTerms(redirect = ''): Promise<boolean> {
    return this.modalOutlet.replace('accept-new-terms', { queryParams: { redirect } });
  }

  /** Closes the open dialog; the page stays with its query. */
  navigateToClosedModal(): Promise<boolean> {
    return this.modalOutlet.close({ queryParamsHandling: 'preserve' });
  }

  navigateToHomePage(): Promise<boolean> {
    return this.navigate('/');
  }

  navigateToPayment(): Promise<boolean> {
    return this.closeAndNavigate('/br/pagamentos');
  }

  navigateToDeposit(): Promise<boolean> {
    return this.closeAndNavigate('/br/pagamentos/depósito');
  }

  navigateToMobileApplication(): Promise<boolean> {
    return this.navigate('/br/download-app-dispositivos-moveis');
  }

  navigateToUserDocuments(): Promise<boolean> {
    return this.navigate(this.routes.getUserDocumentsRoute());
  }

  navigateToTermsAndConditionsAmendments(): Promise<boolean> {
    return this.navigate('/br/termos-e-condicoes/alteracoes');
  }

  navigateToTermsAndConditions(): Promise<boolean> {
    return this.openInformation(
      '/br/termos-e-condicoes/principal',
      this.environment.cms.termsAndConditionsUrl || 'termos-e-condicoes',
    );
  }

  navigateToPrivacyPolicy(): Promise<boolean> {
    return this.openInformation(
      '/br/politica-de-privacidade',
      this.environment.cms.privacyPolicyUrl || 'politica-de-privacidade',
    );
  }

  navigateToResponsibleGaming(): Promise<boolean> {
    return this.openInformation(
      '/br/jogo-responsavel',
      this.environment.cms.responsibleGamingUrl || 'jogo-responsavel',
    );
  }

  navigateToSupport(): Promise<boolean> {
    return this.openInformation('/br/ajuda', this.environment.cms.supportUrl || 'suporte');
  }

  /** Where the content pages live outside the app, leaves it for the page at `segment`. */
  private async openInformation(path: string, segment: string): Promise<boolean> {
    if (this.hasCMSInsideApp) {
      return this.closeAndNavigate(path);
    }
    this.document.location.href = `${this.document.baseURI}br/${segment}/`;
    return true;
  }

  private get hasCMSInsideApp(): boolean {
    return (
      this.environment.cmsHeadlessApiEnabled ||
      [Device.mobileApp, Device.mobile, Device.pwa].includes(this.deviceType.device)
    );
  }

  private async closeAndNavigate(address: string): Promise<boolean> {
    await this.modalOutlet.close();
    return this.navigate(address);
  }

  private navigate(address: string): Promise<boolean> {
    return navigationAnswer(this.router.navigateByUrl(address), this.errorHandler);
  }
}
