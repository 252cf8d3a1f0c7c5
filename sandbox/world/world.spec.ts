/*
 * Tests the simulated betting offer through its public functions: how a seed makes it, how it
 * moves with time, what the controls change, and which numbers, results and recommendations it
 * gives. Each test makes a world of its own from a fixed seed and the fixed `now`, so that a
 * failure repeats. Time is moved by `advance`, which takes seconds and returns the records that
 * changed. Where the content is random, the tests check ranges and rules instead of exact records.
 */
import {
  addLiveMatch,
  advance,
  createWorld,
  findSelection,
  finishedMatches,
  groupIdOf,
  groupNumber,
  recommendations,
  selectionIdOf,
  selectionNumber,
  setMarket,
  setMatch,
  setSelection,
} from '.';
import { FinishedMatch, Outcome, World, WorldChanges, WorldMatch } from './world';

const now = Date.parse('2027-03-06T18:07:00Z');

const matchesOf = (world: World): WorldMatch[] => [...world.matches.values()];
/**
 * A match that has just closed is still in `world.matches`, so its status is checked too.
 */
const liveOf = (world: World): WorldMatch[] =>
  matchesOf(world).filter(({ match }) => match.state.is_live && match.state.status !== 'closed');
const comingOf = (world: World): WorldMatch[] => matchesOf(world).filter(({ match }) => match.state.is_pre);
/**
 * The markets are spread into an array because `JSON.stringify` writes a Map as `{}`, which would
 * hide every difference in them.
 */
const snapshot = (world: World): string =>
  JSON.stringify(matchesOf(world).map(({ match, statistics, markets }) => [match, statistics, [...markets.values()]]));

