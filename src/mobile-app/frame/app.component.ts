/*
 * Builds the root of the app: it collects the long-lived services, lets the base classes start the
 * refresh on each frame, and then marks the body with the phone's model and the user's country for
 * the style sheets. Its own template is drawn in steps, and isDrawn tells the outside when the
 * last one is done. Work that needs no injection context, keeping the screen on and starting the
 * redirector, waits for ngOnInit.
 */
import { ChangeDetectionStrategy, Component, OnInit, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { NotificationComponent } from '@modules/app-version/notification.component';
import { BetslipCompactComponent } from '@modules/betslip-compact/betslip-compact.component';
import { CmsRouterProjectorComponent } from '@modules/cms-route-container/cms-router-projector.component';
import { LateCode } from '@modules/core/loading/late-code';
import { CouponComponent } from '@modules/coupon/coupon.component';
import { mayPrint } from '@modules/coupon/printers/may-print';
import { CmsFooterWrapperComponent } from '@modules/footer/cms-footer-wrapper.component';
import { MobileBottomComponent } from '@modules/mobile-bottom/mobile-bottom.component';
import { MobileTopComponent } from '@modules/mobile-top/mobile-top.component';
import { PageLoadingBarComponent } from '@modules/page-loading-bar/page-loading-bar.component';
import { SeoComponent } from '@modules/seo/seo.component';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';
import { SnackbarComponent } from '@modules/shared/snackbar/snackbar.component';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { SplashLoaderComponent } from '@modules/splash-loader/splash-loader.component';
import { ZvkIconLazyLoaderComponent } from '@modules/zvk-icon-loader/zvk-icon-lazy-loader.component';
import { CountryBlockageComponent } from '../gates/country-blockage.component';
import { MobileAppAccessRestrictionsComponent } from '../gates/mobile-app-access-restrictions.component';
import { OfflineNotificationComponent } from '../gates/offline-notification.component';
import { AppComponentBase } from './app-component-base';
import { BundleElementsComponent } from './bundle-elements.component';
import { injectFrameServices } from './frame-services';
import { HomeFailedComponent } from './home-failed.component';
import { MainMobileContainerComponent } from './main-mobile-container.component';
import { MobileBottomModalComponent } from './mobile-bottom-modal.component';
import { SkipLinksComponent } from './skip-links.component';

/** Of the template, after the gates: the header, the page, and what stands below. */
const LATER_PARTS = 3;

/**
 * The three imports count as one piece of code: it is ready when the last has arrived, and one
 * failed import fails the whole.
 */
const noticesCode = new LateCode(() =>
  Promise.all([
    import('@modules/shared/snackbar/snackbar.component'),
    import('@modules/app-version/notification.component'),
    import('../gates/country-blockage.component'),
  ]),
);
const couponCode = new LateCode(() => import('@modules/coupon/coupon.component'));

/** The frame around every page. It lives as long as the app. */
@Component({
  selector: 'app-root',
  imports: [
    BetslipCompactComponent,
    BundleElementsComponent,
    CmsFooterWrapperComponent,
    CmsRouterProjectorComponent,
    CountryBlockageComponent,
    CouponComponent,
    HomeFailedComponent,
    MainMobileContainerComponent,
    MobileAppAccessRestrictionsComponent,
    MobileBottomComponent,
    MobileBottomModalComponent,
    MobileTopComponent,
    NotificationComponent,
    OfflineNotificationComponent,
    PageLoadingBarComponent,
    RouterOutlet,
    SeoComponent,
    SkipLinksComponent,
    SnackbarComponent,
    SplashLoaderComponent,
    ZvkIconLazyLoaderComponent,
  ],
  templateUrl: './app.component.html',
  styleUrl: './app.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppComponent extends AppComponentBase implements OnInit {
  /**
   * A template reaches only members of its class, so the module's constants are repeated here as
   * fields.
   */
  protected readonly noticesCode = noticesCode;
  protected readonly couponCode = couponCode;
  protected readonly isFirstPageShown = inject(FirstPageService).isShown;

  /** Most visitors have none, and load nothing for it. */
  protected readonly hasPrinter = mayPrint;
  /**
   * The count of parts drawn so far. Its target is the constant above, and isDrawn compares with
   * the same constant, so a part added to the template has to be counted there or isDrawn turns
   * true too early.
   */
  protected readonly drawnParts = drawInSteps(signal(LATER_PARTS));
  /** The frame stands whole before the first page opens. */
  readonly isDrawn = computed(() => this.drawnParts() === LATER_PARTS);

  /**
   * The order matters: super stores the services that both mark methods read. All of it has to run
   * during construction, because injectFrameServices and takeUntilDestroyed without an argument
   * need an injection context.
   */
  constructor() {
    super(injectFrameServices());
    this.markDevice();
    this.markCountry();
  }

  /**
   * Runs with the frame's first check, so after the constructors and with the model already on the
   * body.
   */
  ngOnInit(): void {
    this.services.keepAwake.keepAwake();
    this.services.redirectUrlService.initRedirector();
  }

  private markDevice(): void {
    // In a plain browser there is no bridge, and a bridge may lack a device or a model. The chain
    // then gives undefined and the body stays as it is.
    const model = phoneBridge()?.device?.model;
    if (model) {
      // A class name with white space would make classList.add throw. Each white-space character
      // becomes one hyphen: 'Moto G 60' turns into 'Moto-G-60', and two spaces in a row into two
      // hyphens.
      this.services.document.body.classList.add(model.replace(/\s/g, '-'));
    }
  }

  private markCountry(): void {
    const { body } = this.services.document;
    // The subscription stays open as long as the frame, so a country that arrives later replaces
    // the earlier one.
    this.services.authorization
      .getUserCountryIP()
      .pipe(takeUntilDestroyed())
      .subscribe((countryIp) => {
        // Lower case first, so that the attribute and the comparison below share one spelling:
        // 'GB' becomes 'gb'.
        const country = countryIp.toLowerCase();
        body.dataset['country'] = country;
        // The second argument makes toggle set or remove by the condition: 'gb' adds the class, a
        // following 'pl' takes it off, and a repeated 'gb' changes nothing.
        body.classList.toggle('is-uk', country === 'gb');
      });
  }
}
