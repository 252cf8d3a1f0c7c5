/*
 * Starts a complete sandbox for each test and talks to it as a browser would, over HTTP and a
 * WebSocket. The seed and the clock are fixed, so the same first bets are there each time, and a
 * test may close matches or change odds without touching the next one. The small helpers ask the
 * second generation's routes; the last test asks the first generation's list directly.
 */
import type { MyBet } from '@modules/shared/models/my-bet';
import { WebSocket } from 'ws';
import { once } from 'node:events';
import { Sandbox, startSandbox } from '../start-sandbox';
import type { Booking } from '../user/purse';
import { API_HEADERS, Browser } from '../testing/browser';

let sandbox: Sandbox;
let player: Browser;

beforeEach(async () => {
  // Port 0 lets the system choose a free port, which is why the browser takes its address from the
  // started sandbox.
  sandbox = await startSandbox({ port: 0, seed: 1, now: Date.UTC(2027, 2, 6, 18, 7) });
  player = new Browser(sandbox.address, API_HEADERS);
  // The player needs a session before asking for bets; a browser without one gets a 403 from the
  // list, as a test below shows.
  await player.control('POST', 'session');
});
afterEach(() => sandbox.stop());

interface Page {
  data: MyBet[];
  pages_count: number;
}

const list = (query = ''): Promise<Page> => player.json(`/op/betslips/paginated/?limit=50${query}`);
const details = (uuid: string, browser = player): Promise<MyBet> => browser.json(`/op/betslips/details/${uuid}`);
const bookings = (): Promise<Booking[]> => player.json('/sandbox/accounts/marina/bookings');
const cashOut = (uuid: string, order: object): Promise<Response> =>
  player.ask(`/op/betslips/cashout/${uuid}`, { method: 'POST', body: JSON.stringify(order) });