describe('a world', () => {
  it('repeats with its seed', () => {
    // The two worlds with seed 7 have to agree after 90 seconds as well as at the start; the one
    // with seed 8 shows that the seed matters at all.
    const [first, second, other] = [7, 7, 8].map((seed) => {
      const world = createWorld(seed, now);
      advance(world, 90);
      return snapshot(world);
    });
    expect(second).toBe(first);
    expect(other).not.toBe(first);
  });

  it('offers what lists have to cope with', () => {
    const world = createWorld(1, now);
    const markets = matchesOf(world).flatMap((match) => [...match.markets.values()]);
    const selections = markets.flatMap((market) => market.selections ?? []);
    const columnsUsed = new Set(markets.map((market) => market.primary_column));
    const captions = world.columns.map(({ columns }) => Object.values(columns ?? {}).join('|'));

    expect(liveOf(world)).toHaveLength(40);
    expect(Math.abs(comingOf(world).length - 400)).toBeLessThan(40);
    expect(new Set(matchesOf(world).map(({ match }) => match.match_id.split(':')[0]))).toEqual(
      new Set(['bc', 'bg', 'm']),
    );
    for (const { match, markets: own } of matchesOf(world)) {
      // Matches of this one team carry the very long market lists, 300 to 310; the others stay
      // between 3 and 41.
      const isGreat = [...(match.home ?? []), ...(match.away ?? [])].includes('Estrela do Cerrado');
      expect(own.size).toBeGreaterThanOrEqual(isGreat ? 300 : 3);
      expect(own.size).toBeLessThanOrEqual(isGreat ? 310 : 41);
    }
    // A column that no market uses is accepted only if its sport has no coming matches.
    for (const { primary_column_id: id, sports_group_id: sport } of world.columns) {
      expect(columnsUsed.has(id) || world.groups.get(sport)?.count?.prematch === 0).toBe(true);
    }
    // An empty caption leaves nothing between the bars: `1||2` has three columns with a blank
    // middle, while `1|2` has two.
    expect(captions).toEqual(expect.arrayContaining(['1|X|2', '1||2', '1|2', '|Mais|Menos']));
    expect(new Set(markets.map(({ state }) => state.status))).toEqual(new Set(['open', 'suspended', 'closed']));
    expect(new Set(selections.map(({ status }) => status))).toEqual(new Set(['open', 'suspended', 'closed']));
    expect(selections.some(({ status, rate }) => status === 'open' && (rate?.decimal ?? 0) > 1000)).toBe(true);
    expect(matchesOf(world).some(({ match }) => match.away?.length === 0)).toBe(true);
    expect(matchesOf(world).some(({ match }) => match.away?.length === 2)).toBe(true);
  });

  it('writes an odd in three forms that agree, and takes a margin from every result market', () => {
    const markets = matchesOf(createWorld(1, now)).flatMap((match) => [...match.markets.values()]);
    const odds = new Set(markets.flatMap(({ selections }) => selections?.map(({ rate }) => rate) ?? []));
    for (const rate of odds) {
      // `1999/2` means 1 + 999.5 = 1000.5. A selection without a rate fails here, since an empty
      // text gives 0 / 0.
      const [gain = 0, stake = 0] = (rate?.fractional ?? '').split('/').map(Number);
      const american = Number(rate?.american);
      expect(1 + gain / stake).toBeCloseTo(rate?.decimal ?? 0, 5);
      // A positive american odd is the gain on a stake of 100, a negative one the stake for a gain
      // of 100: +150 is 2.5 and -200 is 1.5. It is compared to within 0.05, more loosely than the
      // fraction.
      expect(american > 0 ? 1 + american / 100 : 1 - 100 / american).toBeCloseTo(rate?.decimal ?? 0, 1);
    }
    for (const { selections } of markets.filter((market) => market.is_primary && market.state.status === 'open')) {
      // The inverse odds of a fair market add up to 1, and what is above that is the margin: 1.9
      // and 1.9 give about 1.05.
      const sum = (selections ?? []).reduce((all, { rate }) => all + 1 / (rate?.decimal ?? 1), 0);
      expect(sum).toBeGreaterThan(1);
      expect(sum).toBeLessThan(1.2);
    }
  });

  it('tells every change, so that a copy which follows them stays true', () => {
    const world = createWorld(3, now);
    const copy = new Map<string, unknown>();
    // Keeps the latest record of each id, as a client would. The prefixes are needed because a
    // match and its statistics share the same `match_id`.
    const follow = ({ matches, markets, statistics, groups }: WorldChanges): void => {
      matches.forEach((match) => copy.set(match.match_id, match));
      markets.forEach((market) => copy.set(`market ${market.market_id}`, market));
      statistics.forEach((record) => copy.set(`statistics ${record.match_id}`, record));
      groups.forEach((group) => copy.set(`group ${group.sports_group_id}`, group));
    };
    // The copy starts with everything the new world holds; from here on it learns only what
    // `advance` returns.
    follow({
      matches: matchesOf(world).map(({ match }) => match),
      markets: matchesOf(world).flatMap(({ markets }) => [...markets.values()]),
      statistics: matchesOf(world).flatMap(({ statistics }) => statistics ?? []),
      groups: [...world.groups.values()],
    });

    for (let hour = 0; hour < 8; hour++) {
      // Together one hour: short steps as in live use, and one long jump that has to report its
      // changes just as completely.
      for (const seconds of [1, 1, 40, 3558]) {
        follow(advance(world, seconds));
      }
      expect(liveOf(world).length).toBeGreaterThan(25);
      expect(liveOf(world).length).toBeLessThan(90);
    }

    // Compares by identity. A change makes a new record, so one that wasn't reported leaves the
    // old object in the copy. Matches that haven't begun have null statistics and no entry, hence
    // the `?? null`.
    const stale = matchesOf(world).filter(
      ({ match, markets, statistics }) =>
        copy.get(match.match_id) !== match ||
        (copy.get(`statistics ${match.match_id}`) ?? null) !== statistics ||
        [...markets.values()].some((market) => copy.get(`market ${market.market_id}`) !== market),
    );
    expect(stale).toEqual([]);
    for (const group of world.groups.values()) {
      expect(copy.get(`group ${group.sports_group_id}`)).toBe(group);
      // A match lists its discipline, region and league, so it counts in the group at each of
      // these levels.
      const coming = comingOf(world).filter(({ match }) => match.sports_groups_ids.includes(group.sports_group_id));
      expect(group.count?.prematch).toBe(coming.length);
    }
  });

  it('suspends all markets of a match for five seconds after a goal', () => {
    const world = createWorld(1, now);
    // Without a score this is NaN, which is greater than nothing, so such a match is never taken
    // for one that scored.
    const goals = (match?: WorldMatch): number =>
      Number(match?.statistics?.total_score?.home) + Number(match?.statistics?.total_score?.away);
    // These objects are kept while time goes on, so `advance` has to put the new records into the
    // same `WorldMatch`. If it replaced the object, the loop below would see no goal and wouldn't
    // end.
    const football = liveOf(world).filter(({ match }) => match.sports_groups_ids[0] === 1);
    const before = new Map(football.map((match) => [match, goals(match)]));
    let scored: WorldMatch | undefined;
    // Steps of one second find the goal when it is at most a second old. Three seconds later it is
    // still within the five, and after six it is past them.
    while (!scored) {
      advance(world, 1);
      scored = football.find((match) => goals(match) > (before.get(match) ?? 0));
    }
    const open = (): number =>
      [...(scored?.markets.values() ?? [])].filter(({ state }) => state.status === 'open').length;

    expect(open()).toBe(0);
    advance(world, 3);
    expect(open()).toBe(0);
    advance(world, 3);
    expect(open()).toBeGreaterThan(0);
  });

  it('keeps what a control has set, while everything else goes on', () => {
    const world = createWorld(1, now);
    const { match, markets } = liveOf(world)[0] as WorldMatch;
    const [result, other] = [...markets.values()];
    // The second selection of the first market; its odd is set below.
    const selectionId = result?.selections?.[1]?.selection_id ?? '';

    setMatch(world, match.match_id, { score: { home: 4, away: 2 }, period: 2, minute: 70 });
    setSelection(world, selectionId, { decimal: 1000.5 });
    const changes = setMarket(world, other?.market_id ?? '', { status: 'suspended' });
    expect(changes?.markets).toEqual([
      expect.objectContaining({ market_id: other?.market_id, state: { status: 'suspended' } }),
    ]);
    // Long enough for the simulation to overwrite the set values if it didn't leave them alone.
    advance(world, 30);

    const after = world.matches.get(match.match_id);
    expect(after?.statistics).toMatchObject({
      total_score: { home: 4, away: 2 },
      current_period: 2,
      current_minute: 70,
    });
    // 1000.5 less the stake is a gain of 999.5, which is 1999/2 as a fraction and 99950 on a stake
    // of 100.
    expect(after?.markets.get(result?.market_id ?? '')?.selections?.[1]?.rate).toEqual({
      decimal: 1000.5,
      fractional: '1999/2',
      american: '+99950',
    });
    expect(after?.markets.get(other?.market_id ?? '')?.state.status).toBe('suspended');

    expect(setMatch(world, match.match_id, { status: 'closed' })?.matches[0]?.state).toMatchObject({
      status: 'closed',
      markets_count: 0,
    });
    expect(addLiveMatch(world, 4).matches[0]).toMatchObject({
      state: { is_live: true },
      sports_groups_ids: [4, 5101, expect.any(Number)],
    });
    // An id that this world doesn't have gives null instead of an error or an empty set of
    // changes.
    expect([
      setMatch(world, 'bc:1', {}),
      setMarket(world, 'bc:1001', { status: 'open' }),
      setSelection(world, '1-1', {}),
    ]).toEqual([null, null, null]);
  });

  it('knows how the bets of the last days ended, and of a match that a control closes', () => {
    const world = createWorld(1, now);
    const earlier = finishedMatches(world);
    const { match } = liveOf(world)[0] as WorldMatch;
    setMatch(world, match.match_id, { score: { home: 1, away: 1 }, status: 'closed' });
    const closed = finishedMatches(world).find(({ match: { match_id: id } }) => id === match.match_id) as FinishedMatch;
    // A market that isn't found gives an empty list, so the comparisons below fail instead of
    // passing unnoticed.
    const outcomesOf = ({ markets, outcomes }: FinishedMatch, label: string): (Outcome | undefined)[] =>
      [...markets.values()]
        .find((market) => market.label === label)
        ?.selections?.map(({ selection_id: id }) => outcomes.get(id)) ?? [];

    expect(earlier.length).toBeGreaterThan(200);
    for (const finished of earlier.filter(({ match: { sports_groups_ids: groups } }) => groups[0] === 1)) {
      const { home = 0, away = 0 } = finished.statistics?.total_score ?? {};
      // The place of the winning selection, in the order home, draw, away: 2–1 gives 0, 1–1 gives
      // 1 and 0–2 gives 2.
      const winner = home > away ? 0 : home === away ? 1 : 2;
      expect(outcomesOf(finished, 'match-result').indexOf('won')).toBe(winner);
    }
    expect(outcomesOf(closed, 'match-result')).toEqual(['lost', 'won', 'lost']);
    // A draw decides neither side of this market, so both stakes go back.
    expect(outcomesOf(closed, 'draw-no-bet')).toEqual(['returned', 'returned']);
  });

  it('is quiet when its numbers are given: exactly so many matches and markets, and nothing moves', () => {
    const world = createWorld(1, now, { live: 300, markets: 3 });
    const before = snapshot(world);

    expect(liveOf(world)).toHaveLength(300);
    for (const { markets } of liveOf(world)) {
      expect([...markets.values()].map((market) => [market.primary_column, market.state.status])).toEqual([
        [101, 'open'],
        [102, 'open'],
        [103, 'open'],
      ]);
    }
    // Two hours bring no changes, yet the clock below has moved by 7,200,000 milliseconds.
    expect(advance(world, 7200)).toEqual({ matches: [], markets: [], statistics: [], groups: [] });
    expect(snapshot(world)).toBe(before);
    expect(world.now).toBe(now + 7_200_000);
  });

  it('gives every record a number of its own for the first generation, and finds it again', () => {
    const world = createWorld(1, now, { live: 2, markets: 3 });
    const groups = [...world.groups.keys()];
    const numbers = groups.map(groupNumber);
    const selections = matchesOf(world).flatMap(({ markets }) =>
      [...markets.values()].flatMap((market) => market.selections?.map((selection) => selection.selection_id) ?? []),
    );

    expect([null, 1, 4, 5].map(groupNumber)).toEqual([1, 5, 10, 71]);
    // The 1 stands for "no group", as null gives above. The size is right only if no group shares
    // its number with another or takes that 1.
    expect(new Set([1, ...numbers]).size).toBe(groups.length + 1);
    expect(numbers.map(groupIdOf)).toEqual(groups);
    // There and back again: the number alone has to be enough to rebuild the selection's id.
    expect(selections.map(selectionNumber).map(selectionIdOf)).toEqual(selections);
    expect(findSelection(world, selections[0] ?? '')?.selection.selection_id).toBe(selections[0]);
  });

  it('recommends live and coming matches, and leagues of which one is empty and one is gone', () => {
    const world = createWorld(1, now);
    const all = recommendations(world);
    const events = all
      .filter(({ category }) => category === 'event')
      .map(({ subject_id: id }) => world.matches.get(String(id)));
    const leagues = all
      .filter(({ category }) => category === 'league')
      .map(({ subject_id: id }) => world.groups.get(Number(id)));

    // A recommended match that the world doesn't have is undefined here and fails the test. For
    // leagues, one such gap is expected below.
    expect(events.every((match) => match?.match.state.status === 'open')).toBe(true);
    expect(new Set(events.map((match) => match?.match.state.is_live))).toEqual(new Set([true, false]));
    // One live and one coming match of a league, and a coming one of another. The list would
    // silently be shorter if one of them had none.
    expect(all.filter(({ subcategory }) => subcategory === 'top')).toHaveLength(3);
    expect(leagues.filter((league) => league?.count?.prematch === 0)).toHaveLength(1);
    expect(leagues.filter((league) => !league)).toHaveLength(1);
  });
});
