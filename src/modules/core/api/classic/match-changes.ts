import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { Stats } from '@modules/shared/models/stats';

/** Whether two states of a match look different in a list. */
export function isMatchChanged(a: Match, b: Match): boolean {
  return (
    (isFilled(a.rank) && isFilled(b.rank) && a.rank !== b.rank) ||
    (!!a.stats &&
      !!b.stats &&
      (!deepEqual(a.stats.score, b.stats.score) || a.stats.periodOrderNumeral !== b.stats.periodOrderNumeral)) ||
    a.isVisible !== b.isVisible ||
    a.isSuspended !== b.isSuspended ||
    a.marketsCount !== b.marketsCount ||
    a.isLive !== b.isLive ||
    a.isPre !== b.isPre
  );
}

/** The match after the socket's news of it. Markets that are new to its columns are still missing. */
export function updateMatch(match: Match, incoming: Match): Match {
  const { isLive, isPre, isSuspended, isVisible, marketsCount, date, primaryMarkets = [] } = incoming;
  const { countIncreased: _rise, countDecreased: _fall, ...kept } = match;
  return withPeriod({
    ...kept,
    isLive,
    isPre,
    isSuspended,
    isVisible,
    marketsCount,
    ...(marketsCount > match.marketsCount && { countIncreased: true }),
    ...(marketsCount < match.marketsCount && { countDecreased: true }),
    date,
    stats: incoming.stats,
    primaryMarkets: (match.primaryMarkets ?? []).flatMap((market) => {
      const news = primaryMarkets.find(({ id }) => id === market.id);
      return news ? updateMarket(market, news) : [];
    }),
  });
}

/** The markets of the columns that the socket tells of and the match lacks. */
export function newMarketsOf(match: Match, incoming: Match): Market[] {
  const held = new Set(match.primaryMarkets?.map(({ id }) => id));
  return (incoming.primaryMarkets ?? []).filter(({ id }) => !held.has(id));
}

/** The match with what its sport makes of the period that the feed reports. */
export function withPeriod(match: Match): Match {
  const sport = match.sportsGroups?.[0];
  if (!match.stats || !match.isLive || !sport) {
    return match;
  }
  const stats = new Stats(match.stats);
  stats.getPeriodDependedData(sport.label);
  return { ...match, stats };
}

/**
 * The market after the socket's news of it. A line that moves keeps its market's id: it comes with its names, or the
 * user would bet on another line than the one that is shown. The names may also be still to come.
 */
export function updateMarket(market: Market, incoming: Market): Market {
  const { isLive, isSuspended, isVisible, line = market.line } = incoming;
  return {
    ...market,
    isLive,
    isSuspended,
    isVisible,
    line,
    name: incoming.name || market.name,
    label: incoming.label || market.label,
    selections: updateSelections(market.selections, incoming.selections),
  };
}

/** The selections stay the ones that the market has. */
function updateSelections(selections: readonly Selection[], incoming: readonly Selection[]): Selection[] {
  return selections.map((selection) => {
    const news = incoming.find(({ id }) => id === selection.id);
    return news
      ? {
          ...selection,
          isSuspended: news.isSuspended,
          name: news.name || selection.name,
          rate: updateRate(selection.rate, news.rate),
        }
      : selection;
  });
}

/** Marks odds that have risen or fallen until the next news. */
function updateRate(rate: Rate, incoming: Rate): Rate {
  const { isIncreased, isDecreased, ...kept } = rate;
  if (incoming.decimal === rate.decimal) {
    return isIncreased || isDecreased ? kept : rate;
  }
  return { ...incoming, ...(incoming.decimal > rate.decimal ? { isIncreased: true } : { isDecreased: true }) };
}
