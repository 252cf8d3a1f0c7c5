import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { formatDateFigures } from '@modules/shared/helpers/date-figures';
import { uniqueByProperty } from '@modules/shared/helpers/pure-utils';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { Match } from '@modules/shared/models/match';

/** A match in the form in which shops report their goods. */
export interface AnalyticsItem {
  readonly id: string;
  readonly name: string;
  readonly category: string;
  readonly variant: 'LIVE' | 'PRE';
  /** The stake; null without a bet. */
  readonly price: string | null;
  readonly list_position: number | null;
  /** How many bets are on the match; only at the checkout. */
  readonly quantity?: number;
}

export function createAnalyticsItem(match: Match, bet?: Pick<BetslipBet, 'stake'>): AnalyticsItem {
  const { id, date, isLive, participants, rank, sportsGroups } = match;
  const variant = isLive ? 'LIVE' : 'PRE';
  const names = sportsGroups.map(({ name }) => name);
  const sides = [participants.home, participants.away].filter(Boolean).join(' vs ');
  return {
    id: String(id),
    name: `[${variant}][${names[0]}][${formatDateFigures(date, 'dd/MM/yyyy')}] ${sides}`,
    category: names.join(' / '),
    variant,
    price: bet ? String(bet.stake) : null,
    list_position: rank || null,
  };
}

/** One item for each match, with the stakes of all bets on it. */
export function createCheckoutItems(bets: readonly Pick<BetslipBet, 'match' | 'stake'>[]): AnalyticsItem[] {
  const matches = bets.map(({ match }) => match).filter(uniqueByProperty('id'));
  return matches.map((match) => {
    const ofMatch = bets.filter((bet) => bet.match.id === match.id);
    const stake = roundStake(ofMatch.reduce((sum, bet) => sum + bet.stake, 0));
    return { ...createAnalyticsItem(match, { stake }), quantity: ofMatch.length };
  });
}
