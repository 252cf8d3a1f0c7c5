import type { WebSocket } from 'ws';

/** One open websocket of an app. */
export interface Connection {
  /** Path and query that it was opened with. */
  readonly address: string;
  readonly socket: WebSocket;
  /** What the app wants to hear of, as "markets_m:1": the channel's name and the value of its filter. */
  readonly subscriptions: Set<string>;
}

/** The open websockets, of all kinds. */
export class Connections {
  private readonly open = new Set<Connection>();

  add(address: string, socket: WebSocket): Connection {
    const connection: Connection = { address, socket, subscriptions: new Set() };
    this.open.add(connection);
    socket.on('close', () => this.open.delete(connection));
    return connection;
  }

  /** Those whose address begins so, oldest first. */
  find(address: string): readonly Connection[] {
    return [...this.open].filter((connection) => connection.address.startsWith(address));
  }

  /** Ends connections; without a close frame it looks to the app like a lost network. */
  drop(address: string, clean: boolean): number {
    const connections = this.find(address);
    for (const { socket } of connections) {
      if (clean) {
        socket.close(1000);
      } else {
        socket.terminate();
      }
    }
    return connections.length;
  }

  /** Sends a message to everybody who subscribed to it on the sockets below this address. */
  publish(address: string, subscription: string, message: object): void {
    const receivers = this.find(address).filter((connection) => connection.subscriptions.has(subscription));
    if (receivers.length > 0) {
      const text = JSON.stringify({ ...message, channel: subscription });
      receivers.forEach(({ socket }) => socket.send(text));
    }
  }
}
