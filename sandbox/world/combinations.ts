import { MarketJson, SelectionJson } from '@modules/shared/models/offer-json';
import { rateOf } from './offer/odds';
import { FinishedMatch, Outcome, World, WorldMatch } from './world';

const PREFIX = 'sc:';
/** From the best to the worst. */
const STATES = ['open', 'suspended', 'closed'] as const;

export function isCombinationId(marketId: string): boolean {
  return marketId.startsWith(PREFIX);
}

/** A selection with the market and the match that it belongs to. */
export interface Found {
  readonly match: WorldMatch;
  readonly market: MarketJson;
  readonly selection: SelectionJson;
}

/** Several picks of one match as a market of it, with a single selection. */
export function combine(marketId: string, picks: readonly Found[]): MarketJson {
  const states = picks.flatMap(({ market, selection }) => [market.state.status, selection.status]);
  const status = STATES.findLast((state) => states.includes(state)) ?? 'closed';
  const odds = picks.reduce((product, { selection }) => product * (selection.rate?.decimal ?? 1), 1);
  return {
    market_id: marketId,
    match_id: picks[0]?.match.match.match_id ?? '',
    is_primary: false,
    markets_class_id: 0,
    name: 'Aposta combinada',
    names: { en: 'Bet builder' },
    state: { status },
    selections: [
      {
        selection_id: `${marketId}-1`,
        name: picks.map(({ market, selection }) => `${market.name}: ${selection.name}`).join(' + '),
        order: 1,
        status,
        // Products such as 1.15 * 100 lie a little below their value.
        rate: rateOf(Math.floor(100 * odds + 1e-6) / 100),
      },
    ],
  };
}

/** How a selection of a match ended. A combination is won when all its picks are, and lost with any of them. */
export function outcomeOf(world: World, { outcomes }: FinishedMatch, selectionId: string): Outcome | undefined {
  const [marketId = ''] = selectionId.split('-');
  if (!isCombinationId(marketId)) {
    return outcomes.get(selectionId);
  }
  const ended = picksOfCombination(world, marketId).map((id) => outcomes.get(id) ?? 'returned');
  return (['lost', 'returned'] as const).find((outcome) => ended.includes(outcome)) ?? 'won';
}

/** The number by which the provider of the bet builder knows the combination; the picks are of one match. */
export function addCombination(world: World, selectionIds: readonly string[]): number {
  return world.combinations.push(selectionIds);
}

/** The ids of its selections; none when there is no such combination. */
export function picksOfCombination({ combinations }: World, marketId: string): readonly string[] {
  return combinations[Number(marketId.slice(PREFIX.length)) - 1] ?? [];
}
