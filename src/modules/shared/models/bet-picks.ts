import { CombinationItem } from './combination-item';
import type { MyBet, MyBetItem } from './my-bet';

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
  const sizes = [...new Set(bet.bets.map(({ betItems }) => betItems.length))].sort((a, b) => a - b);
  return sizes.map((size, index) => {
    const combinations = bet.bets.filter(({ betItems }) => betItems.length === size);
    return new CombinationItem(index, selections, combinations, bet.rateType);
  });
}
