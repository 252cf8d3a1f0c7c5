import type { SystemSettings } from '@modules/core/api/settings/system-settings';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { RecommendationJson } from '@modules/shared/models/offer-json';
import { PlannedAnswer } from '../http/planned-answers';
import type { ScheduledEvent } from '../player-props/schedule';
import type { Service } from '../services';
import { mergeSettings } from '../system/settings';

const withAddress = { type: 'object', required: ['address'], properties: { address: { type: 'string' } } };

/** What tests order and read between the browser and the operator: answers, requests, sockets, content. */
export const browserControls: Service = async (app, { operator }) => {
  app.post<{ Body: PlannedAnswer }>('/answers', { schema: { body: withAddress } }, async ({ body }) => {
    operator.plannedAnswers.add({ ...body, address: pathAndQuery(body.address) });
  });

  app.post('/answers/release', async () => operator.plannedAnswers.release());

  app.get<{ Querystring: { address?: string; method?: string } }>('/requests', async ({ query }) => {
    const requests = operator.requests.find(pathAndQuery(query.address), query.method);
    return { count: requests.length, requests };
  });

  app.get('/sockets', async () =>
    operator.connections
      .find('/')
      .map(({ address, subscriptions, received, refused }) => ({ address, subscriptions, received, refused })),
  );

  /** Any text, as a server in trouble may send it. */
  app.post<{ Body: { address: string; text: string } }>(
    '/sockets/send',
    { schema: { body: withAddress } },
    async ({ body }) => {
      const connections = operator.connections.find(pathAndQuery(body.address));
      connections.forEach(({ socket }) => socket.send(body.text));
      return { sent: connections.length };
    },
  );

  /** With `mute` they stay open, but the operator neither speaks nor listens there any more. */
  app.post<{ Body: { address?: string; clean?: boolean; mute?: boolean } | undefined }>(
    '/sockets/drop',
    async ({ body }) => {
      const { address, clean = false, mute = false } = body ?? {};
      const connections = operator.connections.find(pathAndQuery(address));
      connections.forEach((connection) => (mute ? connection.mute() : connection.drop(clean)));
      return { dropped: connections.length };
    },
  );

  /** With `lasting: false` each connection ends at once, as behind a proxy that bars them. */
  app.put<{ Body: { lasting: boolean } }>('/sockets', async ({ body }) => {
    operator.connections.keepOpen(body.lasting);
  });

  /**
   * Tells the signed-in user who asks about bets or the account, on whichever socket the app listens. What has an id, but
   * isn't about a bet that the user knows, is a coupon for a machine's printer.
   */
  app.post<{ Body: { type?: string; data: unknown } }>('/user-events', async (request) => {
    const { id, info, details } = operator.sessions.require(request);
    const data = Object(request.body.data) as { readonly id?: number; readonly betslipId?: number };
    if (info.user_type === UserType.terminal && data.id && !data.betslipId) {
      operator.bets.unprinted.add(details.login, { ...data, id: data.id });
    }
    operator.connections.publish('/op/sockets/', `user_${id}`, request.body);
  });

  app.put<{ Params: { '*': string } }>('/content/*', async ({ params, body }) => {
    // Without a body it is a file that the editors have left blank.
    operator.content.replace(params['*'], body ?? null);
  });

  app.put('/redirections', async ({ body }) => {
    operator.content.replace('api/301-redirections-map', body);
  });

  app.put<{ Body: readonly RecommendationJson[] }>('/recommendations', async ({ body }) => {
    operator.recommendations = body;
  });

  app.put<{ Body: readonly ScheduledEvent[] }>('/player-props', async ({ body }) => {
    operator.playerPropsSchedule = body;
  });

  /** Only the fields that are named change; those for terminals hold for the machines of shops, too. */
  app.patch<{ Body: Partial<SystemSettings> }>('/settings', async ({ body }) => {
    operator.settings = mergeSettings(operator.settings, body);
    operator.machineSettings = { ...operator.machineSettings, ...body.terminal };
    return operator.settings;
  });

  /** Values that are no texts are written as JSON, as the real service holds them. */
  app.put<{ Body: Readonly<Record<string, unknown>> }>('/remote-config', async ({ body }) => {
    operator.remoteConfig = Object.fromEntries(
      Object.entries(body).map(([key, value]) => [key, typeof value === 'string' ? value : JSON.stringify(value)]),
    );
  });
};

/** Tests may name an address whole, as the app's settings hold it. */
function pathAndQuery(address = '/'): string {
  const { pathname, search } = new URL(address, 'http://localhost');
  return pathname + search;
}
