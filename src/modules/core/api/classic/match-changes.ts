import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Rate } from '@modules/shared/models/rate';
import { requireKeys } from '@modules/shared/models/records-from-json';
import { Selection } from '@modules/shared/models/selection';
import { Stats } from '@modules/shared/models/stats';

/** What lists follow of a match. */
export type MatchNews = Pick<
  Match,
  'id' | 'date' | 'isLive' | 'isPre' | 'isSuspended' | 'isVisible' | 'marketsCount' | 'primaryMarkets' | 'stats'
>;

/**
 * News are kept for a while. Half of their weight is the tree of sports that comes along each time. The next ones are
 * compared with them, which a missing selection would end for good: such news are refused.
 */
export function readNews(match: Match): MatchNews {
  const { id, date, isLive, isPre, isSuspended, isVisible, marketsCount, primaryMarkets, stats } = match;
  primaryMarkets?.forEach(({ selections }) => selections.forEach((selection) => requireKeys(selection, 'id')));
  return { id, date, isLive, isPre, isSuspended, isVisible, marketsCount, primaryMarkets, stats };
}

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
export function updateMatch(match: Match, incoming: MatchNews): Match {
  const { isLive, isPre, isSuspended, isVisible, marketsCount, date, stats, primaryMarkets = [] } = incoming;
  const news: Partial<Match> = {
    isLive,
    isPre,
    isSuspended,
    isVisible,
    marketsCount,
    countIncreased: marketsCount > match.marketsCount || undefined,
    countDecreased: marketsCount < match.marketsCount || undefined,
    date,
    stats,
    primaryMarkets: (match.primaryMarkets ?? []).flatMap((market) => {
      const told = primaryMarkets.find(({ id }) => id === market.id);
      return told ? updateMarket(market, told) : [];
    }),
  };
  if (match.stats && stats && isLive === match.isLive && hasFields(match.stats, stats)) {
    news.stats = match.stats;
    return renew(match, news);
  }
  return withPeriod(renew(match, news));
}

/** Whether two news of a match tell the same: each comes once on every channel that is open for the match. */
export function isSameNews(a: MatchNews, b: MatchNews): boolean {
  return (
    // These change most often, and tell soonest.
    hasSameOdds(a.primaryMarkets, b.primaryMarkets) &&
    isSameButOdds(a, b) &&
    deepEqual(a.primaryMarkets, b.primaryMarkets)
  );
}

/** Whether two news of a match tell the same but for the odds, lines and names of its markets. */
export function isSameButOdds(a: MatchNews, b: MatchNews): boolean {
  return (
    a.isLive === b.isLive &&
    a.isPre === b.isPre &&
    a.isSuspended === b.isSuspended &&
    a.isVisible === b.isVisible &&
    a.marketsCount === b.marketsCount &&
    a.date === b.date &&
    hasSameMarkets(a.primaryMarkets, b.primaryMarkets) &&
    deepEqual(a.stats, b.stats)
  );
}

function hasSameOdds(a: readonly Market[] = [], b: readonly Market[] = []): boolean {
  return a.every(({ selections }, index) =>
    selections.every(({ rate }, place) => rate?.decimal === b[index]?.selections[place]?.rate?.decimal),
  );
}

function hasSameMarkets(a: readonly Market[] = [], b: readonly Market[] = []): boolean {
  return (
    a.length === b.length &&
    a.every(({ id, isVisible }, index) => id === b[index]?.id && isVisible === b[index].isVisible)
  );
}

/** The markets of the columns that the socket tells of and the match lacks. */
export function newMarketsOf(match: Match, incoming: MatchNews): Market[] {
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
  return renew(match, { stats });
}

/** Whether the record holds all that the news tell; it may hold more. */
function hasFields(record: object, news: object): boolean {
  return Object.entries(news).every(([field, value]) => deepEqual(record[field as keyof typeof record], value));
}

/**
 * The market after the socket's news of it. A line that moves keeps its market's id: it comes with its names, or the
 * user would bet on another line than the one that is shown. The names may also be still to come.
 */
export function updateMarket(market: Market, incoming: Market): Market {
  const { isLive, isSuspended, isVisible, line = market.line } = incoming;
  const name = incoming.name || market.name;
  const label = incoming.label || market.label;
  const selections = updateSelections(market.selections, incoming.selections);
  // Of a match's markets, most changes concern a single one.
  const isSame =
    selections === market.selections &&
    isLive === market.isLive &&
    isSuspended === market.isSuspended &&
    isVisible === market.isVisible &&
    line === market.line &&
    name === market.name &&
    label === market.label;
  return isSame ? market : renew(market, { isLive, isSuspended, isVisible, line, name, label, selections });
}

/** The selections stay the ones that the market has. */
function updateSelections(selections: Selection[], incoming: readonly Selection[]): Selection[] {
  const updated = selections.map((selection) => {
    const news = incoming.find(({ id }) => id === selection.id);
    return news ? updateSelection(selection, news) : selection;
  });
  return updated.every((selection, index) => selection === selections[index]) ? selections : updated;
}

function updateSelection(selection: Selection, incoming: Selection): Selection {
  const { isSuspended, status } = incoming;
  const name = incoming.name || selection.name;
  const rate = updateRate(selection.rate, incoming.rate);
  const isSame =
    isSuspended === selection.isSuspended &&
    status === selection.status &&
    name === selection.name &&
    rate === selection.rate;
  return isSame ? selection : renew(selection, { isSuspended, status, name, rate });
}

/** Marks odds that have risen or fallen until the next news. The offer may lack those of a selection that it names. */
function updateRate(rate: Rate, incoming: Rate): Rate {
  if (!rate || !incoming) {
    return incoming;
  }
  if (incoming.decimal === rate.decimal) {
    const isMarked = rate.isIncreased || rate.isDecreased;
    return isMarked ? renew(rate, { isIncreased: undefined, isDecreased: undefined }) : rate;
  }
  return renew(incoming, incoming.decimal > rate.decimal ? { isIncreased: true } : { isDecreased: true });
}

/** On a busy afternoon a thousand times a second: the build writes `{ ...record, field }` in a slower way. */
function renew<Model extends object>(record: Model, news: Partial<Model>): Model {
  return Object.assign({}, record, news);
}
