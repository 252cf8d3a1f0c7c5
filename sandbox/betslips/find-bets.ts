/*
 * Narrows a list of bets by time, status and early cash-out, then sorts what is left. The input
 * array is not changed, and without a sort key its order is kept.
 */
import type { MyBet } from '@modules/shared/models/my-bet';
import { Query } from '../http/question';

export const filterKeys = ['date_from', 'date_to', 'status', 'creation_terminal', 'early_cashout', 'sort'];

const sortValues: Readonly<Record<string, (bet: MyBet) => string | number>> = {
  created: ({ created }) => created,
  stake_total: ({ totalStake }) => totalStake.gross,
  payout_net: ({ payout }) => payout.net,
  description: ({ typeName }) => typeName,
  status_name: ({ status }) => status.name ?? '',
};

/** The bets that a list asks for. */
export function findBets(bets: readonly MyBet[], query: Query): MyBet[] {
  // A missing or unreadable date parses to NaN, which is falsy, so that side stays unbounded.
  const from = Date.parse(query['date_from'] ?? '') || -Infinity;
  const to = Date.parse(query['date_to'] ?? '') || Infinity;
  const found = bets.filter(
    ({ created, active, status }) =>
      Date.parse(created) >= from &&
      Date.parse(created) <= to &&
      hasStatus(status.label, query['status']) &&
      (query['early_cashout'] !== '1' || active),
  );
  // Sorting is stable, so the keys are applied from last to first and the first one decides.
  // "status_name,-created" sorts by time, latest first, then by status, and bets of equal status
  // stay latest first.
  const keys = (query['sort'] ?? '').split(',').filter(Boolean).reverse();
  return keys.reduce((sorted, key) => sortedBy(sorted, key), found);
}

function hasStatus(label: string, wanted: string | undefined): boolean {
  return !wanted || (wanted === 'closed' ? label !== 'open' : label === wanted);
}

/** A "-" in front turns the order round. */
function sortedBy(bets: readonly MyBet[], key: string): MyBet[] {
  const direction = key.startsWith('-') ? -1 : 1;
  // An unknown key gives equal values throughout, which leaves the order as it was.
  const valueOf = sortValues[key.replace('-', '')] ?? (() => 0);
  return bets.toSorted((a, b) => {
    const [left, right] = [valueOf(a), valueOf(b)];
    return left === right ? 0 : left < right ? -direction : direction;
  });
}
