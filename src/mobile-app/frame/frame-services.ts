/*
 * Keeps one table of the app's long-lived services and uses it three times: to create them early
 * in the order of the table, to hand them to the frame by name, and to derive the type of that
 * collection. An entry added to the table therefore appears in all three. An injector keeps what
 * it has created, so when createFrameServices has run first, injectFrameServices mostly picks up
 * finished instances.
 */
import { ChangeDetectorRef, DOCUMENT, Injector, ProviderToken, inject } from '@angular/core';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AfterNavigationService } from '@mobile-app/services/after-navigation.service';
import { AnalyticsService } from '@modules/analytics/analytics.service';
import { AppVersionService } from '@modules/app-version/app-version.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { PrinterMobileDeviceService } from '@modules/coupon/printer-mobile-device.service';
import { ScenicViewService } from '@modules/main-site-container/scenic-view.service';
import { nextTask } from '@modules/shared/helpers/next-task';
import { KeyboardService } from '@modules/shared/phone-bridge/keyboard.service';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { HostNavigationService } from '@modules/shared/services/navigation/host-navigation.service';
import { NavigationDirectionService } from '@modules/shared/services/navigation/navigation-direction.service';
import { FrameQueue } from '@modules/shared/services/page/frame-queue.service';
import { PageScrollManagerService } from '@modules/shared/services/page/page-scroll-manager.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { BrowserBackButtonService } from '../host/browser-back-button.service';
import { DeviceBackButtonService } from '../host/device-back-button.service';
import { HrefService } from '../host/href.service';
import { KeepAwakeService } from '../host/keep-awake.service';
import { UniversalLinksService } from '../host/universal-links.service';
import { ZvkRouterNavigatorService } from '../host/zvk-router-navigator.service';
import { HeaderManagerService } from '../services/header-manager.service';
import { ServiceWorkerService } from '../services/service-worker.service';
import { TestingAccountService } from '../services/testing-account.service';

/**
 * The services that live as long as the app. Many are only created here: they start to work by themselves, so their
 * order is the order in which the app starts.
 */
const rootServices = {
  document: DOCUMENT,
  frameQueue: FrameQueue,
  headerManager: HeaderManagerService,
  navigationDirection: NavigationDirectionService,
  hostNavigation: HostNavigationService,
  afterNavigation: AfterNavigationService,
  pageScrollManager: PageScrollManagerService,
  scenicView: ScenicViewService,
  appVersion: AppVersionService,
  universalLinks: UniversalLinksService,
  visibility: VisibilityService,
  keyboard: KeyboardService,
  keepAwake: KeepAwakeService,
  href: HrefService,
  router: Router,
  rate: RateService,
  analytics: AnalyticsService,
  printerMobile: PrinterMobileDeviceService,
  serviceWorker: ServiceWorkerService,
  testingAccount: TestingAccountService,
  deviceBackButton: DeviceBackButtonService,
  browserBackButton: BrowserBackButtonService,
  zvkRouterNavigator: ZvkRouterNavigatorService,
  authorization: UserQueries,
  redirectUrlService: RedirectUrlService,
  environmentHelper: EnvironmentHelper,
};

/**
 * Finds what a token yields: a class such as RateService gives its instance type, and DOCUMENT
 * gives Document. Something that is no token gives never, which shows up as soon as the entry is
 * used.
 */
type Instance<Token> = Token extends ProviderToken<infer Service> ? Service : never;

/**
 * The change detector stands outside the table because it belongs to one component's view and
 * cannot be created ahead of it like the others.
 */
export type FrameServices = { readonly [Name in keyof typeof rootServices]: Instance<(typeof rootServices)[Name]> } & {
  readonly changeDetector: ChangeDetectorRef;
};

/** In milliseconds. */
const SHORT_TASK = 10;

/**
 * Creates them, and those of the edition, a few at a time ahead of the frame, so that a slow phone can draw and answer in
 * between.
 */
export async function createFrameServices(
  injector: Injector,
  ofEdition: readonly ProviderToken<unknown>[],
): Promise<void> {
  // Measures the work since the last pause, not the whole run. With services of 4 ms each, the
  // checks see 0, 4, 8 and 12, so the first pause comes before the fourth one.
  let start = performance.now();
  // Object.values keeps the order in which the table is written, and the edition's services follow
  // after all of these.
  for (const service of [...Object.values(rootServices), ...ofEdition]) {
    // The check stands before a creation and cannot interrupt one: a single slow constructor may
    // take longer than the limit, and the pause then follows it.
    if (performance.now() - start > SHORT_TASK) {
      await nextTask();
      // Without a new start the limit would stay exceeded, and there would be a pause before each
      // remaining service.
      start = performance.now();
    }
    // The instance is not needed here, since creating it is the point. If a constructor throws,
    // the promise rejects and the services after it are not created by this loop.
    injector.get<unknown>(service);
  }
}

/**
 * Call it while a component is being constructed: inject needs that context, and the change
 * detector it returns is that component's own. A service that does not exist yet is created here
 * at once, without pauses.
 */
export function injectFrameServices(): FrameServices {
  // The pairs lose their types, so the compiler does not check the result against FrameServices.
  // The two agree because both are made from the same table.
  const services = Object.entries(rootServices).map(([name, service]) => [name, inject<unknown>(service)]);
  return { ...Object.fromEntries(services), changeDetector: inject(ChangeDetectorRef) };
}
