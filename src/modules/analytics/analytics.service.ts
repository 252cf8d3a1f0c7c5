/*
 * Turns notices from the betslip, the router, the balance and push messages into named events, and
 * hands them to the phone's bridge and the page's web tag, whichever exist. The constructor wires
 * push messages and sign-in records; the other streams wait for initSubscriptions. A notice passes
 * through follow, then a handler that builds the parameters, then sendAnalytics. Page and user
 * records take another way: the inherited DataLayer pushes them onto window.dataLayer.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BetslipResponseErrorCodesEnum } from '@modules/betslip/enums/betslip-response-error-codes.enum';
import { NewBetSource } from '@modules/betslip/enums/new-bet-source.enum';
import { BetInProgress, PlaceBetErrorResponse } from '@modules/betslip/models/place-bet';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { PlacementNoticesService } from '@modules/betslip/services/placement/placement-notices.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { PushNotificationsService } from '@modules/core/push/push-notifications.service';
import { DeviceTypeService } from '@modules/shared/device/device-type.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { AnalyticsAction } from '@modules/shared/enums/analytics-action.enum';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { Match } from '@modules/shared/models/match';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';
import type { PushNotification } from '@modules/shared/phone-bridge/push-messages';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { distinctUntilChanged, filter, map, Observable, pairwise, switchMap } from 'rxjs';
import { AnalyticsEventCategory } from './analytics-event-category.enum';
import { AnalyticsItem, createAnalyticsItem, createCheckoutItems } from './analytics-item';
import { AnalyticsUrlEventMapper } from './analytics-url-event-mapper.service';
import { DataLayer } from './data-layer';
import { PushEvent, pushEventName, pushParameters } from './push-analytics';

type EventParameters = Readonly<Record<string, unknown>>;

declare global {
  interface Window {
    /** The web tag of a page that has one. */
    gtag?: (command: 'event' | 'config', name: string, parameters: EventParameters) => void;
    /** The page's account with the web tag. */
    ANALYTICS_ID?: string;
  }
}

