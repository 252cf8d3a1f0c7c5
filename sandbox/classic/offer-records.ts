/*
 * Turns the world's matches, markets and groups into first-generation records. The constructor
 * first counts the live matches of each group; the methods then read the world when they are
 * called and build on each other: a match holds its groups and markets, the tree is made of
 * groups, and a lookup takes its names from the match. An instance fits one answer, since its
 * counts stay as they were while the world may go on. The functions below the class decide what is
 * live or closed and where a stream comes from.
 */
import type { SelectionsLookupRow } from '@modules/betslip/e-betslip/anonymous-bet-differences';
import type { Market } from '@modules/shared/models/market';
import type { Match } from '@modules/shared/models/match';
import type { MarketJson, MatchJson, MatchStatisticsJson, SportsGroupJson } from '@modules/shared/models/offer-json';
import type { PrimaryMarketType } from '@modules/shared/models/primary-market-type';
import type { Selection } from '@modules/shared/models/selection';
import type { SportsGroup } from '@modules/shared/models/sports-group';
import type { Stats } from '@modules/shared/models/stats';
import { StatsConfig } from '@modules/shared/models/stats-config';
import { columnMarkets, openMarkets } from '../offer/find-matches';
import { World, WorldMatch, findMarketOf, groupNumber, marketNumber, selectionIdOf, selectionNumber } from '../world';

/** The offer of one moment as the first generation writes it: with numbers for ids, and with live matches counted. */
export class OfferRecords {
  /**
   * By the world's own group ids, not by the numbers that go out. A group without live matches has
   * no entry, which the group's record turns into 0.
   */
  private readonly liveCounts = new Map<number, number>();

  constructor(
    private readonly world: World,
    /** Where the pages of outside streams stand. */
    private readonly origin: string,
  ) {
    // A match adds one to each group that it names: with two live matches in the groups [5, 6, 7]
    // and [5, 6, 8], group 5 gets 2 and group 8 gets 1. The test for live is the same as in the
    // match records, so that counts and records agree.
    for (const { match } of world.matches.values()) {
      if (isLive(match)) {
        match.sports_groups_ids.forEach((id) => this.liveCounts.set(id, (this.liveCounts.get(id) ?? 0) + 1));
      }
    }
  }

  match(worldMatch: WorldMatch): Match {
    const { number, match, statistics } = worldMatch;
    const { state, streams, integrations } = match;
    // Ids without a group drop out and the others keep their order. The label of the first group
    // picks the sport for the statistics, so the sport has to come first.
    const sportsGroups = match.sports_groups_ids.flatMap((id) => this.groupOf(id));
    return {
      id: number,
      date: match.date,
      isLive: isLive(match),
      isPre: state.is_pre && !isClosed(match),
      isVisible: !isClosed(match),
      isSuspended: state.status === 'suspended',
      marketsCount: state.markets_count,
      rank: match.rank,
      participants: { home: (match.home ?? []).join(' / '), away: (match.away ?? []).join(' / ') },
      sportsGroups,
      stats: statistics ? statsRecord(statistics, match.info, sportsGroups[0]?.label) : undefined,
      primaryMarkets: columnMarkets(worldMatch).map((market) => this.market(market)),
      livescoreproId: integrations?.livescorepro_id ?? null,
      scoreframeId: integrations?.scoreframe_id ?? null,
      streamUrl: framedStream(worldMatch, this.origin),
      hasTwitch: !!streams?.enabled && streams.stream_provider === 'twitch',
      tvStreamExist: hasTvStream(worldMatch),
      tvStreamCountries: streams?.countries,
    };
  }

  /** In lists a match names the sport under which it stands there. */
  listedMatch(match: WorldMatch): Match {
    const record = this.match(match);
    return { ...record, group: record.sportsGroups[0] };
  }

  fullMatch(match: WorldMatch): Match {
    return { ...this.match(match), markets: openMarkets(match).map((market) => this.market(market)) };
  }

  market(market: MarketJson): Market {
    // Whether a market is live comes from its match; without that match in the world it counts as
    // not live. Its own state decides the rest: a closed market is both invisible and suspended.
    const match = this.world.matches.get(market.match_id)?.match;
    const { markets_group: group, state } = market;
    return {
      id: marketNumber(market.market_id),
      matchId: marketNumber(market.match_id),
      marketTypeId: market.markets_class_id,
      primaryColumn: market.primary_column,
      name: market.name,
      label: market.label ?? '',
      line: market.line,
      order: market.position ?? undefined,
      marketGroup: group ? { id: group.markets_group_id, name: group.name } : undefined,
      isLive: !!match && isLive(match),
      isVisible: state.status !== 'closed',
      isSuspended: state.status !== 'open',
      selections: (market.selections ?? []).map(({ selection_id: id, name, order, status, rate }): Selection => ({
        id: selectionNumber(id),
        name,
        order,
        isSuspended: status !== 'open',
        status,
        rate: rate ?? { decimal: 1, fractional: '11', american: '' },
      })),
    };
  }

