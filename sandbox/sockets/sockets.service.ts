import type { Service } from '../services';
import { Connection } from './connections';

interface ClientMessage {
  readonly action?: string;
  readonly channel?: string;
  readonly params?: { readonly filter?: Readonly<Record<string, unknown>> };
}

/** The websockets of both generations of the offer. They differ in their channels, not in how one subscribes. */
export const socketsService: Service = async (app, { operator }) => {
  for (const name of ['classic', 'offer', 'statistics']) {
    app.get(`/${name}`, { websocket: true }, (socket, request) => {
      const connection = operator.connections.add(request.url, socket);
      socket.on('message', (data) => answer(connection, String(data)));
    });
  }
};

function answer({ socket, subscriptions }: Connection, text: string): void {
  const { action, channel, params } = parse(text);
  const [filter] = Object.values(params?.filter ?? {});
  const subscription = `${channel}_${filter}`;
  switch (action) {
    case 'ping':
      return socket.send(JSON.stringify({ action: 'pong' }));
    case 'subscribe':
      subscriptions.add(subscription);
      return;
    case 'unsubscribe':
      subscriptions.delete(subscription);
      return;
    default:
      console.warn(`Unknown websocket message: ${text}`);
  }
}

function parse(text: string): ClientMessage {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}
