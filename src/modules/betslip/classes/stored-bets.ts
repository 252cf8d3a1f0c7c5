/*
 * Turns bets into the plain form that is stored on the device, and back. `isStoredBet` has to come
 * before `restoreBet`, which reads nested records without asking whether they exist. Restoring
 * builds the model objects anew and replaces unfit simple values with defaults. Errors and the
 * marks for closed or placed bets aren't stored, so a bet comes back without them.
 */
import { isObject } from '@modules/shared/helpers/pure-utils';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Participants } from '@modules/shared/models/participants';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { Stats } from '@modules/shared/models/stats';
import { StoredBetslipBet } from '../models/betslip-storage-data';
import { BetslipBet } from './betslip-bet';

/** What a bet needs to come back: all of it was there when it was stored. */
type CompleteStoredBet = StoredBetslipBet & Required<Pick<StoredBetslipBet, 'selection' | 'market' | 'match'>>;

/** The device may hold anything. */
export function isStoredBet(bet: unknown): bet is CompleteStoredBet {
  // Has to come first, since null or undefined can't be destructured.
  if (!isObject(bet)) {
    return false;
  }
  const { selection, market, match } = bet;
  // Covers the records that `restoreBet` takes apart or maps over. Stake, flags and times aren't
  // asked for here, because they get a default there.
  return (
    isOfferRecord(selection) &&
    isObject(selection['rate']) &&
    isOfferRecord(market) &&
    isOfferRecord(match) &&
    isObject(match['participants']) &&
    Array.isArray(match['sportsGroups'])
  );
}

export function storeBet(bet: BetslipBet): StoredBetslipBet {
  const { isBanker, isActive, isApi2, isSuspendedOrNotVisible, pickedAt, sentBy, sentAt, limit } = bet;
  const { match, selection, market } = bet;
  // A match without stats gives undefined for both, and is stored with empty stats.
  const { score, info } = match.stats ?? {};
  const { home, away } = match.participants;
  // Only the first three sports groups are kept. The odds lose their American form and the marks
  // of their last change. A market that doesn't know its match gets the id of the bet's match.
  return {
    // A bonus may have gone by the time that the bet comes back.
    stake: bet.ownStake ?? bet.stake,
    isBanker,
    isActive,
    isApi2,
    isSuspendedOrNotVisible,
    pickedAt,
    sentBy,
    sentAt,
    limit,
    match: {
      id: match.id,
      date: match.date,
      isLive: match.isLive,
      sportsGroups: match.sportsGroups.slice(0, 3).map(({ id, name, label }) => ({ id, name, label })),
      stats: match.stats ? { score, info } : {},
      participants: { home, away },
      isSuspended: match.isSuspended,
      isVisible: match.isVisible,
    },
    selection: {
      id: selection.id,
      name: selection.name,
      rate: { decimal: selection.rate.decimal, fractional: selection.rate.fractional },
      isSuspended: selection.isSuspended,
    },
    market: {
      id: market.id,
      isSuspended: market.isSuspended,
      isVisible: market.isVisible,
      matchId: market.matchId ?? match.id,
      name: market.name,
      fixedStake: market.fixedStake,
    },
  };
}

/** The limit doesn't come back: it was that of whoever was signed in then. */
export function restoreBet({ match, selection, market, ...stored }: CompleteStoredBet): BetslipBet {
  // A stake that is missing or no number becomes 0, while the text "12.5" becomes 12.5. Flags
  // differ in their defaults: a bet without `isActive` counts as active, and only a stored false
  // leaves it out, whereas a missing `isBanker` means false. The market's match id is turned into
  // a number for the first generation alone.
  const stake = Number(stored.stake);
  return {
    match: new Match({
      ...match,
      sportsGroups: match.sportsGroups.map((group) => new SportsGroup(group)),
      stats: new Stats(match.stats),
      participants: new Participants(match.participants.home ?? '', match.participants.away ?? ''),
    }),
    selection: new Selection({
      id: selection.id,
      isSuspended: selection.isSuspended,
      name: selection.name,
      order: 0,
      rate: new Rate(selection.rate),
    }),
    market: new Market({ ...market, matchId: stored.isApi2 ? undefined : Number(market.matchId) }),
    stake: Number.isFinite(stake) ? stake : 0,
    isBanker: !!stored.isBanker,
    isActive: stored.isActive !== false,
    isSuspendedOrNotVisible: !!stored.isSuspendedOrNotVisible,
    pickedAt: typeof stored.pickedAt === 'number' ? stored.pickedAt : undefined,
    sentBy: typeof stored.sentBy === 'string' ? stored.sentBy : undefined,
    sentAt: typeof stored.sentAt === 'number' ? stored.sentAt : undefined,
    errors: [],
    isApi2: !!stored.isApi2,
    fromVo4: false,
  };
}

function isOfferRecord(record: unknown): record is Record<string, unknown> {
  // Ids are numbers in one generation and texts in the other. Only the type is checked, so an id
  // of 0 passes.
  return isObject(record) && ['string', 'number'].includes(typeof record['id']);
}
