import { ChangeDetectionStrategy, Component, inject, Injector, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { NextCustomerService } from '@modules/cash-acceptor/next-customer.service';
import { CouponComponent } from '@modules/coupon/coupon.component';
import { MobileBottomComponent } from '@modules/mobile-bottom/mobile-bottom.component';
import { MachineTopComponent } from '@modules/mobile-top/machine-top.component';
import { PageLoadingBarComponent } from '@modules/page-loading-bar/page-loading-bar.component';
import { SnackbarComponent } from '@modules/shared/snackbar/snackbar.component';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { SplashLoaderComponent } from '@modules/splash-loader/splash-loader.component';
import { MainScreenService } from '@modules/top-display/main-screen.service';
import { MachineKeyboardComponent } from '@modules/virtual-keyboard/texts/machine-keyboard.component';
import { ZvkIconLazyLoaderComponent } from '@modules/zvk-icon-loader/zvk-icon-lazy-loader.component';
import { filter, take } from 'rxjs';
import { AppComponentBase } from '../frame/app-component-base';
import { injectFrameServices } from '../frame/frame-services';
import { HomeFailedComponent } from '../frame/home-failed.component';
import { MainMobileContainerComponent } from '../frame/main-mobile-container.component';
import { MobileBottomModalComponent } from '../frame/mobile-bottom-modal.component';
import { OfflineNotificationComponent } from '../gates/offline-notification.component';

/** The frame around every page of a shop's machine: no menus and no footer, and the betslip is always open. */
@Component({
  selector: 'app-root',
  imports: [
    CouponComponent,
    HomeFailedComponent,
    MachineKeyboardComponent,
    MachineTopComponent,
    MainMobileContainerComponent,
    MobileBottomComponent,
    MobileBottomModalComponent,
    OfflineNotificationComponent,
    PageLoadingBarComponent,
    RouterOutlet,
    SnackbarComponent,
    SplashLoaderComponent,
    ZvkIconLazyLoaderComponent,
  ],
  template: `
    <splash-loader />
    @if (isFirstPageShown()) {
      <zvk-icon-lazy-loader />
    }
    <home-failed />
    <offline-notification />
    <page-loading-bar />
    <mobile-top class="mobile-top-cp" />
    <router-outlet name="modal" />
    <mobile-bottom-modal />
    <main-mobile-container />
    <mobile-bottom />
    <coupon />
    <snackbar />
    <machine-keyboard />
  `,
  styles: `
    /* The end of the page can be scrolled clear of the betslip and the navigation below it. */
    :host {
      display: block;
      padding-bottom: calc(var(--kv-nav) + var(--kv-betslip-height));
    }
    main-mobile-container {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MachineFrameComponent extends AppComponentBase {
  private readonly firstPage = inject(FirstPageService);
  protected readonly isFirstPageShown = this.firstPage.isShown;
  readonly isDrawn = signal(true).asReadonly();

  constructor() {
    super(injectFrameServices());
    const injector = inject(Injector);
    this.firstPage.isShown$.pipe(filter(Boolean), take(1)).subscribe(() => {
      injector.get(MainScreenService).start();
      injector.get(NextCustomerService).start();
    });
  }
}
