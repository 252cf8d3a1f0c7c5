import { parseFrame } from '@modules/core/websocket-client/parse-frame';
import { Helper } from '@modules/shared/helpers/helper';
import { FrameQueue } from '@modules/shared/services/page/frame-queue.service';
import { Subject } from 'rxjs';
import { ServerMessage } from './websocket-messages';

const PING_TIME = 5000;
/** So many pings may stay unanswered in a row. */
const MAX_TRY_PINGS = 1;
/** Between two attempts: somebody may be looking at old odds. */
const LONGEST_WAIT = 30_000;
const SHORTEST_WAIT = 1000;

/** One connection that is replaced until it opens, when it ends, and when its pings stay unanswered. */
export class WebsocketConnection {
  readonly opened$ = new Subject<void>();
  /** Each end, and each attempt that didn't open in time. */
  readonly closed$ = new Subject<void>();
  readonly messages$ = new Subject<ServerMessage>();
  /** With the second one changes may have been missed: lists have loaded meanwhile. */
  attempts = 0;

  private socket?: WebSocket;
  /** Until the next attempt. Doubles with each. */
  private connectTime = 0;
  private triedAt = 0;
  /** Pings since the last answer. */
  private pingCount = 0;
  private retryTimer?: ReturnType<typeof setTimeout>;
  private pingTimer?: ReturnType<typeof setInterval>;

  constructor(
    private readonly address: string,
    private readonly frames: FrameQueue,
  ) {}

  get isOpen(): boolean {
    return this.socket?.readyState === WebSocket.OPEN;
  }

  connect(): void {
    this.connectTime = drawConnectTime();
    if (!this.socket) {
      this.createSocket();
      this.retryLater();
    }
  }

  /** Attempts become seldom. One that has just begun goes on. */
  retryNow(): void {
    if (!this.isOpen && performance.now() - this.triedAt >= SHORTEST_WAIT) {
      this.renew();
    }
  }

  /** Gives up a connection that may have ended without a word. */
  renew(): void {
    if (this.socket) {
      this.disconnect();
      this.connect();
    }
  }

  disconnect(): void {
    clearTimeout(this.retryTimer);
    clearInterval(this.pingTimer);
    this.dropSocket();
  }

  /** Drops the message while the connection isn't open. */
  send(message: object): void {
    if (this.isOpen) {
      this.socket?.send(JSON.stringify(message));
    }
  }

  private createSocket(): void {
    this.dropSocket();
    this.attempts++;
    this.triedAt = performance.now();
    this.socket = new WebSocket(this.address);
    this.socket.onopen = () => {
      this.watch();
      this.socket!.onclose = () => this.onClose();
      this.opened$.next();
    };
    this.socket.onmessage = ({ data }) => this.frames.add(() => this.receive(data));
  }

  private dropSocket(): void {
    if (this.socket) {
      this.socket.onopen = null;
      this.socket.onmessage = null;
      this.socket.onclose = null;
      this.socket.close();
      this.socket = undefined;
    }
  }

  /** After a delay, so that the apps that lost their server don't all come back at the same moment. */
  private onClose(): void {
    clearInterval(this.pingTimer);
    this.connectTime = drawConnectTime();
    this.retryLater();
    this.closed$.next();
  }

  private retryLater(): void {
    clearTimeout(this.retryTimer);
    this.retryTimer = setTimeout(() => {
      if (!this.isOpen) {
        this.closed$.next();
        this.createSocket();
        this.connectTime = Math.min(2 * this.connectTime, LONGEST_WAIT);
        this.retryLater();
      }
    }, this.connectTime);
  }

  private watch(): void {
    clearInterval(this.pingTimer);
    this.pingCount = 0;
    this.pingTimer = setInterval(() => this.ping(), PING_TIME);
  }

  private ping(): void {
    if (this.pingCount > MAX_TRY_PINGS) {
      this.renew();
    } else {
      this.send({ action: 'ping' });
      this.pingCount++;
    }
  }

  private receive(text: string): void {
    const message = parseFrame<ServerMessage>(text, this.address);
    if (message?.action === 'pong') {
      this.pingCount = 0;
    } else if (message) {
      this.messages$.next(message);
    }
  }
}

function drawConnectTime(): number {
  return Helper.generateRandomInteger(SHORTEST_WAIT, 1499);
}
