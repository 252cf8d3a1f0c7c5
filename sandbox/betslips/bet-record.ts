import type { MyBet, MyBetItem, MyBetPart, MyBetStatus } from '@modules/shared/models/my-bet';
import { World, findSelection, marketNumber, selectionNumber } from '../world';
import { rateOf } from '../world/offer/odds';
import { earlyCashoutOf } from './early-cashout';
import { Pick, Ticket, partsOf } from './ticket';

const statusNames: Readonly<Partial<Record<MyBetStatus, string>>> = {
  open: 'Aberta',
  won: 'Ganha',
  lost: 'Perdida',
  return: 'Devolvida',
  'early cashout': 'Encerrada',
  paid: 'Paga',
};
const typeNames = { single: 'Simples', combi: 'Múltipla', system: 'Sistema' };

/** The first generation knows matches, markets and selections by their numbers. */
export type Generation = 1 | 2;

/** A bet as the API sends it. */
export function betRecord(ticket: Ticket, world: World, generation: Generation): MyBet {
  const combinations = partsOf(ticket);
  const stake = cents(ticket.stake / combinations.length);
  const parts = combinations.map((picks, index) => partRecord(ticket, picks, index, stake, world, generation));
  const payout = ticket.payout?.amount ?? sum(parts.map((part) => part.payout.gross));
  const { active, amount } = earlyCashoutOf(ticket, world);
  return {
    id: ticket.id,
    uuid: ticket.uuid,
    type: ticket.type,
    typeName: typeNames[ticket.type],
    created: ticket.created,
    status: status(statusOf(ticket)),
    currency: 'BRL',
    active,
    earlyAmount: amount,
    bonusInfo: { earlyCashout: active },
    payout: { gross: payout, net: payout, tax: 0 },
    possibleWinnings: {
      min: Math.min(...parts.map(({ possibleWinnings }) => possibleWinnings.min)),
      max: sum(parts.map(({ possibleWinnings }) => possibleWinnings.max)),
    },
    totalStake: { gross: ticket.stake, net: ticket.stake, tax: 0 },
    totalRate: ticket.type === 'system' ? undefined : parts[0]?.totalRate,
    rateType: 'decimal',
    isPlaceBetEnabled: ticket.picks.every(({ selectionId }) => findSelection(world, selectionId)),
    bets: parts,
  };
}

/** A combination is lost with its first lost selection; the whole bet when all combinations are. */
export function statusOf(ticket: Ticket): MyBetStatus {
  const found = partsOf(ticket).map(partStatus);
  const first = (['open', 'won', 'return'] as const).find((label) => found.includes(label));
  return ticket.payout?.label ?? first ?? 'lost';
}

function partStatus(picks: readonly Pick[]): MyBetStatus {
  const outcomes = picks.map(({ outcome }) => outcome);
  if (outcomes.includes('lost')) {
    return 'lost';
  }
  if (outcomes.includes(undefined)) {
    return 'open';
  }
  return outcomes.includes('won') ? 'won' : 'return';
}

function partRecord(
  ticket: Ticket,
  picks: readonly Pick[],
  index: number,
  stake: number,
  world: World,
  generation: Generation,
): MyBetPart {
  const label = partStatus(picks);
  const winnings = cents(stake * productOf(picks.filter(({ outcome }) => outcome !== 'returned')));
  const payout = label === 'won' || label === 'return' ? winnings : 0;
  return {
    id: 100 * ticket.id + index,
    type: ticket.type,
    status: status(ticket.payout?.label ?? label),
    stake: { gross: stake, net: stake },
    totalRate: rateOf(cents(productOf(picks))),
    payout: { gross: payout, net: payout },
    possibleWinnings: { min: winnings, max: winnings },
    betItems: picks.map((pick) => itemRecord(pick, world, generation)),
  };
}

function itemRecord(pick: Pick, world: World, generation: Generation): MyBetItem {
  const found = findSelection(world, pick.selectionId);
  const match = found?.match.match.state.status ?? 'closed';
  const market = found?.market.state.status ?? 'closed';
  const isFirst = generation === 1;
  const matchId = isFirst ? marketNumber(pick.matchId) : pick.matchId;
  return {
    selection: {
      id: isFirst ? selectionNumber(pick.selectionId) : pick.selectionId,
      name: pick.selectionName,
      rate: found?.selection.rate ?? pick.rate,
      isSuspended: found?.selection.status === 'suspended',
      market: {
        id: isFirst ? marketNumber(pick.marketId) : pick.marketId,
        name: pick.marketName,
        isSuspended: market === 'suspended',
        isVisible: market !== 'closed',
        matchId,
      },
    },
    match: {
      id: matchId,
      name: pick.matchName,
      date: pick.matchDate,
      isSuspended: match === 'suspended',
      isVisible: match !== 'closed',
    },
    rate: pick.rate,
    status: status(partStatus([pick])),
    isBanker: false,
  };
}

function status(label: MyBetStatus): { label: MyBetStatus; name?: string } {
  return { label, name: statusNames[label] };
}

function productOf(picks: readonly Pick[]): number {
  return picks.reduce((product, { rate }) => product * rate.decimal, 1);
}

function sum(amounts: readonly number[]): number {
  return cents(amounts.reduce((total, amount) => total + amount, 0));
}

function cents(amount: number): number {
  return Math.round(amount * 100) / 100;
}
