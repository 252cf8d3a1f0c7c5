/*
 * Checks how the JSON of a betting market becomes a market with selections: their order, the
 * defaults, what each status means and what counts as malformed. The tests start from the valid
 * market of `marketJson` and replace some of its fields. A malformed market makes `fromJson`
 * throw, whereas `fromJsonArray` leaves it out and goes on with the rest. The last test covers
 * live changes, which are merged into a new selection because the existing one is frozen.
 */
import { MarketApi2 } from './market-api2';
import { MarketWithNamesApi2 } from './market-with-names-api2';
import { MarketJson } from './offer-json';
import { SelectionApi2 } from './selection-api2';

/**
 * `changes` replaces whole top-level fields: `state: {}` takes the status away, and an explicit
 * undefined removes a field's value. The selections are out of order on purpose, so that sorting
 * shows.
 */
function marketJson(changes: Partial<MarketJson> = {}): MarketJson {
  const selection = (selection_id: string, order: number) => ({
    selection_id,
    name: selection_id,
    order,
    status: 'open',
  });
  return {
    market_id: 'm1',
    match_id: 'm:1',
    is_primary: true,
    markets_class_id: 5,
    name: 'Vencedor',
    names: { en: 'winner' },
    position: 0,
    fixed_stake: 0,
    state: { status: 'open' },
    selections: [selection('away', 3), selection('home', 1), selection('draw', 2)],
    ...changes,
  };
}

describe('markets', () => {
  it('have their selections in order and defaults for what is missing', () => {
    const json = marketJson();
    const market = MarketApi2.fromJson(json);
    // The label comes from `names.en`, not from `name`. A position of 0 counts as none and turns
    // into a huge number, and a fixed stake of 0 becomes null.
    expect(market).toMatchObject({
      label: 'winner',
      position: 99999999999,
      fixedStake: null,
      marketGroup: { id: undefined, position: 999999999 },
    });
    expect(market.selections.map(({ id }) => id)).toEqual(['home', 'draw', 'away']);
    expect(market.selections[0]).toMatchObject({
      marketId: 'm1',
      rate: { decimal: 1, fractional: '11', american: '' },
    });
    // Sorting must work on a copy: the JSON keeps its order 3, 1, 2.
    expect(json.selections?.map(({ order }) => order)).toEqual([3, 1, 2]);
  });

  // The status alone does not decide: a suspended "m1" stays visible while a suspended "bg1" does
  // not. A settled market is hidden without counting as suspended.
  it.each([
    ['m1', 'open', true, false],
    ['m1', 'suspended', true, true],
    ['bg1', 'suspended', false, true],
    ['m1', 'closed', false, true],
    ['m1', 'settled', false, false],
  ])('%s, "%s": visible %s, suspended %s', (market_id, status, isVisible, isSuspended) => {
    const { state } = MarketApi2.fromJson(marketJson({ market_id, state: { status } }));
    expect([state.isVisible, state.isSuspended]).toEqual([isVisible, isSuspended]);
  });

  it('without selections or malformed are left out of lists', () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const list = [
      marketJson({ selections: undefined }),
      marketJson({ market_id: undefined }),
      marketJson({ market_id: 'empty', selections: [] }),
    ];
    // An empty list of selections is valid, a missing one is not, so only the third market is
    // left.
    expect(MarketApi2.fromJsonArray(list).map(({ id }) => id)).toEqual(['empty']);
    expect(MarketWithNamesApi2.fromJsonArray(list).map(({ id }) => id)).toEqual(['empty']);
    expect(MarketApi2.fromJsonArray(null)).toEqual([]);
    // Two calls in all, not four, although two malformed markets go through both classes.
    expect(log).toHaveBeenCalledTimes(2);
  });

  // Odds that are sent must be a number above 0, so the text "1.5" fails as well as null and NaN.
  // Leaving `rate` out is fine and gives decimal odds of 1, as the first test shows.
  it.each<[string, object]>([
    ['no selections', { selections: undefined }],
    ['no match', { match_id: undefined }],
    ['no status', { state: {} }],
    ['a selection without a status', { selections: [{ selection_id: 'home', order: 1 }] }],
    ...[0, -2, null, '1.5', NaN].map((decimal): [string, object] => [
      `odds of ${decimal}`,
      { selections: [{ selection_id: 'home', order: 1, status: 'open', rate: { decimal } }] },
    ]),
  ])('are malformed with %s', (_, changes) => {
    expect(() => MarketApi2.fromJson(marketJson(changes))).toThrow();
  });

  it('share selections that nobody can change; a live change makes a new one', () => {
    const [selection] = MarketApi2.fromJson(marketJson()).selections as [SelectionApi2];
    expect(Object.isFrozen(selection)).toBe(true);
    // `fromJson` takes an id first and returns the function that reads the JSON.
    const { rate, state } = SelectionApi2.fromJson('other')({
      selection_id: 'other',
      name: '',
      order: 8,
      status: 'suspended',
      rate: { decimal: 2.5, fractional: '3/2', american: '+150' },
    });
    // Only order, rate and state come from the change; the id and the market id remain those of
    // the old selection, not "other".
    expect(SelectionApi2.mergeWithSelectionRatePartial(selection, { order: 8, rate, state })).toEqual({
      id: 'home',
      marketId: 'm1',
      order: 8,
      rate,
      state,
    });
  });
});