describe("the players' bets", () => {
  it('are found by page, status and time, and sorted as wanted', async () => {
    const { data: bets } = await list();
    const labels = (found: Page) => [...new Set(found.data.map(({ status }) => status.label))].sort();

    expect(bets).toHaveLength(12);
    // Pages count from zero: page 2 with a limit of 5 starts at index 10 and holds the last two of
    // the twelve bets.
    expect((await player.json<Page>('/op/betslips/paginated/?limit=5&page=2')).data).toEqual(bets.slice(10));
    // "closed" is no label of a bet but stands for whatever is not open, here both lost and won.
    expect([await list('&status=open'), await list('&status=closed')].map(labels)).toEqual([['open'], ['lost', 'won']]);
    // The lower bound is inclusive and the list begins with the latest, so the fourth bet's time
    // keeps indexes 0 to 3.
    expect((await list(`&date_from=${bets[3]?.created}`)).data).toEqual(bets.slice(0, 4));
    const stakes = (await list('&sort=-stake_total')).data.map(({ totalStake }) => totalStake.gross);
    expect(stakes).toEqual(stakes.toSorted((a, b) => b - a));
    expect((await list('&early_cashout=1')).data).toHaveLength(
      (await player.json<{ count: number }>('/op/betslips/cashout/early/info')).count,
    );
  });

  it('come in a list that grows, whatever is placed meanwhile', async () => {
    interface KeyedPage {
      data: MyBet[];
      next_key: number | null;
    }
    const ids: number[] = [];
    let key: number | null | undefined;
    // The first request has no key. Six of the player's bets are open, so the first page gives
    // five and the sixth one's id as key, and the second gives one and null, which ends the loop.
    do {
      const page: KeyedPage = await player.json(`/op/betslips/?limit=5&status=open${key ? `&id_to=${key}` : ''}`);
      ids.push(...page.data.map(({ id }) => id));
      key = page.next_key;
    } while (key);
    const { data: open } = await list('&status=open');
    expect(ids).toEqual(open.map(({ id }) => id));
    expect(await player.json('/op/betslips/count/')).toEqual({
      ecAllowed: open.filter(({ active }) => active).length,
      open: open.length,
    });
  });

  it('are settled when their matches are over', async () => {
    const [bet] = (await list('&status=open')).data.filter(({ type }) => type === 'single');
    const { uuid = '', bets = [] } = bet ?? {};
    await player.control('PATCH', `matches/${bets[0]?.betItems[0]?.match.id}`, { status: 'closed' });
    const settled = await details(uuid);

    // The outcome depends on the world, so any of the three is right; what follows is checked
    // against whichever came.
    expect(['won', 'lost', 'return']).toContain(settled.status.label);
    expect(settled.payout.gross > 0).toBe(settled.status.label !== 'lost');
    expect(settled.active).toBe(false);
    const win = { kind: 'win', amount: settled.payout.gross };
    // A lost bet must leave no booking at all, not one of zero.
    expect(await bookings()).toEqual(win.amount > 0 ? [expect.objectContaining(win)] : []);
  });

  it('can be cashed out for what is offered, once, and only by their player', async () => {
    const offered = (await list('&early_cashout=1')).data[0] as MyBet;
    const order = { cashout_type: 'currentSession', early_amount: offered.earlyAmount };
    const stranger = new Browser(sandbox.address, API_HEADERS);

    expect(await details(offered.uuid, stranger)).toMatchObject({ id: offered.id, active: false, earlyAmount: 0 });
    // A refused order must leave the ticket as it was, or the correct order that follows would
    // fail.
    expect((await cashOut(offered.uuid, { ...order, early_amount: 1 })).status).toBe(400);
    expect(await (await cashOut(offered.uuid, order)).json()).toMatchObject({
      status: { label: 'early cashout' },
      payout: { gross: offered.earlyAmount },
    });
    expect((await cashOut(offered.uuid, order)).status).toBe(400);
    expect((await stranger.ask('/op/betslips/paginated/')).status).toBe(403);
    // Compared in whole cents, since sums of decimals may differ in their last digits. The 250 is
    // the balance before the booking.
    const cents = Math.round(100 * (250 + (offered.earlyAmount ?? 0)));
    expect((await bookings()).map(({ kind, balance }) => [kind, Math.round(100 * balance)])).toEqual([
      ['cash-out', cents],
    ]);
    // What was cashed out wins nothing more.
    for (const { betItems } of offered.bets) {
      await player.control('PATCH', `matches/${betItems[0]?.match.id}`, { status: 'closed' });
    }
    expect((await details(offered.uuid)).payout.gross).toBe(offered.earlyAmount);
    expect(await bookings()).toHaveLength(1);
  });

  it('tell their player when an early cash-out pays more or less', async () => {
    const offered = (await list('&early_cashout=1')).data.find(({ type }) => type === 'single') as MyBet;
    const { session } = await player.json('/op/user/user/info/');
    const socket = new WebSocket(`${sandbox.address.replace('http', 'ws')}/op/sockets/classic`);
    await once(socket, 'open');
    socket.send(JSON.stringify({ action: 'subscribe', channel: 'user', params: { filter: { session_id: session } } }));
    // Frames on one socket keep their order, so the ping arrives after the subscription. The test
    // waits for a message before it changes odds, which could otherwise happen before anyone is
    // subscribed.
    socket.send('{"action":"ping"}');
    await once(socket, 'message');

    // The listener has to be there before the odds change, or the message could pass unheard.
    const message = once(socket, 'message');
    // Lower odds now make the bet worth more. A stake of 20 placed at 2.00 gives 0.95 * 20 * 2 / 2
    // = 19.00 while the odds stand, and 37.62 once they are 1.01.
    await player.control('PATCH', `selections/${offered.bets[0]?.betItems[0]?.selection.id}`, { decimal: 1.01 });
    const [frame] = await message;
    const { data, type } = JSON.parse(String(frame));
    expect(type).toBe('early_cashout');
    expect(data).toEqual({ betslipId: offered.id, active: true, value: (await details(offered.uuid)).earlyAmount });
    expect(data.value).toBeGreaterThan(offered.earlyAmount ?? 0);

    const paid = once(socket, 'message');
    await cashOut(offered.uuid, { cashout_type: 'currentSession', early_amount: data.value });
    expect(JSON.parse(String((await paid)[0])).data).toEqual({ betslipId: offered.id, active: false, value: 0 });
  });

  it('have numbers in the first generation, and come by ranges', async () => {
    const ask = (range: string) => player.ask('/op/classic/_api/v1/betslip/', { headers: { range } });
    const answer = await ask('=10-14');
    const bets = (await answer.json()) as MyBet[];

    // Of indexes 10 to 14 only 10 and 11 exist, yet the header repeats the range that was asked
    // for, followed by the total.
    expect([bets.length, answer.headers.get('content-range')]).toEqual([2, 'items 10-14/12']);
    expect(bets[0]?.bets[0]?.betItems[0]?.match.id).toEqual(expect.any(Number));
    expect((await ask('items=0-4')).status).toBe(400);
  });
});
