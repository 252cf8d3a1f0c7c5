import { FrameQueue } from '@modules/shared/services/page/frame-queue.service';
import { BehaviorSubject, Observable, Subject } from 'rxjs';
import {
  ChannelFilter,
  ChannelName,
  ServerMessage,
  channelKey,
  channelKeysOf,
  channelMessage,
} from './channel-protocol';
import { parseFrame } from './parse-frame';

/** What a server that has just taken a new connection gets before it is asked for the former channels again. */
const RENEWAL_DELAY = 100;
/** Until a connection that takes longer is open, lists have loaded, and changes been missed. */
const SLOW_OPENING = 1000;
/** A connection that takes longer will never open. */
const LONGEST_OPENING = 10_000;

interface SharedChannel {
  readonly name: ChannelName;
  readonly filter: ChannelFilter;
  /** Its observers are the channel's listeners. */
  readonly messages$: Subject<ServerMessage>;
  /** "lost": the server knew it before the connection ended. */
  state: 'new' | 'subscribed' | 'lost';
}

/**
 * A websocket whose channels are shared: however many listen to a channel, the server holds one subscription.
 * Listeners keep their channels when the connection is lost; the next connection subscribes them again.
 */
export class MultiplexingSocket {
  /** Each end of a connection, and each attempt that failed. */
  readonly closed$ = new Subject<void>();
  /** When the channels are subscribed after a loss, or after a slow opening. */
  readonly reopened$ = new Subject<void>();
  /** Each sign of life: an opening, or messages. */
  readonly heard$ = new Subject<void>();
  /** Whether somebody listens to a channel. */
  readonly isFollowed$ = new BehaviorSubject(false);

  /** How many connections have ended, or never begun, since the last one was opened. */
  failures = 0;

  private readonly channels = new Map<string, SharedChannel>();
  private socket?: WebSocket;
  private isHeldOpen = false;
  private wasClosed = false;
  private startedAt = 0;
  private unread: string[] = [];
  private renewal?: ReturnType<typeof setTimeout>;
  private openingLimit?: ReturnType<typeof setTimeout>;

  constructor(
    readonly address: string,
    private readonly frames: FrameQueue,
  ) {}

  get isOpen(): boolean {
    return this.socket?.readyState === WebSocket.OPEN;
  }

  /** Opens the connection, which then also stays without listeners. */
  holdOpen(): void {
    this.isHeldOpen = true;
    this.connect();
  }

  close(): void {
    this.isHeldOpen = false;
    this.socket?.close();
  }

  /** Gives up a connection that may have ended without a word, or will never open, as if it had been lost. */
  giveUp(): void {
    if (this.socket) {
      this.socket.onopen = null;
      this.socket.onmessage = null;
      this.socket.onclose = null;
      this.socket.close();
      this.onClose();
    }
  }

  /** The messages of a channel. The first listener subscribes it on the server, the last one unsubscribes it. */
  multiplexShared<Message>(name: ChannelName, filter: ChannelFilter): Observable<Message> {
    return new Observable((subscriber) => {
      const channel = this.join(name, filter);
      const listener = (channel.messages$ as Subject<unknown> as Subject<Message>).subscribe(subscriber);
      return () => {
        listener.unsubscribe();
        if (!channel.messages$.observed) {
          this.leave(channel);
        }
      };
    });
  }

  private join(name: ChannelName, filter: ChannelFilter): SharedChannel {
    const key = channelKey(name, filter);
    let channel = this.channels.get(key);
    if (!channel) {
      channel = { name, filter, messages$: new Subject(), state: 'new' };
      this.channels.set(key, channel);
      if (this.channels.size === 1) {
        this.isFollowed$.next(true);
      }
      this.connect();
      this.subscribe(channel);
    }
    return channel;
  }

  private leave(channel: SharedChannel): void {
    const { name, filter, state } = channel;
    this.channels.delete(channelKey(name, filter));
    if (state === 'subscribed') {
      this.socket?.send(channelMessage('unsubscribe', name, filter));
    }
    if (this.channels.size === 0) {
      this.isFollowed$.next(false);
      if (!this.isHeldOpen) {
        this.close();
      }
    }
  }

  private subscribe(channel: SharedChannel): void {
    if (this.isOpen) {
      this.socket?.send(channelMessage('subscribe', channel.name, channel.filter));
      channel.state = 'subscribed';
    }
  }

  private connect(): void {
    if (this.socket) {
      return;
    }
    this.startedAt = performance.now();
    try {
      this.socket = new WebSocket(this.address);
    } catch (error) {
      console.error(`${this.address} cannot be opened:`, error);
      this.onClose();
      return;
    }
    this.socket.onopen = () => this.onOpen();
    this.socket.onmessage = ({ data }) => this.onMessage(data);
    this.socket.onclose = () => this.onClose();
    this.openingLimit = setTimeout(() => this.giveUp(), LONGEST_OPENING);
  }

  private onOpen(): void {
    clearTimeout(this.openingLimit);
    this.failures = 0;
    this.heard$.next();
    this.subscribeAll('new');
    if (this.wasClosed || performance.now() - this.startedAt >= SLOW_OPENING) {
      this.renewal = setTimeout(() => {
        this.subscribeAll('lost');
        this.reopened$.next();
      }, RENEWAL_DELAY);
    }
  }

  private subscribeAll(state: SharedChannel['state']): void {
    for (const channel of this.channels.values()) {
      if (channel.state === state) {
        this.subscribe(channel);
      }
    }
  }

  /** On a busy afternoon there are a thousand a second. */
  private onMessage(text: string): void {
    if (this.unread.push(text) === 1) {
      this.heard$.next();
      this.frames.add(() => this.readAll());
    }
  }

  private readAll(): void {
    const texts = this.unread;
    this.unread = [];
    texts.forEach((text) => this.read(text));
  }

  private read(text: string): void {
    const message = parseFrame<ServerMessage>(text, this.address);
    if (message) {
      channelKeysOf(message).forEach((key) => this.channels.get(key)?.messages$.next(message));
    }
  }

  private onClose(): void {
    clearTimeout(this.openingLimit);
    clearTimeout(this.renewal);
    this.socket = undefined;
    this.wasClosed = true;
    this.failures++;
    for (const channel of this.channels.values()) {
      if (channel.state === 'subscribed') {
        channel.state = 'lost';
      }
    }
    this.closed$.next();
  }
}
