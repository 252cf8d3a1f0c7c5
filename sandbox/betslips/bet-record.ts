/*
 * Turns a ticket of the sandbox into the bet record that the API sends. Each part of the ticket,
 * one combination of picks with its stake, is calculated by itself, and the whole bet adds up or
 * compares those results. Statuses are derived from the outcomes of the picks, while names, odds
 * and visibility come partly from the ticket and partly from the present world. BetBook also reads
 * the net payout from here to credit a player, so a change to the sums changes what is paid.
 */
import type { MyBet, MyBetItem, MyBetPart, MyBetStatus } from '@modules/shared/models/my-bet';
import { World, findSelection, groupNumber, marketNumber, selectionNumber } from '../world';
import { rateOf } from '../world/offer/odds';
import { payoutInfo } from '../shop/shop';
import { earlyCashoutOf } from './early-cashout';
import { Pick, Ticket, TicketPart, cents, picksOf, stakeOf } from './ticket';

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
  const parts = ticket.parts.map((part, index) => partRecord(ticket, part, index, world, generation));
  // An early cashout pays a fixed amount, so gross equals net and no tax shows. Otherwise the
  // parts are added up, where open and lost ones count as 0.
  const payout =
    ticket.payout?.label === 'early cashout'
      ? withTax(ticket.payout.amount, ticket.payout.amount)
      : withTax(
          sum(parts, ({ payout: { gross } }) => gross),
          sum(parts, ({ payout: { net } }) => net),
        );
  const { active, amount } = earlyCashoutOf(ticket, world);
  const label = statusOf(ticket);
  // The least possible win is that of the smallest part, the greatest that of all together: parts
  // with 4, 6 and 8 net give 4 and 18. A system has no total rate, as its combinations differ in
  // theirs.
  return {
    id: ticket.id,
    uuid: ticket.uuid,
    type: ticket.type,
    typeName: typeNames[ticket.type],
    created: ticket.created,
    status: status(label),
    currency: ticket.currency,
    active,
    earlyAmount: amount,
    bonusInfo: {
      earlyCashout: label === 'early cashout',
      rateBoost: ticket.boost > 1 ? { value: ticket.boost } : null,
      ...(ticket.bonus && { bonusCode: ticket.bonus.code, bonusWinMultiplier: ticket.bonus.multiplier }),
    },
    payout,
    possibleWinnings: {
      min: Math.min(...parts.map(({ possibleWinnings }) => possibleWinnings.min)),
      max: sum(parts, ({ possibleWinnings }) => possibleWinnings.max),
    },
    totalStake: withTax(
      stakeOf(ticket),
      sum(parts, ({ stake: { net } }) => net),
    ),
    totalRate: ticket.type === 'system' ? undefined : parts[0]?.totalRate,
    rateType: ticket.rateType,
    couponFormat: 'sportsbook',
    isLive: picksOf(ticket).some(({ isLive }) => isLive),
    // Online the money is in the player's purse already.
    isCashoutAvailable: !!ticket.place && (label === 'won' || label === 'return'),
    merchantData: ticket.paidAt ? payoutInfo(ticket.paidAt) : null,
    isPlaceBetEnabled: picksOf(ticket).every(({ selectionId }) => findSelection(world, selectionId)),
    bets: parts,
  };
}

/** A combination is lost with its first lost selection; the whole bet when all combinations are. */
export function statusOf(ticket: Ticket): MyBetStatus {
  const found = ticket.parts.map(({ picks }) => partStatus(picks));
  // The order of the labels is their rank: parts that are lost, won and open make the bet open,
  // and won beats return. A payout on the ticket overrides them all.
  const first = (['open', 'won', 'return'] as const).find((label) => found.includes(label));
  return ticket.payout?.label ?? first ?? 'lost';
}

function partStatus(picks: readonly Pick[]): MyBetStatus {
  const outcomes = picks.map(({ outcome }) => outcome);
  // This must come before the search for undecided picks, or a combination with a lost pick would
  // stay open until its last match.
  if (outcomes.includes('lost')) {
    return 'lost';
  }
  if (outcomes.includes(undefined)) {
    return 'open';
  }
  // Won and returned picks together make a won part; only returned ones give the stake back.
  return outcomes.includes('won') ? 'won' : 'return';
}

