/*
 * Tests the betslip routes over HTTP against a sandbox that is started anew for each test, with a
 * fixed seed and clock. The setup gives the first selections of five live matches known odds, and
 * the numbers expected below follow from these. Small builders make an order out of bets and
 * items, place sends it, and the control calls change matches, accounts, settings or time in
 * between. The bookings of the purse show whether money moved.
 */
import type { MarketJson, MatchJson, SelectionJson } from '@modules/shared/models/offer-json';
import type { MyBet } from '@modules/shared/models/my-bet';
import { Sandbox, startSandbox } from '../start-sandbox';
import { API_HEADERS, Browser } from '../testing/browser';
import type { Booking } from '../user/purse';
import { selectionNumber } from '../world';

type WholeMatch = MatchJson & { markets: MarketJson[] };

const g1 = '/op/classic/_api/v1/betslip/';
const g2 = '/op/betslips/';
let sandbox: Sandbox;
let player: Browser;
let matches: WholeMatch[];
/** The first selection of five matches, at odds of 2, 3, 1.5, 1.4 and 1.2. */
let selections: string[];

beforeEach(async () => {
  // Refusals write a warning, and many tests provoke them, so the console is kept quiet.
  vi.spyOn(console, 'warn').mockReturnValue();
  // Port 0 lets the system choose a free one. The two markets of a match give tests a sibling
  // selection that conflicts with the first.
  sandbox = await startSandbox({ port: 0, seed: 1, now: Date.UTC(2027, 2, 6, 18, 7), live: 5, markets: 2 });
  player = new Browser(sandbox.address, API_HEADERS);
  await player.control('POST', 'session');
  matches = (await player.json<WholeMatch[]>('/sandbox/matches')).filter(({ state }) => state.is_live);
  selections = matches.map((_, index) => selectionOf(index).selection_id);
  // The odds are set one after the other, and the tests rely on their place in the list: index 0
  // is 2, index 4 is 1.2.
  for (const [index, decimal] of [2, 3, 1.5, 1.4, 1.2].entries()) {
    await player.control('PATCH', `selections/${selections[index]}`, { decimal });
  }
});
afterEach(() => sandbox.stop());

const selectionOf = (match: number, market = 0): SelectionJson =>
  matches[match]?.markets[market]?.selections?.[0] as SelectionJson;

