/*
 * Holds the match record and the steps around it: reading it from JSON, merging a live change, and
 * converting it for the visualisation widgets. fromJson checks the id and state first and then
 * fills gaps, so that later code finds placeholder groups, empty names and a streams object
 * instead of undefined. Records are not altered; mergeWithMatchPartial copies the old one and lays
 * the changes over it. The conversion combines a match with its separate statistics, and gives
 * undefined when the visualisation id it needs is missing.
 */
import { InvalidSportsGroupApi2 } from './invalid-sports-group-api2';
import { Match } from './match';
import { MatchStateApi2 } from './match-state-api2';
import { MatchStatsApi2 } from './match-stats-api2';
import { MatchStreamsApi2 } from './match-streams-api2';
import { MatchJson } from './offer-json';
import { Participants } from './participants';
import { recordsFromJson, requireKeys } from './records-from-json';
import { SportsGroupApi2 } from './sports-group-api2';
import { Stats } from './stats';

/** What a live change of a match brings. `rank` and `streams` stay when they are missing. */
export type MatchChanges = Pick<
  MatchApi2,
  | 'marketsCount'
  | 'state'
  | 'info'
  | 'livescoreproId'
  | 'scoreframeId'
  | 'bgBetbuilderExist'
  | 'abiosEnabled'
  | 'scoreTracker'
> &
  Partial<Pick<MatchApi2, 'rank' | 'streams'>>;

/** The provider "bc" draws its live matches of these disciplines. */
const DISCIPLINES_WITH_BC_VIZU = [1, 3, 4];

const TOP_GROUP_ID = -1;

/** A match of the second-generation offer. A live change makes a new record. */
export class MatchApi2 {
  /** Begins with the provider's prefix: "bc:", "bg:" or "m:". */
  declare readonly id: string;
  /** ISO date and time of the start. */
  declare readonly date: string;
  declare readonly away: readonly string[];
  declare readonly awayEn: string;
  declare readonly home: readonly string[];
  declare readonly homeEn: string;
  declare readonly discipline: SportsGroupApi2;
  declare readonly region: SportsGroupApi2;
  declare readonly league: SportsGroupApi2;
  /** Those of the three groups that are known. */
  declare readonly sportsGroups: readonly SportsGroupApi2[];
  declare readonly marketsCount: number;
  declare readonly state: MatchStateApi2;
  declare readonly info?: string | null;
  /**
   * An id such as "m:1" also gives "bg".
   */
  declare readonly provider: 'bc' | 'bg';
  declare readonly participants: Participants;
  /**
   * Undefined when the record has no group, so false means it has another group than the top one.
   */
  declare readonly isTopGroup?: boolean;
  declare readonly name?: string | null;
  /** Higher comes first. */
  declare readonly rank?: number | null;
  /** Identifies the live visualisation. */
  declare readonly livescoreproId?: string | null;
  /** Identifies the pre-match visualisation. */
  declare readonly scoreframeId?: string | null;
  declare readonly bcVizuExist: boolean;
  declare readonly bgBetbuilderExist?: boolean;
  declare readonly abiosEnabled?: boolean;
  declare readonly scoreTracker?: string | null;
  declare readonly streamUrl?: string;
  declare readonly streams: MatchStreamsApi2;
  /** Identifies the match in the bet builder. */
  declare readonly betbuilderId?: string | null;

  constructor(fields: MatchApi2) {
    Object.assign(this, fields);
  }