/**
 * The id has room for a hundred parts per bet: index 2 of bet 990001 gets 99000102. Winnings are
 * worked out whatever the status, as they also serve as possible winnings; the payout takes them
 * only if the part is won or returned.
 */
function partRecord(ticket: Ticket, part: TicketPart, index: number, world: World, generation: Generation): MyBetPart {
  const { picks, stake } = part;
  const label = partStatus(picks);
  const winnings = winningsOf(ticket, part);
  const isPaid = label === 'won' || label === 'return';
  return {
    id: 100 * ticket.id + index,
    type: picks.length > 1 ? 'combi' : 'single',
    status: status(ticket.payout?.label ?? label),
    stake: withTax(stake, cents(stake * (1 - ticket.tax))),
    totalRate: rateOf(cents(oddsOf(ticket, picks))),
    payout: isPaid ? withTax(winnings.gross, winnings.net) : withTax(0, 0),
    possibleWinnings: { min: winnings.net, max: winnings.net },
    betItems: picks.map((pick) => itemRecord(pick, world, generation)),
  };
}

/** Before and after the tax on winnings. Selections whose stakes were returned don't count; without others it's the stake. */
function winningsOf(ticket: Ticket, { picks, stake }: TicketPart): { gross: number; net: number } {
  // Undecided and lost picks stay in, so that an open part shows what it could win. If every pick
  // was returned, the stake goes back whole, without boost, bonus or either tax.
  const counting = picks.filter(({ outcome }) => outcome !== 'returned');
  if (counting.length === 0) {
    return { gross: stake, net: stake };
  }
  const taxed = stake * (1 - ticket.tax);
  // A combination alone is calculated with a stake that isn't rounded.
  const odds = cents(oddsOf(ticket, counting) * (ticket.bonus?.multiplier ?? 1));
  const gross = cents(odds * (ticket.type === 'combi' ? taxed : cents(taxed)));
  const { threshold, value } = ticket.payoutTax ?? { threshold: Infinity, value: 0 };
  // Above the threshold the tax takes its share of the whole win, not just of the excess. A stake
  // of 10 with 5% tax leaves 9.5; at odds of 3 that is 28.5 gross, and with a threshold of 20 and
  // a value of 0.2 it is 22.8 net. Without a payoutTax the threshold is never passed.
  return { gross, net: gross > threshold ? cents(gross * (1 - value)) : gross };
}

function oddsOf({ boost }: Ticket, picks: readonly Pick[]): number {
  // The product starts from the boost: 1.1 with odds of 2 and 1.5 gives 3.3.
  return picks.reduce((product, { rate }) => product * rate.decimal, boost);
}

function itemRecord(pick: Pick, world: World, generation: Generation): MyBetItem {
  // A selection that has left the world isn't found: its match and market then count as closed,
  // thus not visible, and its rate is the one the bet was taken at. The names come from the pick,
  // so the record stays readable.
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
      sportsGroups: pick.groupIds.flatMap((id) => {
        // A group that the world no longer has is left out.
        const group = world.groups.get(id);
        return group ? [{ id: isFirst ? groupNumber(id) : id, name: group.name, label: group.label ?? '' }] : [];
      }),
      isSuspended: match === 'suspended',
      isVisible: match !== 'closed',
    },
    rate: pick.rate,
    status: status(partStatus([pick])),
    isBanker: pick.isBanker ?? false,
    isLive: pick.isLive,
  };
}

function withTax(gross: number, net: number): { gross: number; net: number; tax: number } {
  // The tax is rounded again, since subtracting decimals can leave a tiny error: 28.5 and 22.8
  // give 5.7.
  return { gross, net, tax: cents(gross - net) };
}

function status(label: MyBetStatus): { label: MyBetStatus; name?: string } {
  // A label without an entry in statusNames gets an undefined name, which JSON leaves out.
  return { label, name: statusNames[label] };
}

function sum(parts: readonly MyBetPart[], amountOf: (part: MyBetPart) => number): number {
  // Rounding once, after adding, removes errors such as 0.1 + 0.2 = 0.30000000000000004.
  return cents(parts.reduce((total, part) => total + amountOf(part), 0));
}
