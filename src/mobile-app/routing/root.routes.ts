import { inject } from '@angular/core';
import { mapToCanDeactivate, mapToCanMatch } from '@angular/router';
import { environment } from '@environments';
import { betslipSettingsRoutes } from '@mobile-app/betslip/settings/betslip-settings.routes';
import { acceptNewTermsRoutes } from '@modules/accept-new-terms/accept-new-terms.routes';
import { appVersionModalRoutes } from '@modules/app-version/app-version-modal.routes';
import { RequiredUpdateGuard } from '@modules/app-version/required-update.guard';
import { CmsAwareModuleLoader } from '@modules/cms-route-container/cms-aware-module-loader';
import { HomeRoutes } from '@modules/home/home.routes';
import { matchDetailsModalRoutes } from '@modules/match-details/match-details-modal.routes';
import { marketSelectModalRoutes } from '@modules/matches-list/market-select-modal.routes';
import { myBetsDetailsModalRoutes } from '@modules/my-bets/details-modal/my-bets-details-modal.routes';
import { optInRoutes } from '@modules/opt-in/opt-in.routes';
import { addBankAccountRoutes } from '@modules/payments/bank-account/add-bank-account.routes';
import { qrcodeScannerRoutes } from '@modules/qrcode-scanner/qrcode-scanner.routes';
import { rateFormatRoutes } from '@modules/rate-button/rate-format/rate-format.routes';
import { responsibleGamingToolsRoutes } from '@modules/responsible-gaming-tools/responsible-gaming-tools.routes';
import { scenicViewRootRoutes } from '@modules/scenic-view/scenic-view-root.routes';
import { commonModalRoutes } from '@modules/shared/common-modal/common-modal.routes';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { UnknownAddressGuard } from '@modules/shared/services/guards/unknown-address.guard';
import { NewReleaseService } from '@modules/shared/services/navigation/new-release.service';
import { userManagerRoutes } from '@modules/user-manager/user-manager.routes';
import { bonusModalRoutes } from '../bonus/bonus-modal.routes';
import { restrictionModalRoutes } from '../gates/restriction-modals.routes';
import { limitsModalsRoutes } from '../limits-modals/limits-modals.routes';
import { accountDialogsRoutes } from './account-dialogs.routes';

const loadInAppBrowser = () =>
  import('../in-app-browser/in-app-browser.component').then((m) => m.InAppBrowserComponent);

/**
 * The dialogs, which open from here only (the same outlet at a second level would let none open any more),
 * and the way to the pages. The first match wins.
 */
export const rootRoutes: AppRoutes = [
  ...commonModalRoutes,
  ...rateFormatRoutes,
  ...acceptNewTermsRoutes,
  ...restrictionModalRoutes,
  ...appVersionModalRoutes,
  ...userManagerRoutes,
  ...accountDialogsRoutes,
  ...optInRoutes,
  ...betslipSettingsRoutes,
  ...matchDetailsModalRoutes,
  ...marketSelectModalRoutes,
  ...myBetsDetailsModalRoutes,
  ...responsibleGamingToolsRoutes,
  ...limitsModalsRoutes,
  ...bonusModalRoutes,
  ...addBankAccountRoutes,
  ...qrcodeScannerRoutes,
  ...scenicViewRootRoutes,
  { path: '', pathMatch: 'full', redirectTo: 'br' },
  {
    path: 'br',
    canMatch: [() => inject(NewReleaseService).mayOpenPage()],
    // Every visit needs them at once, so they come with the app itself.
    loadChildren: () => inject(CmsAwareModuleLoader).load(async () => HomeRoutes),
  },
  { path: 'en', redirectTo: 'br' },
  ...(environment.production
    ? []
    : [{ path: 'kit', loadChildren: () => import('@modules/kit/kit.routes').then((m) => m.kitRoutes) }]),
  {
    path: 'in-app-browser',
    loadComponent: loadInAppBrowser,
    canDeactivate: mapToCanDeactivate([RequiredUpdateGuard]),
  },
  { path: '**', loadComponent: loadInAppBrowser, canMatch: mapToCanMatch([UnknownAddressGuard]) },
];
