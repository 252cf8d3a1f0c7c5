import { originOf } from '../http/origin';
import type { Operator } from '../operator';
import type { Service } from '../services';
import { ClientMessage, SocketName, channelKey } from './channels';
import { Connection } from './connections';
import { publishClassicOffer } from './publish-classic-offer';
import { publishOffer } from './publish-offer';

/** The websockets of both generations of the offer. They differ in their channels, not in how one subscribes. */
export const socketsService: Service = async (app, { operator }) => {
  for (const name of ['classic', 'offer', 'statistics'] as const) {
    app.get(`/${name}`, { websocket: true }, (socket, request) => {
      const connection = operator.connections.add(request.url, socket, originOf(request));
      socket.on('message', (data) => answer(operator, connection, name, String(data)));
    });
  }

  const subscription = operator.offer.changes$.subscribe((changes) => {
    publishOffer(operator, changes);
    publishClassicOffer(operator, changes);
  });
  app.addHook('onClose', async () => subscription.unsubscribe());
  // Mute ones would not hear of the end, and hold it up.
  app.addHook('preClose', async () => operator.connections.end());
};

function answer(operator: Operator, connection: Connection, socketName: SocketName, text: string): void {
  connection.received++;
  const message = parse(text);
  const key = channelKey(socketName, message);
  if (message.action === 'ping') {
    connection.socket.send(JSON.stringify({ action: 'pong' }));
  } else if (message.action === 'subscribe' && key && isOfSomebody(operator, message)) {
    connection.subscriptions.push(key);
  } else if (message.action === 'unsubscribe' && key) {
    connection.unsubscribe(key);
  } else {
    connection.refused.push(text);
    console.warn(`Refused on the socket "${socketName}": ${text}`);
  }
}

/** A user's channel needs a session that is alive; others are open to all. */
function isOfSomebody({ sessions }: Operator, { channel, params }: ClientMessage): boolean {
  return channel !== 'user' || sessions.find(String(params?.filter?.['session_id'])) !== undefined;
}

function parse(text: string): ClientMessage {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}
