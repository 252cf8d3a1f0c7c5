import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CmsMainSliderWrapperComponent } from '@modules/cms-headless/wrappers/cms-main-slider/cms-main-slider-wrapper.component';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { FavouritesMenuButtonComponent } from '@modules/favourites/favourites-menu-button.component';
import { MerchantHomeComponent } from '@modules/merchant-home/merchant-home.component';
import { MyBetsDetailsModalComponent } from '@modules/my-bets/details-modal/my-bets-details-modal.component';
import { RuntimeSettingsService } from '@modules/shared/runtime-settings/runtime-settings.service';
import { MobileIsMatchesService } from '@modules/shared/services/page/mobile-is-matches.service';
import { PageScrollManagerService } from '@modules/shared/services/page/page-scroll-manager.service';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { TopFiveLiveComponent } from '@modules/top-five/live/top-five-live.component';
import { TopFiveComponent } from '@modules/top-five/popular/top-five.component';
import { SoonPreContainerComponent } from '@modules/top-five/soon/soon-pre-container.component';
import { SoonPreComponent } from '@modules/top-five/soon/soon-pre.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { filter, map } from 'rxjs';
import { HomeViewEnum } from './home-view.enum';

const betCode = new LateCode(() => import('@modules/my-bets/details-modal/my-bets-details-modal.component'));
const merchantCode = new LateCode(() => import('@modules/merchant-home/merchant-home.component'));
const listsCode = new LateCode(() =>
  Promise.all([
    import('@modules/top-five/popular/top-five.component'),
    import('@modules/top-five/soon/soon-pre-container.component'),
    import('@modules/top-five/soon/soon-pre.component'),
  ]),
);

/**
 * The start page: the offer, or a cashier's panel. A link to a shared bet opens the bet above it.
 * The lists behind the other tabs begin to load when the live matches have been drawn, and stay alive from then on.
 */
@Component({
  selector: 'page-home',
  imports: [
    CmsMainSliderWrapperComponent,
    CodeFailedComponent,
    FavouritesMenuButtonComponent,
    MerchantHomeComponent,
    MyBetsDetailsModalComponent,
    SoonPreComponent,
    SoonPreContainerComponent,
    TopFiveComponent,
    TopFiveLiveComponent,
  ],
  templateUrl: './home.component.html',
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomeComponent {
  protected readonly betCode = betCode;
  protected readonly merchantCode = merchantCode;
  protected readonly listsCode = listsCode;

  /** Also during a short loss of the network. */
  protected readonly isMerchant = toSignal(inject(UserQueries).isMerchant$);
  protected readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;

  protected readonly homeViewEnum = HomeViewEnum;
  protected readonly tabs = [
    { view: HomeViewEnum.topLive, label: 'ao vivo' },
    { view: HomeViewEnum.soonPre, label: 'em breve' },
    { view: HomeViewEnum.topPre, label: 'popular' },
  ] as const;
  protected readonly topLiveView = signal(HomeViewEnum.topLive);
  /** The bet of an address that is left stays until the next one. */
  protected readonly shareBetUUID = toSignal(
    inject(ActivatedRoute).paramMap.pipe(
      map((params) => params.get('shareBetUUID')),
      filter(Boolean),
    ),
  );
  protected readonly isMatchOfferEnabled = toSignal(inject(RuntimeSettingsService).isMatchOfferEnabled());
  protected readonly isFirstPageShown = inject(FirstPageService).isShown;

  constructor() {
    const scrolling = inject(PageScrollManagerService);
    inject(DestroyRef).onDestroy(() => {
      // The first tab is open again then, and its list is another one.
      if (this.topLiveView() !== HomeViewEnum.topLive) {
        scrolling.forgetPlace();
      }
    });
    const matchesLists = inject(MobileIsMatchesService);
    if (this.isApi2Enabled) {
      matchesLists.setIsMatchesListApi2Active(true);
      inject(DestroyRef).onDestroy(() => matchesLists.setIsMatchesListApi2Active(false));
    }
  }
}
