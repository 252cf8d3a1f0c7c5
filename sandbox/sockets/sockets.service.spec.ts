/*
 * Tests the websockets from outside: a Client subscribes as an app would, the sandbox's controls
 * change the world over HTTP, and the test compares what arrived. A fresh sandbox for each test
 * keeps subscriptions and counters apart. The order matters throughout: subscriptions must be in
 * force before a change is made, and what it caused must have arrived before it is compared.
 * Client sees to both with a ping and its pong.
 */
import { MarketJson, MatchJson } from '@modules/shared/models/offer-json';
import { once } from 'node:events';
import { WebSocket } from 'ws';
import { Sandbox, startSandbox } from '../start-sandbox';
import { Browser } from '../testing/browser';
import { marketNumber } from '../world';

type Message = Readonly<Record<string, unknown>>;

const now = Date.UTC(2027, 2, 6, 18, 7);
let sandbox: Sandbox;
let browser: Browser;

beforeEach(async () => {
  // The service warns of each message that it refuses; the spy keeps this out of the test's
  // output.
  vi.spyOn(console, 'warn').mockReturnValue();
  sandbox = await startSandbox({ port: 0, seed: 1, now, live: 4, markets: 6 });
  browser = new Browser(sandbox.address);
});

afterEach(() => sandbox.stop());

class Client {
  readonly messages: Message[] = [];

  private constructor(private readonly socket: WebSocket) {
    socket.on('message', (data) => this.messages.push(JSON.parse(String(data)) as Message));
  }

  get isOpen(): boolean {
    return this.socket.readyState === WebSocket.OPEN;
  }

  static async open(name: string): Promise<Client> {
    const socket = new WebSocket(`${sandbox.address.replace('http', 'ws')}/op/sockets/${name}?language=pt`);
    await once(socket, 'open');
    return new Client(socket);
  }

  async send(...messages: Message[]): Promise<void> {
    messages.forEach((message) => this.socket.send(JSON.stringify(message)));
    // Without this wait a change made right after a subscription could overtake it and reach
    // nobody.
    await this.settled();
  }

  /** Everything sent so far, in either direction, has arrived. */
  async settled(): Promise<void> {
    const pong = once(this.socket, 'message');
    // A websocket keeps its frames in order and the service handles each as it comes, so the
    // messages sent before this ping have been dealt with when its pong leaves.
    this.socket.send('{"action":"ping"}');
    await pong;
  }

  /** What arrived, pongs aside. */
  async read(): Promise<Message[]> {
    await this.settled();
    // splice(0) empties the list as well, so the next read returns just what came after this one.
    return this.messages.splice(0).filter(({ action }) => action !== 'pong');
  }
}

const subscribe = (channel: string, filter: Message): Message => ({ action: 'subscribe', channel, params: { filter } });

async function liveMatch(): Promise<MatchJson> {
  const matches = await browser.json<MatchJson[]>('/sandbox/matches');
  return matches.find(({ state }) => state.is_live) as MatchJson;
}

it('tells what changed to those who subscribed, with the channel every second time', async () => {
  const { match_id: id, sports_groups_ids: groups } = await liveMatch();
  const [offer, statistics] = [await Client.open('offer'), await Client.open('statistics')];
  // The ids run from sport over region to league, so groups[2] is the league, one of the keys
  // under which a match is published.
  await offer.send(subscribe('matches', { sports_group_id: groups[2] }), subscribe('markets', { match_id: id }));
  await statistics.send(subscribe('match-statistics', { match_id: id }));
  await offer.read();

  await browser.control('PATCH', `matches/${id}`, { status: 'suspended' });
  await browser.control('PATCH', `matches/${id}`, { status: 'open' });
  const matches = await offer.read();
  expect(matches).toHaveLength(2);
  // Of two records in a row one carries its channel and the other doesn't. sort() puts undefined
  // last, so the check holds whichever came first.
  expect(matches.map(({ channel }) => channel).sort()).toEqual([`matches_${groups[2]}`, undefined]);
  expect(matches[0]).toMatchObject({
    match_id: id,
    state: { status: 'suspended' },
    sports_groups: groups.map((sports_group_id) => ({ sports_group_id })),
  });

  await browser.control('PATCH', `markets/${id}001`, { status: 'suspended' });
  await browser.control('PATCH', `matches/${id}`, { score: { home: 2, away: 1 } });
  // toMatchObject compares the length of arrays too: the new score brought no second message here,
  // although this client follows the league of the match. It went to the statistics socket alone.
  expect(await offer.read()).toMatchObject([{ market_id: `${id}001`, state: { status: 'suspended' } }]);
  expect(await statistics.read()).toMatchObject([{ match_id: id, total_score: { home: 2, away: 1 } }]);

  // The filter must be the same as in the subscription, because the key made from it is what gets
  // removed. The subscription to matches stays, yet the market's change brings nothing through it.
  await offer.send({ ...subscribe('markets', { match_id: id }), action: 'unsubscribe' });
  await browser.control('PATCH', `markets/${id}001`, { status: 'open' });
  expect(await offer.read()).toEqual([]);
});

