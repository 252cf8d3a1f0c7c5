import { BetslipBet } from '@modules/betslip/classes/betslip-bet';

/** The bets on one match. */
export type BetsGroup = readonly BetslipBet[];

/** Brings the groups up to date with the bets. Matches, and the bets of each, stay in the order in which they came. */
export function groupBetsByMatchId(groups: readonly BetsGroup[], bets: readonly BetslipBet[]): readonly BetsGroup[] {
  const waiting = new Map(bets.map((bet) => [bet.selection.id, bet]));
  const grouped = new Map<BetslipBet['match']['id'], BetslipBet[]>();
  const add = (bet: BetslipBet) => {
    waiting.delete(bet.selection.id);
    const group = grouped.get(bet.match.id);
    if (group) {
      group.push(bet);
    } else {
      grouped.set(bet.match.id, [bet]);
    }
  };
  groups
    .flat()
    .map(({ selection }) => waiting.get(selection.id))
    .filter((bet) => bet !== undefined)
    .forEach(add);
  waiting.forEach(add);
  return [...grouped.values()];
}

/** The bets that the user leaves out stand by themselves, below the others of their match. */
export function groupBetsByMatchIdAndActivity(groups: readonly BetsGroup[]): readonly BetsGroup[] {
  return groups
    .flatMap((group) => [group.filter(({ isActive }) => isActive), group.filter(({ isActive }) => !isActive)])
    .filter(({ length }) => length > 0);
}
