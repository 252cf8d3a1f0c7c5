import { Location } from '@angular/common';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { Match } from '@modules/shared/models/match';
import { BehaviorSubject, filter, first, map, Observable, Subject, switchMap } from 'rxjs';
import '../terminal-host';
import { TopDisplayAction, TopDisplaySelectedAction } from './top-display-action';
import { TopDisplayMessage, TopDisplayRequest } from './top-display-message';
import { TopDisplayTransceiver } from './top-display-transceiver';

const READY = JSON.stringify({ status: 'ready' });

/**
 * Speaks with the other screen of a terminal. Each screen runs an app of its own, and both have this service. Without
 * a second screen nothing comes, and what is sent goes nowhere.
 */
@Injectable({ providedIn: 'root' })
export class TopDisplayService {
  private readonly window = inject(DOCUMENT).defaultView!;
  private readonly location = inject(Location);
  private readonly helper = inject(EnvironmentHelper);
  private readonly transceiver = new TopDisplayTransceiver();
  private readonly isMainDisplayInitialized$ = new BehaviorSubject(false);
  private readonly displayOpened$ = new Subject<void>();

  /** What the second screen shows; only that screen knows. */
  selectedAction?: TopDisplaySelectedAction;
  match: Match | null = null;
  iframeSrc: string | null = null;
  lotteryUrl?: string;

  /** The actions of the other screen. */
  readonly message: Observable<TopDisplayRequest> = this.transceiver.message.pipe(
    map((message) => ({ message, data: readData(message).message })),
    filter(({ data }) => !!data),
    map(({ message, data }) => ({ data: data!, response: (text: string) => this.answer(message, text) })),
  );

  constructor() {
    const ready$ = this.transceiver.message.pipe(first((message) => readData(message).status === 'ready'));
    this.displayOpened$.pipe(switchMap(() => ready$)).subscribe(() => this.initTopDisplay());
  }

  get isInitialized(): boolean {
    return this.isMainDisplayInitialized$.value;
  }

  /** Whether this is the main screen of a terminal with two. */
  isAvailableAPI(): boolean {
    return !!window.TerminalAuxScreenUrl && !!window.TerminalSendMessage;
  }

  /** Opens the second screen anew, and greets it once it is there. */
  initMainDisplay(): void {
    if (this.isAvailableAPI()) {
      const { locale } = this.helper.config;
      this.displayOpened$.next();
      window.TerminalAuxScreenUrl?.(this.getTerminalTopDisplayUrl(locale === 'sr' ? 'me' : locale));
    }
  }

  /** Tells the main screen that this one is there. */
  initTopDisplay(): void {
    this.transceiver.send(new TopDisplayMessage(READY));
  }

  /** Takes the JSON text of an action. Nobody waits for the answer. */
  send(action: string): void {
    if (window.TerminalSendMessage) {
      this.transceiver.send(new TopDisplayMessage(JSON.stringify({ message: action })));
    }
  }

  sendLeapMessageToUpperScreen(event: MessageEvent): void {
    this.relay(TopDisplayAction.LEAP_MESSAGE_UPPER, event);
  }

  sendLeapMessageToLowerScreen(event: MessageEvent): void {
    this.relay(TopDisplayAction.LEAP_MESSAGE_LOWER, event);
  }

  sendReadyMessageToLowerScreen(): void {
    this.sendAction(TopDisplayAction.UPPER_SCREEN_READY);
  }

  closeVisualizationOnTopDisplay(): void {
    this.sendAction(TopDisplayAction.DEFAULT);
  }

  /** Whether the second screen is ready for a game that plays on both. */
  setMainDisplayInitialized(isInitialized: boolean): void {
    this.isMainDisplayInitialized$.next(isInitialized);
  }

  getMainDisplayInitialized(): Observable<boolean> {
    return this.isMainDisplayInitialized$.asObservable();
  }

  getTerminalTopDisplayUrl(locale: string): string {
    const { protocol, hostname, origin, href } = this.window.location;
    const { topDisplayUrl, topDisplayHosts } = this.helper.environment.terminal;
    if (hostname === topDisplayHosts?.test) {
      return href.replace('/terminal/', '/terminal-top-display/');
    }
    if (hostname === topDisplayHosts?.development) {
      return `${protocol}//${hostname}:${this.helper.config.topDisplayPort}/${locale}`;
    }
    return topDisplayUrl.startsWith('/')
      ? origin + this.location.prepareExternalUrl(`/${locale}${topDisplayUrl}`)
      : `${topDisplayUrl}/${locale}`;
  }

  setUpLotteryUrl(url: string): void {
    this.lotteryUrl = url;
  }

  /** Leaves the payload out when there is none. */
  sendAction(action: TopDisplayAction, data?: unknown): void {
    this.send(JSON.stringify({ action, data }));
  }

  private relay(action: TopDisplayAction, { data }: MessageEvent<{ readonly content?: unknown } | null>): void {
    if (data?.content) {
      this.sendAction(action, data.content);
    }
  }

  private answer({ uuid }: TopDisplayMessage, text: string): void {
    this.transceiver.send(new TopDisplayMessage(JSON.stringify({ message: text }), uuid));
  }
}

/** An action or an answer has a text, a greeting has a status. */
function readData({ data }: TopDisplayMessage): { readonly message?: string; readonly status?: string } {
  try {
    const { message, status } = Object(JSON.parse(data));
    return { message: typeof message === 'string' ? message : undefined, status };
  } catch {
    return {};
  }
}