  static fromJson(json: MatchJson): MatchApi2 {
    requireKeys(json, 'match_id', 'state');
    const id = json.match_id;
    const home = json.home ?? [];
    const away = json.away ?? [];
    const integrations = json.integrations ?? {};
    // Unknown groups stay as undefined entries so that region and league keep the indexes 1 and 2.
    const groups = (json.sports_groups ?? []).map((group) => (group ? SportsGroupApi2.fromJson(group) : undefined));
    // Missing ids become 0, which the placeholder groups then carry.
    const [disciplineId = 0, regionId = 0, leagueId = 0] = json.sports_groups_ids ?? [];
    // Built ahead of the record because bcVizuExist reads its id: "bc:1" in discipline 1 gives
    // true, in discipline 2 false.
    const discipline = groups[0] ?? InvalidSportsGroupApi2.createInvalid(disciplineId, null);
    return new MatchApi2({
      id,
      date: json.date,
      away,
      awayEn: json.away_labels?.[0] ?? '',
      home,
      homeEn: json.home_labels?.[0] ?? '',
      discipline,
      region: groups[1] ?? InvalidSportsGroupApi2.createInvalid(regionId, disciplineId),
      league: groups[2] ?? InvalidSportsGroupApi2.createInvalid(leagueId, regionId),
      sportsGroups: groups.filter((group) => !!group),
      marketsCount: json.state.markets_count,
      state: MatchStateApi2.fromJson(json.state),
      info: json.info,
      provider: id.startsWith('bc') ? 'bc' : 'bg',
      participants: new Participants(home.join(','), away.join(',')),
      isTopGroup: json.group ? json.group.id === TOP_GROUP_ID : undefined,
      name: json.name,
      rank: json.rank,
      livescoreproId: integrations.livescorepro_id,
      scoreframeId: integrations.scoreframe_id,
      bcVizuExist: id.startsWith('bc:') && DISCIPLINES_WITH_BC_VIZU.includes(discipline.id),
      bgBetbuilderExist: integrations.bg_betbuilder,
      abiosEnabled: integrations.abios_enabled,
      scoreTracker: integrations.score_tracker,
      streams: MatchStreamsApi2.fromJson(json.streams ?? {}),
      betbuilderId: integrations.betbuilder_id,
    });
  }

  static fromJsonArray(list: readonly MatchJson[] | null | undefined): MatchApi2[] {
    // fromJson can be passed as a bare function since it does not use "this".
    return recordsFromJson(list, MatchApi2.fromJson);
  }

  /**
   * Except for rank and streams, a key that is undefined in the changes erases the old value, so
   * the caller must supply the full set. With rank 7, a change without a rank or with null keeps
   * 7, and a change with 0 sets 0.
   */
  static mergeWithMatchPartial(match: MatchApi2, changes: MatchChanges): MatchApi2 {
    // The spread copies the top level only; groups and participants are shared between both
    // records.
    return new MatchApi2({
      ...match,
      marketsCount: changes.marketsCount,
      state: changes.state,
      info: changes.info,
      livescoreproId: changes.livescoreproId,
      scoreframeId: changes.scoreframeId,
      bgBetbuilderExist: changes.bgBetbuilderExist,
      abiosEnabled: changes.abiosEnabled,
      scoreTracker: changes.scoreTracker,
      rank: changes.rank ?? match.rank,
      streams: changes.streams ?? match.streams,
    });
  }

  /** What the visualisation widgets read of a match; nothing when there is nothing for them to draw. */
  static toApi1PartialVisualizations(
    match: MatchApi2 | null | undefined,
    stats: MatchStatsApi2 | null | undefined,
  ): Match | undefined {
    // A live match needs livescoreproId and a pre-match one scoreframeId; a match that is neither
    // passes without an id.
    if (!match || (match.state.isLive && !match.livescoreproId) || (match.state.isPre && !match.scoreframeId)) {
      return undefined;
    }
    return new Match({
      id: match.id,
      isLive: match.state.isLive,
      livescoreproId: match.livescoreproId,
      scoreframeId: match.scoreframeId,
      participants: match.participants,
      stats: new Stats({ info: MatchApi2.prepareMatchStatsInfo(match, stats) }),
      marketsCount: match.marketsCount,
      sportsGroups: match.sportsGroups.map(SportsGroupApi2.toApi1PartialVisualizations),
    });
  }

  static prepareMatchStatsInfo(match: MatchApi2, stats: MatchStatsApi2 | null | undefined): string | null {
    // The text of the statistics comes first: "2º tempo" and "Pênalti" give "2º tempo Pênalti".
    // Empty parts go out before the join, so no stray space is left.
    return [stats?.info, match.info].filter((info) => !!info).join(' ') || null;
  }

  static isVizuOrScoreFrameExist(match: MatchApi2): boolean {
    // During play a scoreframeId alone does not count; otherwise either id is enough.
    return !!match.livescoreproId || (!match.state.isLive && !!match.scoreframeId);
  }
}
