import { MarketsByMatch } from '@modules/matches-container/selectors/markets-by-match';
import { Matches } from '@modules/matches-container/selectors/match-groups';
import { range } from '@modules/shared/helpers/pure-utils';
import { PrimaryColumn } from '@modules/shared/models/primary-column';

const ROWS = 5;
const COLUMNS = 3;

/** One sport of an odds table. */
export interface OddsBlock {
  readonly disciplineId: number;
  readonly matches: Matches;
  /** In which its matches have markets. The rows show the odds of the first one; some places may be empty. */
  readonly columns: readonly (PrimaryColumn | undefined)[];
}

/** The matches are those of one sport, and the columns are sorted by position. */
export function toOddsBlock(all: Matches, markets: MarketsByMatch, columns: readonly PrimaryColumn[]): OddsBlock {
  const matches = all.slice(0, ROWS);
  const disciplineId = matches[0]!.discipline.id;
  const filled = new Set(matches.flatMap(({ id }) => markets.get(id) ?? []).map(({ primaryColumn }) => primaryColumn));
  const own = columns.filter(({ id, sportsGroupId }) => sportsGroupId === disciplineId && filled.has(id));
  return { disciplineId, matches, columns: range(COLUMNS).map((index) => own[index]) };
}
