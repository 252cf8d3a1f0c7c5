import { MatchApi2 } from '@modules/shared/models/match-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { MarketsByMatch } from '../../selectors/markets-by-match';

/** The columns among which the user can choose. */
export interface MarketChooserData {
  readonly defaultPrimaryColumn: number | undefined;
  /** By ascending position. */
  readonly data: readonly PrimaryColumn[];
}

/** Nothing while no market of the matches stands in a column. */
export function createMarketChooserData(
  matches: readonly MatchApi2[],
  markets: MarketsByMatch,
  columns: readonly PrimaryColumn[],
  columnIndex: number,
): MarketChooserData | undefined {
  const ids = new Set<number>();
  for (const match of matches) {
    for (const { primaryColumn } of markets.get(match.id) ?? []) {
      if (primaryColumn) {
        ids.add(primaryColumn);
      }
    }
  }
  if (ids.size === 0 || columns.length === 0) {
    return undefined;
  }
  const data = columns.filter(({ id }) => ids.has(id)).sort((a, b) => a.position - b.position);
  return { defaultPrimaryColumn: (data[columnIndex] ?? data[0])?.id, data };
}

/** Whether two offers hold the same columns and propose the same one. */
export function isSameOffer(a: MarketChooserData | undefined, b: MarketChooserData | undefined): boolean {
  return (
    a?.defaultPrimaryColumn === b?.defaultPrimaryColumn &&
    a?.data.length === b?.data.length &&
    (!a || a.data.every((column, index) => column === b?.data[index]))
  );
}

export function findColumn({ data }: MarketChooserData, id: number | undefined): PrimaryColumn | undefined {
  return data.find((column) => column.id === id);
}

interface ChoiceSource {
  readonly offer: MarketChooserData | undefined;
  /** What the list asks for. */
  readonly givenId: number | undefined;
}

export interface ColumnChoice {
  /** The id of the column that is shown. */
  readonly id?: number;
  /** The one that the user or the list has asked for. It comes back whenever it is offered. */
  readonly wish?: number;
}

/** What follows from a new offer, or from a new wish of the list, which hands back each choice too. */
export function chooseColumn(
  { offer, givenId }: ChoiceSource,
  previous?: { readonly source: ChoiceSource; readonly value: ColumnChoice },
): ColumnChoice {
  const former = previous?.value ?? {};
  const defaultId = offer?.defaultPrimaryColumn;
  if (!offer || !defaultId) {
    return former;
  }
  // A wish that came before the first offer has waited for it.
  const isNew = givenId !== previous?.source.givenId || !previous?.source.offer?.defaultPrimaryColumn;
  const wish = isNew && givenId !== former.id && findColumn(offer, givenId) ? givenId : former.wish;
  return { wish, id: findColumn(offer, wish)?.id ?? defaultId };
}