/** Reports what users do to the operator's statistics, as far as the phone or the hosting page takes them. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService extends DataLayer {
  private readonly bets = inject(BetsService);
  private readonly placements = inject(PlacementNoticesService);
  private readonly betslipType = inject(TypeService);
  private readonly matchView = inject(SingleMatchViewService);
  private readonly push = inject(PushNotificationsService);
  private readonly deviceType = inject(DeviceTypeService);

  constructor() {
    // Runs the field initialisers of DataLayer first: follow needs its destroyRef, and the records
    // list must exist before a page or user record is pushed.
    super();
    const { config, environment } = inject(EnvironmentHelper);
    phoneBridge()?.analytics?.setEnabled(true);
    if (!environment.cmsHeadlessApiEnabled) {
      // Hands over this service while its constructor still runs: the injected fields are set, but
      // the push subscriptions below don't exist yet.
      inject(AnalyticsUrlEventMapper).catchUrl(this);
    }
    // An Android phone reports opened notices by itself.
    if (config.app !== 'mobile-android-app' && config.app !== 'mobile-android-app-google-play') {
      this.follow(this.push.message$, (notification) => this.sendPushNotificationClickAnalytics(notification));
    }
    this.follow(this.push.foregroundMessage$, (notification) =>
      this.sendForegroundPushNotificationAnalytics(notification),
    );
    // Inside the mobile app no user record is pushed; the page records from initSubscriptions
    // don't depend on this.
    if (!inject(MobileGuardService).isMobileApp) {
      this.updateDataLayerUserAuthentication();
    }
  }

  /** Called once, by the frame. */
  initSubscriptions(): void {
    // The screen is reported for each finished navigation, before the store is read. The store
    // read takes one value, so a navigation gives at most one page record, and DataLayer drops
    // that one if the address hasn't changed. A newer navigation cancels a read that is still
    // waiting.
    this.follow(
      this.router.events.pipe(
        filterNavigationEnd,
        switchMap((navigation) => {
          this.trackScreen(navigation);
          return this.getSubPageAndSportsGroupsIds();
        }),
      ),
      (page) => this.updateDataLayerSportsGroups(...page),
    );
    // Choosing the active type again is no change: Combi, Combi, System gives two events.
    this.follow(this.betslipType.activeTypeChanged.pipe(distinctUntilChanged()), (type) =>
      this.betslipTypeChanged(type),
    );
    this.follow(this.placements.inProgress$, (betslip) => this.betInProgress(betslip));
    this.follow(this.placements.placed$, (betslip) => this.betPlaced(betslip));
    this.follow(this.placements.rejected$, (error) => this.betslipError(error));
    this.follow(this.matchView.matchDetailsViewed$, (match) => this.matchOpened(match));
    this.follow(this.bets.removeBetSubject, ({ match }) => this.matchRemovedFromBetslip(match));
    // The first balance only serves as the base for the next. The null checks keep signing in from
    // counting as a gain: null, 50, 80, 30 reports once, for 50 to 80. A rise counts whatever its
    // cause.
    this.follow(
      this.authorization.balance.pipe(
        pairwise(),
        filter(([former, balance]) => former !== null && balance !== null && balance > former),
      ),
      () => this.sendAnalytics(AnalyticsAction.BALANCE_UP),
    );
    this.follow(this.betsOfUser(), ({ match }) => this.matchAddedToBetslip(match));
  }

  /** Lost where neither the phone nor the page takes events. */
  sendAnalytics(name: string, parameters: EventParameters = {}): void {
    // The two receivers aren't alternatives: where both exist, both get the event.
    phoneBridge()?.analytics?.logEvent(name, parameters);
    window.gtag?.('event', name, parameters);
  }

  sendCustomAnalitics(name: string): void {
    this.sendAnalytics(name);
  }

  sendBetslipAnalytics(name: string, parameters: EventParameters = {}): void {
    // The category stands after the spread, so a caller's own event_category can't replace it.
    this.sendAnalytics(name, { ...parameters, event_category: AnalyticsEventCategory.BETSLIP });
  }

  sendMatchAnalytics(name: string, parameters: EventParameters = {}): void {
    this.sendAnalytics(name, { ...parameters, event_category: AnalyticsEventCategory.MATCHES });
  }

  /**
   * The handlers in this class pass the match alone; a caller that also has the selection can add
   * the bet.
   */
  prepareMatchForAnalytics(match: Match, bet?: BetslipBet): AnalyticsItem {
    return createAnalyticsItem(match, bet);
  }

  /**
   * The id and the amounts come from the notice, but the items are the bets that the betslip holds
   * at the moment of the call. Emptying the betslip before the notice arrives would therefore
   * empty the items too. Missing amounts become null, while a tax of 0 stays 0.
   */
  checkoutBetslipAnalytics(name: string, { id, totalStake, currency }: BetInProgress): void {
    this.sendBetslipAnalytics(name, {
      transaction_id: id ?? null,
      value: totalStake?.gross ?? null,
      currency,
      tax: totalStake?.tax ?? null,
      items: createCheckoutItems(this.bets.getAllBets()),
      dimension1: 'single',
    });
  }

  betslipTypeChanged(type: BetType): void {
    // Only these two types have an event; a change to another type sends nothing.
    if (type === BetType.Combi) {
      this.sendBetslipAnalytics(AnalyticsAction.SET_COMBI_TYPE);
    } else if (type === BetType.System) {
      this.sendBetslipAnalytics(AnalyticsAction.SET_SYSTEM_TYPE);
    }
  }

  /**
   * Each rejection gives exactly one event: a code without a case of its own falls to the default.
   */
  betslipError({ code }: PlaceBetErrorResponse): void {
    switch (code) {
      case BetslipResponseErrorCodesEnum.RATES_CHANGED:
        return this.sendBetslipAnalytics(AnalyticsAction.ERROR_ODDS_CHANGED);
      case BetslipResponseErrorCodesEnum.SELECTION_SUSPENDED:
        return this.sendBetslipAnalytics(AnalyticsAction.ERROR_SELECTION_SUSPENDED);
      default:
        return this.sendBetslipAnalytics(AnalyticsAction.ERROR_BETSLIP_OTHER);
    }
  }

  matchOpened(match: Match): void {
    this.sendMatchAnalytics(AnalyticsAction.VIEW_ITEM, { items: [this.prepareMatchForAnalytics(match)] });
  }

  matchAddedToBetslip(match: Match): void {
    this.sendBetslipAnalytics(AnalyticsAction.ADD_TO_BETSLIP, { items: [this.prepareMatchForAnalytics(match)] });
  }

  matchRemovedFromBetslip(match: Match): void {
    this.sendBetslipAnalytics(AnalyticsAction.REMOVE_FROM_BETSLIP, { items: [this.prepareMatchForAnalytics(match)] });
  }

  betInProgress(betslip: BetInProgress): void {
    this.checkoutBetslipAnalytics(AnalyticsAction.BET_IN_PROGRESS, betslip);
  }

  betPlaced(betslip: BetInProgress): void {
    this.checkoutBetslipAnalytics(AnalyticsAction.PURCHASE, betslip);
  }

  sendPushNotificationClickAnalytics(notification: PushNotification): void {
    this.sendPushAnalytics('push_notification_click', notification);
  }

  sendForegroundPushNotificationAnalytics(notification: PushNotification): void {
    this.sendPushAnalytics('push_notification_foreground_receive', notification);
  }

  private sendPushAnalytics(event: PushEvent, notification: PushNotification): void {
    // The device is read when the event is sent, not when the service starts.
    const name = pushEventName(event, MobileGuardService.isAndroid(), this.deviceType.device);
    this.sendAnalytics(name, pushParameters(event, notification));
  }

  private trackScreen({ url, urlAfterRedirects }: NavigationEnd): void {
    // The phone gets the address that was asked for, the web tag the one that was reached. If "/a"
    // redirects to "/b", the phone records "/a" and the tag "/b".
    phoneBridge()?.analytics?.setScreen(url);
    if (window.ANALYTICS_ID) {
      window.gtag?.('config', window.ANALYTICS_ID, { page_path: urlAfterRedirects });
    }
  }

  /** Whoever takes a selection out and in again has added it once. */
  private betsOfUser(): Observable<BetslipBet> {
    // Other sources are filtered out before the comparison, so a bet that the app adds in between
    // doesn't reset it. Only the previous selection counts: the ids 7, 7 report once, but 7, 8, 7
    // report three times.
    return this.bets.betAddedAnalyticalEvent$.pipe(
      filter(([, source]) => source === NewBetSource.User),
      map(([bet]) => bet),
      distinctUntilChanged((former, bet) => former.selection.id === bet.selection.id),
    );
  }

  /** A notice may carry nothing; then there is nothing to report. */
  private follow<T>(notices$: Observable<T>, report: (notice: NonNullable<T>) => void): void {
    // The destroyRef is passed explicitly because initSubscriptions may run outside an injection
    // context, where takeUntilDestroyed can't find one by itself.
    notices$.pipe(filter(isPresent), takeUntilDestroyed(this.destroyRef)).subscribe(report);
  }
}

/**
 * Tests for null and undefined rather than for truth, so 0, false and an empty text still count as
 * notices.
 */
function isPresent<T>(notice: T): notice is NonNullable<T> {
  return notice !== null && notice !== undefined;
}
