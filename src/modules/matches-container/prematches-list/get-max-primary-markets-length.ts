/** No list has room for more. */
const MAX_COLUMNS = 3;

/** How many market columns a first-generation list draws. */
export function getMaxPrimaryMarketsLength(
  matches: readonly { readonly primaryMarkets?: readonly unknown[] }[],
  limit?: number,
): number {
  const lengths = matches.map(({ primaryMarkets }) => primaryMarkets?.length ?? 0);
  return Math.min(Math.max(0, ...lengths), limit || MAX_COLUMNS, MAX_COLUMNS);
}