describe('validation', () => {
  const validate = async (type: string, body: object, mode = 'real'): Promise<unknown> =>
    (
      await player.ask(`${g2}validate/${type}/?bet_mode=${mode}`, { method: 'POST', body: JSON.stringify(body) })
    ).json();

  // The first selection and its sibling belong to one match, so they conflict, while the second is
  // missing from the offer. Singles get a limit for each selection that is left, a combination
  // gets one for the whole betslip.
  it('tells limits, lost selections and conflicts by the type of the betslip', async () => {
    const [first = '', second = ''] = selections;
    const sibling = selectionOf(0, 1).selection_id;
    const none = { rateBoost: false, lowerTax: false };
    const conflicts = [{ conflictedSelection: first }, { conflictedSelection: sibling }];
    await player.control('PATCH', `selections/${second}`, { missing: true });

    expect(await validate('single', { selections: [first, sibling, second] })).toEqual({
      limits: { [first]: 500, [sibling]: 500 },
      missedSelections: [second],
      conflicts,
      availableBonuses: none,
    });
    expect(await validate('combi', { selections: [first, sibling, second] })).toEqual({
      limit: 500,
      missedSelections: [second],
      conflicts,
      availableBonuses: none,
    });
  });

  // Two selections get no boost, three get 1.05 and four get 1.07. The fifth has odds of 1.2 and
  // leaves the boost at 1.07, so it doesn't count towards a higher one.
  it.each([
    [2, undefined],
    [3, 1.05],
    [4, 1.07],
    [5, 1.07],
  ])('boosts %i selections, of which the last has short odds, by %s', async (count, value) => {
    expect(await validate('combi', { selections: selections.slice(0, count) })).toMatchObject({
      availableBonuses: { rateBoost: value !== undefined },
      ...(value && { rateBoost: { value } }),
    });
  });

  it('tells each combination of a system, with the bankers in all of them, in both generations', async () => {
    const [a = '', b = '', c = ''] = selections;
    // Variants 2 and 3 ask for the pairs and the triple. The banker b must be in each, so the pair
    // of a and c drops out and three combinations remain.
    const body = { selections: [a, b, c], bankers: [b], variants: [2, 3] };
    const expected = [[a, b], [b, c], [a, b, c]]; // prettier-ignore
    expect(await validate('system', body)).toEqual(
      expected.map((ids) => ({ selections: ids, limit: 100, conflicts: [] })),
    );
    const query = `selections=${body.selections.map(selectionNumber).join()}&variants=2,3&bankers=${selectionNumber(b)}`;
    expect(await player.json(`${g1}validate/system/?${query}&bet_mode=real`)).toEqual(
      expected.map((ids) => ({ selections: ids.map(selectionNumber), limit: 100, conflicts: [] })),
    );
    // The same parts are refused when bet_mode comes first, since the first generation checks
    // their order.
    expect((await player.ask(`${g1}validate/system/?bet_mode=real&${query}`)).status).toBe(400);
  });

  // A fixed stake becomes the limit of its selection. Such a selection can't stand beside other
  // singles, and two of them can't be combined. The last question repeats the first, but comes
  // after the bet is placed and is therefore refused.
  it('allows one bet on a market with a fixed stake', async () => {
    const [first = '', second = '', third = ''] = selections;
    await player.control('PATCH', `markets/${matches[0]?.markets[0]?.market_id}`, { fixed_stake: 20 });
    await player.control('PATCH', `markets/${matches[1]?.markets[0]?.market_id}`, { fixed_stake: 20 });
    const fault = (text: string) => ({ Error: { Details: expect.stringContaining(text) as string } });

    expect(await validate('single', { selections: [first] })).toMatchObject({ limits: { [first]: 20 } });
    expect(await validate('single', { selections: [first, third] })).toEqual(fault('multisingle'));
    expect(await validate('combi', { selections: [first, second] })).toEqual(fault('too many'));
    expect((await place(single(first, 20))).status).toBe(200);
    expect(await validate('single', { selections: [first] })).toEqual(fault('already placed'));
  });
});

interface Item {
  readonly id: string;
  readonly decimal?: number;
}

/**
 * Builds a bet as betFaultOf wants it: a lone item carries the whole stake, items of a combination
 * carry 0. A plain string gets its odds by its index in selections, so a selection from elsewhere,
 * such as a sibling, must bring its own decimal.
 */
const bet = (stake: number, ...items: (string | Item)[]) => ({
  total_stake: stake,
  type: items.length > 1 ? 'combi' : 'single',
  bet_items: items
    .map((item) => (typeof item === 'string' ? { id: item } : item))
    .map(({ id, decimal }) => ({
      hash: id,
      is_banker: false,
      rate: { decimal: decimal ?? [2, 3, 1.5, 1.4, 1.2][selections.indexOf(id)] },
      stake: items.length > 1 ? 0 : stake,
    })),
});
/**
 * The extra fields are spread last, so they can replace the defaults, such as bet_mode or tax.
 */
const request = (type: string, bets: object[], more: object = {}) => ({
  bet_mode: 'real',
  type,
  rate_type: 'decimal',
  tax: 0,
  bets,
  ...more,
});
const single = (item: string | Item, stake: number) => request('single', [bet(stake, item)]);
const place = async (order: object, address = g2) => {
  const response = await player.ask(address, { method: 'POST', body: JSON.stringify(order) });
  return { status: response.status, answer: (await response.json()) as MyBet & { code?: unknown } };
};
/**
 * The newest booking comes first.
 */
