import { range } from '@modules/shared/helpers/pure-utils';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { MarketsByMatch } from './markets-by-match';
import { Matches } from './match-groups';

/** More columns than these have no place beside each other. */
const MAX_COLUMNS = 3;

/** The ids of the columns in which the matches have a market. */
function columnsWithMarkets(matches: Matches, markets: MarketsByMatch): Set<number> {
  const ids = matches.flatMap(({ id }) => markets.get(id) ?? []).map(({ primaryColumn }) => primaryColumn);
  return new Set(ids.filter((id) => typeof id === 'number'));
}

export function columnsIndexes(matches: Matches, markets: MarketsByMatch): readonly number[] {
  return range(Math.min(columnsWithMarkets(matches, markets).size, MAX_COLUMNS));
}

/** So that there always is a column to show. */
export function atLeastFirstColumn(indexes: readonly number[]): readonly number[] {
  return indexes.length > 0 ? indexes : [0];
}

/** The columns of the matches' disciplines, by position. */
export function columnsOfDisciplines(matches: Matches, columns: readonly PrimaryColumn[]): PrimaryColumn[] {
  const disciplines = new Set(matches.map(({ discipline }) => discipline.id));
  return columns.filter(({ sportsGroupId }) => disciplines.has(sportsGroupId)).sort((a, b) => a.position - b.position);
}

/** The first column in which the matches have a market, else the first of all. The first match names the discipline. */
export function defaultColumn(
  matches: Matches,
  markets: MarketsByMatch,
  columns: readonly PrimaryColumn[],
): PrimaryColumn | undefined {
  const candidates = columnsOfDisciplines(matches.slice(0, 1), columns);
  const filled = columnsWithMarkets(matches, markets);
  return candidates.find(({ id }) => filled.has(id)) ?? candidates[0];
}
