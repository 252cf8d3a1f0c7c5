import { Location } from '@angular/common';
import { DOCUMENT, ErrorHandler, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { Device } from '@modules/shared/enums/device.enum';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { DeviceTypeService } from '../../device/device-type.service';
import { FailedNavigationService } from './failed-navigation.service';
import { ModalExtras, ModalOutletService } from './modal-outlet.service';
import { navigationAnswer } from './navigation-answer';
import { NavigationRoutesService } from './navigation-routes.service';
import { NavigationZvkService } from './navigation-zvk.service';
import { getSignInDialog, WITHOUT_SIGN_IN_REASON } from './sign-in-address';

/** The app's common destinations by their purpose. An answer is false when the navigation came to nothing. */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly document = inject(DOCUMENT);
  private readonly location = inject(Location);
  private readonly user = inject(UserQueries);
  private readonly snackbar = inject(SnackbarService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly zvkNavigation = inject(NavigationZvkService);
  private readonly routes = inject(NavigationRoutesService);
  private readonly deviceType = inject(DeviceTypeService);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly config = inject(EnvironmentHelper).config;

  /** Set by who opens an address that may not exist: the user then stays instead of being led home. */
  readonly blockNavigateTo404$ = inject(FailedNavigationService).blockNavigateTo404$;

  /** What the dialog that opens next is to work with. */
  private data: unknown;

  setNavigationData(data: unknown): void {
    this.data = data;
  }

  /** Hands the value over once. */
  getNavigationData(): unknown {
    const data = this.data;
    this.data = undefined;
    return data;
  }

  /** Whether a guard that refuses a page may ask the user to sign in. */
  checkIfShowLoginModal(): boolean {
    return this.config.app !== 'terminal' || this.environment.terminal.authorizationGuardModalLoginActive;
  }

  // Dialogs

  navigateToLogin(extras?: ModalExtras): Promise<boolean> {
    const queryParams = { ...WITHOUT_SIGN_IN_REASON, ...extras?.queryParams };
    return this.modalOutlet.replace(getSignInDialog(this.config), { ...extras, queryParams });
  }

  navigateToRegister(): Promise<boolean> {
    return this.zvkNavigation.navigateToZVKRegister();
  }

  navigateToRemindPassword(): Promise<boolean> {
    return this.zvkNavigation.navigateToZVKRemindPassword();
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

  /** Signs in with a payment provider. A terminal that holds as much money as it may gets a notice instead. */
  async navigateToPaymentIcon(payCode?: unknown): Promise<boolean> {
    const { balanceLimit } = this.environment.terminal;
    const balance = this.user.balance.value ?? 0;
    if (balanceLimit !== null && balance >= balanceLimit && this.user.isLoggedInAsTerminal()) {
      this.snackbar.show({ content: SnackContentEnum.PAYMENTICON_DISABLED });
      return false;
    }
    this.setNavigationData(payCode);
    return this.modalOutlet.open('plix');
  }

  navigateToPaymentIconDeposit(payCode?: unknown): Promise<boolean> {
    this.setNavigationData(payCode);
    return this.modalOutlet.open('plix-payment');
  }

  navigateToQrcodeLoginModal(code: unknown): Promise<boolean> {
    this.setNavigationData(code);
    return this.modalOutlet.open('qrcode-login-modal');
  }

  blockTerminal(): Promise<boolean> {
    return this.modalOutlet.replace('block-terminal');
  }

  unblockTerminal(): Promise<boolean> {
    return this.modalOutlet.close();
  }

  /** Closes the open dialog; the page stays with its query. */
  navigateToClosedModal(): Promise<boolean> {
    return this.modalOutlet.close();
  }

  // Pages

  navigateToHome(): Promise<boolean> {
    return this.navigate('/');
  }

  navigateToHomePage(): Promise<boolean> {
    return this.navigateToHome();
  }

  /** As `navigateToHome`, but a dialog that asks to sign in again after the end of the session stays. */
  navigateToHomeBelowSignIn(): Promise<boolean> {
    if (!this.router.parseUrl(this.router.url).queryParamMap.has('autoLoggedOut')) {
      return this.navigateToHome();
    }
    const page = [{ outlets: { primary: [this.config.locale] } }];
    return navigationAnswer(this.router.navigate(page, { queryParamsHandling: 'preserve' }), this.errorHandler);
  }

  /** Opens the page of an address, without its dialog and with the query of the shown page. */
  navigateToPrimaryOutlet(address: string): Promise<boolean> {
    const page = this.router.parseUrl(address);
    delete page.root.children['modal'];
    page.fragment = null;
    page.queryParams = this.router.parseUrl(this.router.url).queryParams;
    return navigationAnswer(this.router.navigateByUrl(page), this.errorHandler);
  }

  navigateToPrematch(): Promise<boolean> {
    return this.navigate('/br/pre-jogos');
  }

  navigateToLive(): Promise<boolean> {
    return this.navigate('/br/ao vivo');
  }

  navigateToVirtual(): Promise<boolean> {
    return this.navigate('/br/esportes-virtuais');
  }

  navigateToSingleMatchView(): Promise<boolean> {
    return this.navigate('/br/ao vivo/única');
  }

  navigateToMultiSingleMatchView(): Promise<boolean> {
    return this.navigate('/br/ao vivo/multi-unica');
  }

  navigateToWalletView(): Promise<boolean> {
    return this.navigate('/br/minha-carteira');
  }

  navigateToUserDocuments(): Promise<boolean> {
    return this.navigate(this.routes.getUserDocumentsRoute());
  }

  navigateToEditProfile(): Promise<boolean> {
    return this.closeAndNavigate('/br/configurações/editar-perfil');
  }

  navigateToMobileApplication(): Promise<boolean> {
    return this.navigate('/br/download-app-dispositivos-moveis');
  }

  navigateToTermsAndConditionsAmendments(): Promise<boolean> {
    return this.navigate('/br/termos-e-condicoes/alteracoes');
  }

  navigateToSports(): Promise<boolean> {
    return this.closeAndNavigate('/br/pre-jogos');
  }

  navigateToMyBets(): Promise<boolean> {
    return this.closeAndNavigate('/br/minhas-apostas');
  }

  navigateToPayment(): Promise<boolean> {
    return this.closeAndNavigate('/br/pagamentos');
  }

  navigateToDeposit(): Promise<boolean> {
    return this.closeAndNavigate('/br/pagamentos/depósito');
  }

  navigateToPromotionDetails(promotion: string): Promise<boolean> {
    return this.closeAndNavigate(`/br/promocoes/${encodePathSegment(promotion)}`);
  }

  /**
   * From the scanner, or with `overMyBets` off, a bet has a page of its own; else it opens above the list of the
   * user's bets, or above any page while signed out. The address shown never names the bet.
   */
  async navigateToBetDetails(betId: string, fromScanner = false, overMyBets = true): Promise<boolean> {
    const extras = { skipLocationChange: true };
    const isScannerPage = fromScanner && (this.config.app !== 'web' || !!this.config.traits.hasScannedBetPage);
    if (isScannerPage || !overMyBets) {
      const page = ['/br/minhas-apostas', betId, { redirectedFromScanner: isScannerPage }];
      return navigationAnswer(this.router.navigate(page, extras), this.errorHandler);
    }
    if (this.user.isLoggedIn.value) {
      await this.navigate('/br/minhas-apostas');
    }
    return this.modalOutlet.open(['bet-detail', betId], extras);
  }

  // Information, which some editions keep outside the app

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
    // Not from the page's own base: the authorization bar stands on pages of any address.
    this.document.location.href = this.location.prepareExternalUrl(`/br/${segment}/`);
    return true;
  }

  private get hasCMSInsideApp(): boolean {
    return (
      this.environment.cmsHeadlessApiEnabled ||
      [Device.mobileApp, Device.mobile, Device.pwa].includes(this.deviceType.device)
    );
  }

  private closeAndNavigate(address: string): Promise<boolean> {
    return this.modalOutlet.closeFirst(() => this.navigate(address));
  }

  private navigate(address: string): Promise<boolean> {
    return navigationAnswer(this.router.navigateByUrl(address), this.errorHandler);
  }
}