  /** Where selections stand, one row for each; those that the offer has never had are left out. */
  lookUp(selections: readonly number[]): SelectionsLookupRow[] {
    return selections.flatMap((id) => {
      const found = findMarketOf(this.world, selectionIdOf(id));
      if (!found) {
        return [];
      }
      const { id: eventId, participants } = this.match(found.match);
      return {
        event_id: Number(eventId),
        market_id: marketNumber(found.market.market_id),
        event_name: `${participants.home} - ${participants.away}`,
        market_name: found.market.name,
        selections: [{ id }],
      };
    });
  }

  /**
   * The number of live matches comes from the constructor's count, that of the coming ones from
   * the group's own record. A group without columns gets no primaryMarketTypes at all, rather than
   * an empty list.
   */
  group({ sports_group_id: id, parent_id: parentId, name, label, order, count }: SportsGroupJson): SportsGroup {
    const types = this.primaryMarketTypes(id);
    return {
      id: groupNumber(id),
      parentId: groupNumber(parentId),
      name,
      label: label ?? '',
      position: order ?? undefined,
      count: { live: this.liveCounts.get(id) ?? 0, prematch: count?.prematch ?? 0 },
      ...(types.length > 0 && { primaryMarketTypes: types }),
    };
  }

  /** The groups below one, with all that stands below them. */
  tree(parentId: number | null = null): SportsGroup[] {
    return [...this.world.groups.values()]
      .filter(({ parent_id: parent }) => parent === parentId)
      .map((group) => {
        // Each call goes one level down, and the recursion ends at groups that no other group
        // names as its parent; these get no children key. It starts with null, the parent of the
        // topmost groups.
        const children = this.tree(group.sports_group_id);
        return children.length > 0 ? { ...this.group(group), children } : this.group(group);
      });
  }

  private groupOf(id: number): SportsGroup[] {
    const group = this.world.groups.get(id);
    return group ? [this.group(group)] : [];
  }

  private primaryMarketTypes(sportId: number): PrimaryMarketType[] {
    return this.world.columns
      .filter(({ sports_group_id: id }) => id === sportId)
      .map(({ primary_column_id: id, name, columns, has_line: hasLine }) => ({
        id,
        name,
        columns: Object.values(columns ?? {}),
        hasLine,
      }));
  }
}

/** Whether the operator itself sends pictures of the match. */
export function hasTvStream({ match: { streams } }: WorldMatch): boolean {
  // Both conditions are needed: a stream that names a provider but is switched off has no pictures
  // to offer.
  return !!streams?.enabled && ['bc', 'br'].includes(streams.stream_provider ?? '');
}

/** The page of an outside stream as frames show it. */
function framedStream({ number, match: { streams } }: WorldMatch, origin: string): string | null {
  const providers = `${origin}/op/providers`;
  // A stream that is missing or switched off leaves no provider name here, so no case matches and
  // the answer is null, as for a provider without a page.
  switch (streams?.enabled && streams.stream_provider) {
    case 'twitch':
      return `${providers}/twitch/?channel=arena${number}&parent=${new URL(origin).hostname}`;
    case 'youtube':
      return `${providers}/youtube/embed/${number}`;
    default:
      return null;
  }
}

function statsRecord(statistics: MatchStatisticsJson, remark?: string | null, sport = ''): Stats {
  const { details = {}, period_scores: periodScores = {}, current_side: side } = statistics;
  // A period's score goes out as that of a set: period2_score becomes set2Score, while a name of
  // another form stays as it is. Fields written after these entries win over one of the same name,
  // and the three before them give way.
  return {
    score: statistics.total_score,
    periodScore: statistics.period_score,
    gameScore: statistics.current_part_score,
    ...Object.fromEntries(
      Object.entries(periodScores).map(([name, score]) => [name.replace(/^period(\d+)_score$/, 'set$1Score'), score]),
    ),
    yellowcardScore: details.yellowcard_score,
    redcardScore: details.redcard_score,
    cornerScore: details.corner_score,
    extraTimeScore: statistics.extra_time_score ?? undefined,
    setCount: statistics.set_count,
    sportKind: sport === 'football' ? 1 : (StatsConfig[sport]?.sportKind ?? statistics.sport_kind),
    side,
    server: side,
    period: statistics.current_period,
    eventType: statistics.event_type,
    currentMinute: statistics.current_minute,
    remainingTime: statistics.remaining_time,
    info: [statistics.info, remark].filter(Boolean).join(' '),
  } as Stats;
}

function isClosed({ state }: MatchJson): boolean {
  return state.status === 'closed';
}

/**
 * Being closed outweighs the is_live flag, so that a closed match neither goes into the counts nor
 * goes out as live.
 */
function isLive(match: MatchJson): boolean {
  return match.state.is_live && !isClosed(match);
}
