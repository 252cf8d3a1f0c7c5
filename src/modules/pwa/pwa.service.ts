import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AnalyticsService } from '@modules/analytics/analytics.service';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { AnalyticsAction } from '@modules/shared/enums/analytics-action.enum';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';
import { keptOnDevice } from '@modules/shared/services/storage/browser-storage';
import { Store } from '@ngrx/store';
import { selectSubPage } from '@store/router.selector';
import { BehaviorSubject, filter, ReplaySubject, tap, withLatestFrom } from 'rxjs';
import { InstallPrompt, installPrompts } from './install-prompt';

/** Holds the campaign that the user has answered last. */
const ANSWERED_CAMPAIGN = 'showPWANotification';
/** The page that offers the app itself. */
const DOWNLOAD_PAGE = 'mobile-app';

/**
 * The offer to put the app on the home screen. The operator starts a campaign by a new time stamp; each user sees its
 * banner until they have answered. It comes with a new page: on one that is read it would push all odds down.
 */
@Injectable({ providedIn: 'root' })
export class PwaService {
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly analytics = inject(AnalyticsService);
  private pwaEvent?: InstallPrompt;
  private cachedTimestamp = Number(keptOnDevice.get(ANSWERED_CAMPAIGN)) || 0;
  private remoteTimestamp = 0;

  /** Whether the browser offers to install the app. */
  readonly pwaAvailable$ = new BehaviorSubject(false);
  /** Whether the banner with the offer is to be shown; nothing before that is known. */
  readonly showPWABanner$ = new ReplaySubject<boolean>(1);

  constructor() {
    inject(Store)
      .select(selectSubPage)
      .pipe(
        withLatestFrom(
          installPrompts().pipe(tap((event) => this.holdEvent(event))),
          this.remoteConfig.fetchedAndActivated$.pipe(
            filter(Boolean),
            tap(() => this.readCampaign()),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(([subPage]) => {
        const isNewCampaign = this.remoteTimestamp > this.cachedTimestamp;
        this.showPWABanner$.next(!!this.pwaEvent && isNewCampaign && subPage !== DOWNLOAD_PAGE);
      });
  }

  addToHomeScreen(): void {
    if (this.pwaEvent) {
      // Fails while the browser asks already.
      this.pwaEvent.prompt().catch(() => undefined);
      this.showPWABanner$.next(false);
    }
  }

  closePwaNotification(): void {
    this.showPWABanner$.next(false);
    this.rememberCampaign();
  }

  private holdEvent(event: InstallPrompt): void {
    this.pwaEvent = event;
    this.pwaAvailable$.next(true);
    void event.userChoice.then(({ outcome }) => {
      if (outcome === 'accepted') {
        this.rememberCampaign();
        this.analytics.sendAnalytics(AnalyticsAction.ADD_TO_HOMESCREEN);
      }
      this.pwaEvent = undefined;
      this.pwaAvailable$.next(false);
    });
  }

  private readCampaign(): void {
    this.remoteTimestamp = Number(this.remoteConfig.getValue(RemoteConfigKey.pwaNotificationTimestamp)) || 0;
  }

  private rememberCampaign(): void {
    this.cachedTimestamp = this.remoteTimestamp;
    keptOnDevice.set(ANSWERED_CAMPAIGN, String(this.remoteTimestamp));
  }
}