const bookings = (): Promise<Booking[]> => player.json('/sandbox/accounts/marina/bookings');

describe('placing', () => {
  // The combination has odds of 2 × 3 × 1.5 = 9, boosted by 1.05 to 9.45, and the tax of 0.1
  // leaves 9 of the stake of 10, so it can win 85.05. The system can win 6 + 3 + 4.5 + 22.5 = 36,
  // and at least 3 by its weakest bet. The singles can win 10 and 22.5. From 250 the purse falls
  // to 240, 234.5 and 222.
  it('gives the ticket its own stake, odds and winnings, and takes the stake from the purse', async () => {
    const [a = '', b = '', c = ''] = selections;
    const boosted = { bet_mode: 'rate_boost', tax: 0.1 };
    const combination = await place(request('combi', [bet(10, a, b, c)], boosted));
    const system = await place(request('system', [bet(1, a, b), bet(1, a, c), bet(1, b, c), bet(2.5, a, b, c)]));
    const singles = await place(request('single', [bet(5, a), bet(7.5, b)]));

    expect(combination).toMatchObject({
      status: 200,
      answer: {
        type: 'combi',
        totalStake: { gross: 10, net: 9, tax: 1 },
        totalRate: { decimal: 9.45 },
        possibleWinnings: { max: 85.05 },
        bonusInfo: { rateBoost: { value: 1.05 } },
      },
    });
    expect(system.answer).toMatchObject({
      totalStake: { gross: 5.5 },
      possibleWinnings: { min: 3, max: 36 },
      bets: [{ stake: { gross: 1 } }, {}, {}, { stake: { gross: 2.5 } }],
    });
    expect(singles.answer).toMatchObject({ totalStake: { gross: 12.5 }, possibleWinnings: { min: 10, max: 32.5 } });
    expect((await bookings()).map(({ kind, amount, balance }) => [kind, amount, balance])).toEqual([
      ['stake', 12.5, 222],
      ['stake', 5.5, 234.5],
      ['stake', 10, 240],
    ]);
    const { data } = await player.json<{ data: MyBet[] }>(`${g2}paginated/?limit=3`);
    expect(data.map(({ uuid }) => uuid)).toEqual([singles, system, combination].map(({ answer }) => answer.uuid));
  });

  it('pays a win once, when the last match is over, without the tax on high winnings', async () => {
    // The tax must be set before the bet, because the ticket takes the payout tax from the
    // settings when it is placed.
    await player.control('PATCH', 'settings', { tax: { payout: { threshold: 100, value: 0.2 } } });
    await player.control('PATCH', `matches/${matches[0]?.match_id}`, { score: { home: 3, away: 0 } });
    await player.control('PATCH', `matches/${matches[1]?.match_id}`, { score: { home: 3, away: 0 } });
    const [a = '', b = ''] = selections;
    const { answer } = await place(request('combi', [bet(50, a, b)]));
    // The stake of 50 at odds of 6 gives 300. That is over the threshold of 100, and the tax of
    // 0.2 applies to the whole 300, not to the part above: 60 goes off and 240 is left.
    expect(answer.possibleWinnings.max).toBe(240);

    // With one of two matches closed, the stake is still the sole booking. Once the second is
    // closed and a minute has passed, the win takes the purse from 200 to 440.
    await player.control('PATCH', `matches/${matches[0]?.match_id}`, { status: 'closed' });
    expect(await bookings()).toHaveLength(1);
    await player.control('PATCH', `matches/${matches[1]?.match_id}`, { status: 'closed' });
    await player.control('POST', 'time', { seconds: 60 });
    expect(await bookings()).toMatchObject([{ kind: 'win', amount: 240, balance: 440 }, { kind: 'stake' }]);
    expect(await player.json(`${g2}details/${answer.uuid}`)).toMatchObject({
      payout: { gross: 300, net: 240, tax: 60 },
    });
  });

  // Earlier stakes use up the limits, so the order of the four matters. A loss of 30 is left at
  // first: 30.5 is too much, 25 fits and leaves 5, 20 is too much again, and 3 fits. By then 28 is
  // wagered, so a wager limit of 30 leaves the 2.00 that the last answer names.
  it("keeps to the player's own limits", async () => {
    const [a = ''] = selections;
    const limits = [
      { type: 'lost', period: 'D', value: 50, used: 20 },
      { type: 'wager', period: 'D', value: 40 },
    ];
    await player.control('PUT', 'accounts/marina', { limits: { limits } });
    const codes = [];
    for (const stake of [30.5, 25, 20, 3]) {
      codes.push((await place(single(a, stake))).answer.code ?? 'placed');
    }
    expect(codes).toEqual(['LossLimitReached', 'placed', 'LossLimitReached', 'placed']);
    await player.control('PUT', 'accounts/marina', {
      limits: { isPlain: true, limits: [{ ...limits[1], value: 30 }] },
    });
    expect(await place(single(a, 2.5))).toMatchObject({
      status: 400,
      answer: { title: 'Limite de apostas', detail: expect.stringContaining('2.00 BRL') as string },
    });
  });

  it('takes the stake of a bonus from the bonus, by its rules, and pays its win in real money', async () => {
    const expiry = '2030-01-01T00:00:00Z';
    const give = (balance: object) => player.control('PUT', 'accounts/marina', { balance });
    await player.control('PATCH', `matches/${matches[0]?.match_id}`, { score: { home: 3, away: 0 } });
    const [a = '', b = '', c = '', d = '', e = ''] = selections;
    const order = (type: string, bet_mode: string, stake: number, ...items: string[]) =>
      place(request(type, [bet(stake, ...items)], { bet_mode }));

    // These orders fail for different reasons: no bonus yet, a stake above the 30 it holds,
    // combinations that don't meet its restrictions, and the multiplier mode for a bonus without a
    // multiplier.
    const refused = { status: 400, answer: { code: 'BonusRestrictions' } };
    expect(await order('single', 'bonus_money', 5, a)).toMatchObject(refused);
    await give({ bonus_balance: '30.00', bonus_expire: expiry });
    expect(await order('single', 'bonus_money', 30.5, a)).toMatchObject(refused);
    expect(await order('combi', 'bonus_money', 5, a, b)).toMatchObject(refused);
    expect(await order('combi', 'bonus_money', 5, a, b, e)).toMatchObject(refused);
    expect(await order('single', 'with_multiplier', 5, a)).toMatchObject(refused);
    expect((await order('single', 'bonus_money', 10, a)).answer.bonusInfo).toMatchObject({ bonusWinMultiplier: 1 });

    // From here the bonus has a multiplier. Four selections at 2 × 3 × 1.5 × 1.4 = 12.6 turn a
    // stake of 5 into 63, which the factor doubles to 126.
    await give({ bonus_multiplier: 2 });
    expect(await order('combi', 'with_multiplier', 5, a, b, c)).toMatchObject(refused);
    expect((await order('combi', 'with_multiplier', 5, a, b, c, d)).answer.possibleWinnings.max).toBe(126);
    await player.control('PATCH', `matches/${matches[0]?.match_id}`, { status: 'closed' });
    await player.control('POST', 'time', { seconds: 60 });
    // The stakes of 10 and 5 take the bonus from 30 to 20 and 15. The single wins 10 × 2 = 20,
    // which raises the real balance from 250 to 270. The combination is still open, as its other
    // matches aren't closed.
    expect((await bookings()).map(({ kind, money, balance }) => [kind, money, balance])).toEqual([
      ['win', 'real', 270],
      ['stake', 'bonus', 15],
      ['stake', 'bonus', 20],
    ]);
  });

  // The number is what the client believes the odds to be, while they are really 2. So 1.9 means
  // they rose and 2.1 that they fell. A bet that is taken gets the odds of 2, not those it was
  // sent with.
  it.each<[string, 'none' | 'accept_higher' | 'accept_any', number, number]>([
    ['a rise', 'none', 1.9, 400],
    ['a rise', 'accept_higher', 1.9, 200],
    ['a fall', 'accept_higher', 2.1, 400],
    ['a fall', 'accept_any', 2.1, 200],
  ])('after %s with "%s", from odds of %d, answers %i', async (_, oddsBetslipBehavior, decimal, status) => {
    await player.ask('/op/system/clients/me/', { method: 'PUT', body: JSON.stringify({ oddsBetslipBehavior }) });
    const { answer, ...response } = await place(single({ id: selections[0] ?? '', decimal }, 5));

    expect(response.status).toBe(status);
    expect(answer).toMatchObject(
      status === 200
        ? { bets: [{ totalRate: { decimal: 2 } }] }
        : { code: 5001, selections: [{ id: selections[0], isSuspended: false, rate: { decimal: 2 } }] },
    );
  });

  it('refuses by the first rule that applies, and books nothing', async () => {
    const [a = '', b = '', c = ''] = selections;
    const sibling = { id: selectionOf(0, 1).selection_id, decimal: selectionOf(0, 1).rate?.decimal };
    await player.control('PATCH', `selections/${c}`, { status: 'suspended', silent: true });
    // Most of the coded cases break a later rule too, which shows the order: suspended comes
    // before changed odds, these before the stake limits, and a conflict before missing funds, as
    // 400 is more than the 250 in the purse. The system fails since 100.5 is over its limit of
    // 100. Faults of form are answered without a code.
    const cases: [unknown, object][] = [
      [5006, single({ id: c, decimal: 9 }, 1000)],
      [5001, single({ id: a, decimal: 9 }, 1000)],
      [5013, single(a, 0.5)],
      [5013, request('system', [bet(100.5, a, b)])],
      ['Conflict', request('combi', [bet(400, a, sibling)])],
      ['InsufficientFunds', single(a, 250.01)],
      // Of the wrong form.
      [undefined, single(a, 10.001)],
      [undefined, request('combi', [{ ...bet(10, a, b), type: 'single' }])],
      [undefined, request('single', [{ ...bet(10, a), total_stake: 20 }])],
      [undefined, { ...single(a, 10), currency: 'BRL' }],
      [undefined, { ...single(a, 10), bets: [] }],
      [undefined, request('combi', [bet(10, a, a)])],
    ];
    for (const [code, order] of cases) {
      const { status, answer } = await place(order);
      expect([status, answer.code]).toEqual([400, code]);
    }
    expect(await bookings()).toEqual([]);
    // Without a session the order is refused before anything in it is read.
    await player.control('DELETE', 'session');
    expect((await place(single(a, 10))).status).toBe(403);
  });

  // The first generation names a selection by its number in id and wants the currency, while the
  // second uses a hash and no currency. A stake of 300 exceeds the 250 in the purse and gets this
  // generation's own code, 101. An order in the newer form fails by its form, so it has no code.
  it('takes the form of the first generation there', async () => {
    const { bets, ...order } = single(selections[0] ?? '', 10);
    const classic = (stake: number) => ({
      ...order,
      currency: 'BRL',
      bets: [
        {
          type: 'single',
          total_stake: stake,
          bet_items: [{ id: selectionNumber(selections[0] ?? ''), is_banker: false, rate: { decimal: 2 }, stake }],
        },
      ],
    });
    expect((await place(classic(10), g1)).answer.bets[0]?.betItems[0]?.selection.id).toBe(
      selectionNumber(selections[0] ?? ''),
    );
    expect((await place(classic(300), g1)).answer.code).toBe(101);
    expect((await place({ ...order, bets }, g1)).answer.code).toBeUndefined();
  });
});