it('tells the first generation of a moved line with its names, in the list and for the match', async () => {
  const [match] = (await browser.json<(MatchJson & { markets: MarketJson[] })[]>('/sandbox/matches')).filter(
    ({ state }) => state.is_live,
  ) as [MatchJson & { markets: MarketJson[] }];
  // The market needs a line to move, and a primary column because publishClassicOffer sends the
  // match along only for such markets.
  const market = match.markets.find(({ line, primary_column: column }) => line !== null && column) as MarketJson;
  const classic = await Client.open('classic');
  await classic.send(
    subscribe('matches', { _sports_group: match.sports_groups_ids[2] }),
    subscribe('markets', { _sport_event: marketNumber(match.match_id) }),
  );
  await browser.control('PATCH', `markets/${market.market_id}`, { line: 17.5 });

  const moved = {
    id: marketNumber(market.market_id),
    line: 17.5,
    selections: expect.arrayContaining([expect.objectContaining({ name: expect.stringContaining('17.5') })]),
  };
  // The match comes before the market, since publishClassicOffer sends all matches of a batch
  // first.
  expect(await classic.read()).toEqual([
    expect.objectContaining({ primaryMarkets: expect.arrayContaining([expect.objectContaining(moved)]) }),
    expect.objectContaining(moved),
  ]);
});

it('says nothing of a silent change, and nothing at all on a mute connection', async () => {
  const { match_id: id } = await liveMatch();
  const [first, second] = [await Client.open('offer'), await Client.open('offer')];
  await first.send(subscribe('markets', { match_id: id }));
  await second.send(subscribe('markets', { match_id: id }));
  await browser.control('PATCH', `markets/${id}001`, { status: 'suspended', silent: true });
  expect([...(await first.read()), ...(await second.read())]).toEqual([]);

  // Without an address this concerns both connections that are open now; the third is opened
  // afterwards and hears the next change.
  await browser.control('POST', 'sockets/drop', { mute: true });
  const third = await Client.open('offer');
  await third.send(subscribe('markets', { match_id: id }));
  await browser.control('PATCH', `markets/${id}001`, { status: 'open' });
  expect(await third.read()).toHaveLength(1);
  // The messages are looked at directly, because read() would wait forever for a pong from a mute
  // connection. That the third client has its message shows that the change was published.
  expect([first.messages, first.isOpen, second.messages, second.isOpen]).toEqual([[], true, [], true]);
});

it('tells the parent of a group how many coming matches are left', async () => {
  const coming = (await browser.json<MatchJson[]>('/sandbox/matches')).find(({ state }) => state.is_pre) as MatchJson;
  const [sport = 0, region = 0, league = 0] = coming.sports_groups_ids;
  const offer = await Client.open('offer');
  await offer.send(subscribe('sports-groups', { parent_id: null }), subscribe('sports-groups', { parent_id: region }));
  await browser.control('PATCH', `matches/${coming.match_id}`, { status: 'closed' });

  // The region between them has changed too, but its parent is the sport, whose channel nobody
  // subscribed to here.
  expect(await offer.read()).toEqual([
    expect.objectContaining({ channel: 'sports-groups_null', sports_group_id: sport }),
    expect.objectContaining({ channel: `sports-groups_${region}`, sports_group_id: league }),
  ]);
});

it('refuses channels that are not there, filters of the wrong type and sessions of nobody', async () => {
  const offer = await Client.open('offer');
  // In turn: an unknown channel, a text where a number belongs, a malformed match id, a channel of
  // another socket, and a well-formed key whose session doesn't exist. The last one passes
  // channelKey and fails only in isOfSomebody.
  const wrong = [
    subscribe('weather', { city: 'Lisboa' }),
    subscribe('matches', { sports_group_id: '1' }),
    subscribe('markets', { match_id: '7001' }),
    subscribe('match-statistics', { match_id: 'bc:7001' }),
    subscribe('user', { session_id: 'guessed' }),
  ];
  await offer.send(...wrong);

  // Refused messages are kept as the raw text that arrived, hence the comparison with the same
  // JSON.
  const [connection] = await browser.json<Message[]>('/sandbox/sockets');
  expect(connection).toMatchObject({ subscriptions: [], refused: wrong.map((message) => JSON.stringify(message)) });
});

it('carries bursts of odds, texts of any kind, and news for a signed-in user', async () => {
  const { match_id: id } = await liveMatch();
  const offer = await Client.open('offer');
  await offer.send(subscribe('markets', { match_id: id }));
  await offer.read();

  expect(await (await browser.control('POST', 'burst', { perSecond: 240, seconds: 0.5 })).json()).toEqual({
    changes: 120,
  });
  // 240 a second for half a second make 120 changes, of which a quarter concern the match that
  // this client follows.
  expect(await offer.read()).toHaveLength(30);

  await browser.control('POST', 'sockets/send', { address: '/op/sockets/offer', text: '{"market_id":null}' });
  expect(await offer.read()).toEqual([{ market_id: null }]);

  await browser.control('POST', 'session');
  // The key contains the session, so the test has to ask for the real one before it can subscribe.
  const { session } = await browser.json('/op/user/user/info/');
  const classic = await Client.open('classic');
  await classic.send(subscribe('user', { session_id: session }));
  const event = { type: 'early_cashout', data: { betslipId: 1, active: true, value: 12 } };
  await browser.control('POST', 'user-events', event);
  expect(await classic.read()).toEqual([{ ...event, channel: `user_${String(session)}` }]);
});
