import { ChangeDetectorRef, DOCUMENT, Renderer2, inject } from '@angular/core';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AppVersionModalService } from '@modules/app-version/app-version-modal.service';
import { AppVersionService } from '@modules/app-version/app-version.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { PrinterMobileDeviceService } from '@modules/coupon/printer-mobile-device.service';
import { AnalyticsService } from '@modules/shared/services/analytics/analytics.service';
import { AfterNavigationService } from '@modules/shared/services/navigation/after-navigation.service';
import { HostNavigationService } from '@modules/shared/services/navigation/host-navigation.service';
import { NavigationDirectionService } from '@modules/shared/services/navigation/navigation-direction.service';
import { PageScrollManagerService } from '@modules/shared/services/page/page-scroll-manager.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { DeviceBackButtonService } from '../host/device-back-button.service';
import { HrefService } from '../host/href.service';
import { KeepAwakeService } from '../host/keep-awake.service';
import { KeyboardService } from '../host/keyboard.service';
import { MobileRedirectUrlService } from '../host/mobile-redirect-url.service';
import { UniversalLinksService } from '../host/universal-links.service';
import { ZvkRouterNavigatorService } from '../host/zvk-router-navigator.service';
import { HeaderManagerService } from '../services/header-manager.service';
import { OldUrlRedirectorService } from '../services/old-url-redirector.service';
import { ServiceWorkerService } from '../services/service-worker.service';
import { TestingAccountService } from '../services/testing-account.service';

/**
 * The services that live as long as the app. Many are only created here: they start to work by themselves, so their
 * order is the order in which the app starts.
 */
export function injectFrameServices() {
  return {
    document: inject(DOCUMENT),
    headerManager: inject(HeaderManagerService),
    navigationDirection: inject(NavigationDirectionService),
    hostNavigation: inject(HostNavigationService),
    afterNavigation: inject(AfterNavigationService),
    pageScrollManager: inject(PageScrollManagerService),
    oldUrlRedirector: inject(OldUrlRedirectorService),
    appVersion: inject(AppVersionService),
    universalLinks: inject(UniversalLinksService),
    visibility: inject(VisibilityService),
    renderer: inject(Renderer2),
    keyboard: inject(KeyboardService),
    keepAwake: inject(KeepAwakeService),
    href: inject(HrefService),
    router: inject(Router),
    rate: inject(RateService),
    changeDetector: inject(ChangeDetectorRef),
    analytics: inject(AnalyticsService),
    printerMobile: inject(PrinterMobileDeviceService),
    serviceWorker: inject(ServiceWorkerService),
    testingAccount: inject(TestingAccountService),
    appVersionModal: inject(AppVersionModalService),
    deviceBackButton: inject(DeviceBackButtonService),
    zvkRouterNavigator: inject(ZvkRouterNavigatorService),
    authorization: inject(AuthorizationService),
    redirectUrlService: inject(MobileRedirectUrlService),
    environmentHelper: inject(EnvironmentHelper),
  };
}

export type FrameServices = ReturnType<typeof injectFrameServices>;
