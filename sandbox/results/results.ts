/*
 * Turns the world's finished matches into plain result objects, which carry text ids next to the
 * numbers derived from them, and adds the virtual races. Sports and matches are linked by the
 * sport's id. Nothing is kept between calls, so a result shows the world as it was when asked.
 */
import { ResultStatus } from '@modules/core/api/results/result-status.enum';
import { FinishedMatch, Outcome, World, finishedMatches, groupNumber, marketNumber, selectionNumber } from '../world';
import { virtualMatches, virtualSport } from './virtual-races';

/** What the results centre knows, before either generation puts it into its own form. */
export interface SportResults {
  readonly id: number;
  /** In the first generation. */
  readonly number: number;
  readonly name: string;
  readonly label: string;
  readonly position: number;
  readonly type: 'regular' | 'virtual';
}

export interface MatchResult {
  readonly id: string;
  readonly number: number;
  readonly sportId: number;
  readonly date: string;
  /** Only virtual matches have one. */
  readonly name: string;
  readonly home: string;
  readonly away: string;
  readonly region: string;
  readonly sport: string;
  /**
   * A function, because a list of matches needs no markets; building them waits until somebody
   * calls it, and each call builds them anew.
   */
  readonly markets: () => readonly MarketResult[];
}

export interface MarketResult {
  readonly id: string;
  readonly number: number;
  readonly name: string;
  readonly selections: readonly SelectionResult[];
}

export interface SelectionResult {
  readonly id: string;
  readonly number: number;
  readonly name: string;
  readonly outcome: ResultStatus;
}

/**
 * The type demands an entry for each Outcome, so a new outcome without a status does not compile.
 */
const statuses: Readonly<Record<Outcome, ResultStatus>> = {
  won: ResultStatus.won,
  lost: ResultStatus.lost,
  returned: ResultStatus.returned,
};

export function sportsWithResults(world: World): SportResults[] {
  // The first group id of a match is its sport and the second its region, as resultOf reads them,
  // too. The set names a sport once, however many of its matches have finished.
  const sportIds = new Set(finishedMatches(world).map(({ match }) => match.sports_groups_ids[0]));
  const regular = [...world.groups.values()]
    .filter(({ sports_group_id: id }) => sportIds.has(id))
    .map(({ sports_group_id: id, name, label, order }): SportResults => ({
      id,
      number: groupNumber(id),
      name,
      label: label ?? '',
      position: order ?? 0,
      type: 'regular',
    }));
  // The virtual sport is listed even when no match of the world has finished, since its races come
  // from the clock.
  return [...regular, virtualSport];
}

/** The latest first. */
export function matchResults(world: World): MatchResult[] {
  return [...finishedMatches(world).map((match) => resultOf(match, world)), ...virtualMatches(world.now)];
}

function resultOf({ match, number, markets, outcomes }: FinishedMatch, { groups }: World): MatchResult {
  // A match without group ids gets 0 for both, so sportId is a number in any case.
  const [sportId = 0, regionId = 0] = match.sports_groups_ids;
  return {
    id: match.match_id,
    number,
    sportId,
    date: match.date,
    name: '',
    home: (match.home ?? []).join(' / '),
    away: (match.away ?? []).join(' / '),
    region: groups.get(regionId)?.name ?? '',
    sport: groups.get(sportId)?.name ?? '',
    // A selection that has no entry in outcomes counts as returned, not as lost.
    markets: () =>
      [...markets.values()].map(({ market_id: id, name = '', selections }) => ({
        id,
        number: marketNumber(id),
        name,
        selections: (selections ?? []).map((selection) => ({
          id: selection.selection_id,
          number: selectionNumber(selection.selection_id),
          name: selection.name,
          outcome: statuses[outcomes.get(selection.selection_id) ?? 'returned'],
        })),
      })),
  };
}
