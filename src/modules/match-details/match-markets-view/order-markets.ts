/*
 * Groups and sorts markets for the tabs and rows of a match, without changing the lists it is
 * given. Grouping keeps the order in which keys first appear, so markets sorted beforehand give
 * rows, and markets within a row, in that same order. Names are looked up by id in maps that the
 * caller passes in.
 */
import { slug } from '@modules/shared/helpers/helper';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketGroupWithNameApi2 } from '@modules/shared/models/market-group-with-name-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { MarketsLabelGroup } from './markets-label-group';

/** For each market group its markets, at least one. */
export type MarketsGroups = readonly (readonly MarketApi2[])[];
export type MarketsNames = ReadonlyMap<string, MarketWithNamesApi2>;
export type MarketsGroupsNames = ReadonlyMap<number | undefined, MarketGroupWithNameApi2>;

export function groupByMarketGroup(markets: readonly MarketApi2[]): MarketsGroups {
  return groupBy(markets, ({ marketGroup }) => marketGroup.id);
}

/**
 * The first market speaks for its group, so a group must not be empty. Names decide only between
 * equal positions.
 */
export function sortMarketsGroups(groups: MarketsGroups, names: MarketsGroupsNames): MarketsGroups {
  const key = (id: number | undefined) => keyOf(names.get(id));
  return [...groups].sort(([a], [b]) => {
    const [groupA, groupB] = [a!.marketGroup, b!.marketGroup];
    return groupA.position - groupB.position || compareKeys(key(groupA.id), key(groupB.id));
  });
}

/** Those of one kind stand in the order of their lines. */
export function sortMarkets(markets: readonly MarketApi2[], names: MarketsNames): readonly MarketApi2[] {
  const key = (id: string) => keyOf(names.get(id));
  return [...markets].sort(
    (a, b) => a.position - b.position || compareKeys(key(a.id), key(b.id)) || compareLines(a.line, b.line),
  );
}

/** Without the markets that have no name. */
export function groupByLabel(markets: readonly MarketApi2[], names: MarketsNames): readonly MarketsLabelGroup[] {
  // This filter is what allows the `!` after both lookups below.
  const named = markets.filter(({ id }) => names.has(id));
  return groupBy(named, ({ id }) => names.get(id)!.label).map((group) => {
    // The row takes its name from its first market. Markets whose description has no label share
    // one row, labelled with an empty string.
    const { label = '', name } = names.get(group[0]!.id)!;
    return { label, name, markets: group };
  });
}

function groupBy<Key>(markets: readonly MarketApi2[], keyOf: (market: MarketApi2) => Key): MarketApi2[][] {
  const groups = new Map<Key, MarketApi2[]>();
  for (const market of markets) {
    const key = keyOf(market);
    const group = groups.get(key);
    if (group) {
      group.push(market);
    } else {
      groups.set(key, [market]);
    }
  }
  return [...groups.values()];
}

/**
 * Keyed by the description object, so a key goes away with its object. A description renamed in
 * place would keep its old key; a new object gets a new one.
 */
const keys = new WeakMap<object, string>();

/** A name in the form in which it is compared, made once: lists of markets are sorted several times a second. */
function keyOf(description: { readonly name?: string } | undefined): string | undefined {
  if (description?.name === undefined) {
    return undefined;
  }
  const key = keys.get(description) ?? slug(description.name);
  keys.set(description, key);
  return key;
}

/** What has no name keeps its place. */
function compareKeys(a: string | undefined, b: string | undefined): number {
  // The 0 also lets `sortMarkets` go on to compare the lines.
  return a === undefined || b === undefined || a === b ? 0 : a < b ? -1 : 1;
}

function compareLines(a: MarketApi2['line'], b: MarketApi2['line']): number {
  // Compared as numbers, 2.5 stands before 10, which text order would reverse. A line that is null
  // or not a number counts as equal to any other.
  const difference = a === null || b === null ? 0 : Number(a) - Number(b);
  return Number.isNaN(difference) ? 0 : difference;
}
