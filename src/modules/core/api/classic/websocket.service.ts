import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { returnsAfterLongAbsence } from '@modules/core/visibility/returns-after-long-absence';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { NetworkConnectionService } from '@modules/shared/device/network-connection.service';
import { mapLang } from '@modules/shared/helpers/map-lang';
import { RuntimeSettingsService } from '@modules/shared/runtime-settings/runtime-settings.service';
import { FrameQueue } from '@modules/shared/services/page/frame-queue.service';
import { Observable, Subject, combineLatest, delay, filter, merge, share } from 'rxjs';
import { WebsocketConnection } from './websocket-connection';
import {
  ChannelParameter,
  FILTER_KEYS,
  MyBetEvent,
  PersonalRecord,
  ServerMessage,
  UserEvent,
  WebsocketChannel,
} from './websocket-messages';
import { WebsocketOfferEvents } from './websocket-offer-events';

/** In milliseconds. Where connections end at once, whoever asks anew after each opening would ask all the time. */
const SHORT_OPENING = 100;

interface Subscriber {
  readonly channel: WebsocketChannel;
  readonly parameter: ChannelParameter;
  count: number;
}

/** The first-generation offer socket. In both generations it carries the events of the signed-in user. */
@Injectable({ providedIn: 'root' })
export class WebsocketService extends WebsocketOfferEvents {
  readonly myBetType$ = new Subject<string>();
  readonly myBet$ = new Subject<MyBetEvent>();
  readonly personalWs$ = new Subject<PersonalRecord>();
  /** After each opening that isn't over at once, when the channels are subscribed again. */
  readonly onOpen$: Observable<void>;
  /** After each of them but that of the first attempt: what was told meanwhile is lost. */
  readonly reopened$: Observable<void>;
  readonly closed$: Observable<void>;

  /** The session of the user channel, kept here by whoever signs the user in. */
  sessionId?: string;

  private readonly environmentHelper = inject(EnvironmentHelper);
  private readonly isAuthorizationBarApp = this.environmentHelper.config.app === 'authorization-bar';
  private readonly connection = new WebsocketConnection(this.getAddress(), inject(FrameQueue));
  /** By channel and parameter. It outlives every connection. */
  private readonly subscribers = new Map<string, Subscriber>();

  constructor() {
    super();
    const { closed$, opened$ } = this.connection;
    this.closed$ = closed$;
    opened$.subscribe(() => this.subscribeAll());
    this.onOpen$ = opened$.pipe(
      delay(SHORT_OPENING),
      filter(() => this.isOpen),
      share(),
    );
    this.reopened$ = this.onOpen$.pipe(filter(() => this.connection.attempts > 1));
    this.connection.messages$.subscribe((message) => this.onMessage(message));
    if (!this.isAuthorizationBarApp) {
      this.connectWhileNeeded();
    }
    inject(DestroyRef).onDestroy(() => this.disconnect());
  }

  get isOpen(): boolean {
    return this.connection.isOpen;
  }

  connect(): void {
    this.connection.connect();
  }

  disconnect(): void {
    this.connection.disconnect();
  }

  /** For whoever can't look or reload: after a long failure attempts have become seldom. */
  retryNow(): void {
    this.connection.retryNow();
  }

  subscribe(channel: WebsocketChannel, parameter: ChannelParameter = 1): void {
    const key = `${channel}_${parameter}`;
    const subscriber = this.subscribers.get(key);
    if (subscriber) {
      subscriber.count++;
    } else {
      this.subscribers.set(key, { channel, parameter, count: 1 });
      this.send('subscribe', channel, parameter);
    }
  }

  unsubscribe(channel: WebsocketChannel, parameter: ChannelParameter = 1): void {
    const key = `${channel}_${parameter}`;
    const subscriber = this.subscribers.get(key);
    if (subscriber && --subscriber.count === 0) {
      this.subscribers.delete(key);
      this.send('unsubscribe', channel, parameter);
    }
  }

  isSubscribed(channel: WebsocketChannel, parameter: ChannelParameter): boolean {
    return this.subscribers.has(`${channel}_${parameter}`);
  }

  private getAddress(): string {
    const { config, environment } = this.environmentHelper;
    return `${environment.gatewaysUrl.sportsBookWs}?language=${mapLang(config.locale)}`;
  }

  private connectWhileNeeded(): void {
    const visibility = inject(VisibilityService);
    const isOnline$ = inject(NetworkConnectionService).isConnected$.pipe(filter(Boolean));
    // Browsers may take minutes to notice that a connection has ended without a word.
    merge(isOnline$, returnsAfterLongAbsence(visibility.isAppActive()))
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.connection.renew());
    visibility
      .visibilityChange()
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.connection.retryNow());
    combineLatest([visibility.activityChangeSubject$, inject(RuntimeSettingsService).isMatchOfferEnabled()])
      .pipe(takeUntilDestroyed())
      .subscribe(([isActive, isOfferEnabled]) => (isActive && isOfferEnabled ? this.connect() : this.disconnect()));
  }

  /** What is sent while the connection is closed is dropped: its opening subscribes every channel. */
  private send(action: 'subscribe' | 'unsubscribe', channel: WebsocketChannel, parameter: ChannelParameter): void {
    this.connection.send({ action, channel, params: { filter: { [FILTER_KEYS[channel]]: parameter } } });
  }

  private subscribeAll(): void {
    for (const { channel, parameter } of this.subscribers.values()) {
      this.send('subscribe', channel, parameter);
    }
  }

  private onMessage(message: ServerMessage): void {
    const isOfferFollowed = !this.environmentHelper.environment.api2Enabled;
    if (isOfferFollowed && this.publishOfferRecord(message)) {
      return;
    }
    if (message.channel?.includes('user')) {
      this.publishUserEvent(message);
    }
  }

  private publishUserEvent({ type, data }: UserEvent): void {
    if (type) {
      this.myBetType$.next(type);
    }
    if (data && 'betslipId' in data) {
      this.myBet$.next(data as MyBetEvent);
    } else if (data && 'id' in data) {
      this.personalWs$.next(data as PersonalRecord);
    }
  }
}
