import type { WebSocket } from 'ws';

/** One open websocket of an app. */
export class Connection {
  /** What the app wants to hear of, as "markets_m:1": the channel's name and the value of its filter. */
  readonly subscriptions: string[] = [];
  /** Frames that came from the app. */
  received = 0;
  /** Those that the operator doesn't understand. */
  readonly refused: string[] = [];
  /** It stays open, but the operator neither speaks nor listens there any more. */
  isMute = false;

  constructor(
    /** Path and query that it was opened with. */
    readonly address: string,
    readonly socket: WebSocket,
    /** The operator's own, as this app reaches it. */
    readonly origin: string,
  ) {}

  mute(): void {
    this.isMute = true;
    this.socket.pause();
  }

  /** Without a close frame it looks to the app like a lost network. */
  drop(clean: boolean): void {
    if (clean && !this.isMute) {
      this.socket.close(1000);
    } else {
      this.socket.terminate();
    }
  }

  /** A key that is subscribed twice stands here twice, until both are given up. */
  unsubscribe(key: string): void {
    const index = this.subscriptions.indexOf(key);
    if (index >= 0) {
      this.subscriptions.splice(index, 1);
    }
  }
}

/** The open websockets, of all kinds. */
export class Connections {
  private readonly open = new Set<Connection>();
  private published = 0;
  /** Otherwise each connection ends as soon as it is open. */
  private areLasting = true;

  add(address: string, socket: WebSocket, origin: string): Connection {
    const connection = new Connection(address, socket, origin);
    this.open.add(connection);
    socket.on('close', () => this.open.delete(connection));
    if (!this.areLasting) {
      connection.drop(true);
    }
    return connection;
  }

  /** Those whose address begins so, oldest first; mute ones are gone for the operator. */
  find(address: string): readonly Connection[] {
    return [...this.open].filter((connection) => !connection.isMute && connection.address.startsWith(address));
  }

  /** With `false` all end, and so does each new one at once, until told otherwise. */
  keepOpen(areLasting: boolean): void {
    this.areLasting = areLasting;
    if (!areLasting) {
      this.end();
    }
  }

  /** Ends all, the mute ones too. */
  end(): void {
    this.open.forEach((connection) => connection.drop(true));
  }

  /** Sends a message to everybody who subscribed to this key on the sockets below this address. */
  publish(address: string, key: string, message: object): void {
    const receivers = this.find(address).filter(({ subscriptions }) => subscriptions.includes(key));
    if (receivers.length > 0) {
      const text = JSON.stringify({ ...message, channel: key });
      receivers.forEach(({ socket }) => socket.send(text));
    }
  }

  /**
   * A message that tells by itself which keys it belongs to. Apps must understand it with and without its channel's
   * name, so every second one has none.
   */
  publishRecord(address: string, keys: readonly string[], record: object): void {
    const receivers = this.find(address).filter(({ subscriptions }) => keys.some((key) => subscriptions.includes(key)));
    if (receivers.length === 0) {
      return;
    }
    if (++this.published % 2 === 0) {
      keys.forEach((key) => this.publish(address, key, record));
    } else {
      const text = JSON.stringify(record);
      receivers.forEach(({ socket }) => socket.send(text));
    }
  }
}
