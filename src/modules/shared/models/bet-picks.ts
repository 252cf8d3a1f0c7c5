import { CombinationItem } from './combination-item';
import type { MyBet, MyBetItem, MyBetPart } from './my-bet';

/** Each selection of a placed bet once, with the first of its combinations. */
export function distinctPicks({ bets }: Pick<MyBet, 'bets'>): MyBetItem[] {
  const picks = new Map<unknown, MyBetItem>();
  for (const parentBet of bets) {
    for (const item of parentBet.betItems) {
      if (!picks.has(item.selection.id)) {
        picks.set(item.selection.id, { ...item, parentBet });
      }
    }
  }
  return [...picks.values()];
}

/** The combinations of a placed bet by their size, the smallest first. */
export function combinationsOf(bet: Pick<MyBet, 'bets' | 'rateType'>): CombinationItem[] {
  const selections = distinctPicks(bet).length;
  return betsBySize(bet).map((bets, index) => new CombinationItem(index, selections, bets, bet.rateType));
}

/** What all combinations of one size pay at best. The only size of a system pays what its ticket has promised. */
export function possiblePayoutOf({ bets }: Pick<CombinationItem, 'bets'>, system?: MyBet): number {
  return system?.bets.length === bets.length
    ? system.possibleWinnings.max
    : bets.reduce((sum, { possibleWinnings }) => sum + possibleWinnings.max, 0);
}

/** The systems of a placed bet, as its coupon lists them. */
export function getSystemDataTypes(bet: Pick<MyBet, 'bets'>) {
  const selections = distinctPicks(bet).length;
  return betsBySize(bet).map(([first, ...others]) => ({
    /** "2/3": two out of three selections. */
    label: `${first.betItems.length}/${selections}`,
    numberOfBets: 1 + others.length,
    stakePerBet: first.stake.gross,
  }));
}

function betsBySize({ bets }: Pick<MyBet, 'bets'>): readonly [MyBetPart, ...MyBetPart[]][] {
  const sizes = [...new Set(bets.map(({ betItems }) => betItems.length))].sort((a, b) => a - b);
  return sizes.map((size) => bets.filter(({ betItems }) => betItems.length === size) as [MyBetPart, ...MyBetPart[]]);
}
