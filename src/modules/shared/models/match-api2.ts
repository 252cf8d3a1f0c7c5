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
  constructor(
    /** Begins with the provider's prefix: "bc:", "bg:" or "m:". */
    readonly id: string,
    /** ISO date and time of the start. */
    readonly date: string,
    readonly away: readonly string[],
    readonly awayEn: string,
    readonly home: readonly string[],
    readonly homeEn: string,
    readonly discipline: SportsGroupApi2,
    readonly region: SportsGroupApi2,
    readonly league: SportsGroupApi2,
    /** Those of the three groups that are known. */
    readonly sportsGroups: readonly SportsGroupApi2[],
    readonly marketsCount: number,
    readonly state: MatchStateApi2,
    readonly info: string | null | undefined,
    readonly provider: 'bc' | 'bg',
    readonly participants: Participants,
    readonly isTopGroup: boolean | undefined,
    readonly name: string | null | undefined,
    /** Higher comes first. */
    readonly rank: number | null | undefined,
    /** Identifies the live visualisation. */
    readonly livescoreproId: string | null | undefined,
    /** Identifies the pre-match visualisation. */
    readonly scoreframeId: string | null | undefined,
    readonly bcVizuExist: boolean,
    readonly bgBetbuilderExist: boolean | undefined,
    readonly abiosEnabled: boolean | undefined,
    readonly scoreTracker: string | null | undefined,
    readonly streamUrl: string | undefined,
    readonly streams: MatchStreamsApi2,
    /** Identifies the match in the bet builder. */
    readonly betbuilderId: string | null | undefined,
  ) {}

  static fromJson(json: MatchJson): MatchApi2 {
    requireKeys(json, 'match_id', 'state');
    const id = json.match_id;
    const home = json.home ?? [];
    const away = json.away ?? [];
    const integrations = json.integrations ?? {};
    const groups = (json.sports_groups ?? []).map((group) => (group ? SportsGroupApi2.fromJson(group) : undefined));
    const [disciplineId = 0, regionId = 0, leagueId = 0] = json.sports_groups_ids ?? [];
    const discipline = groups[0] ?? InvalidSportsGroupApi2.createInvalid(disciplineId, null);
    return new MatchApi2(
      id,
      json.date,
      away,
      json.away_labels?.[0] ?? '',
      home,
      json.home_labels?.[0] ?? '',
      discipline,
      groups[1] ?? InvalidSportsGroupApi2.createInvalid(regionId, disciplineId),
      groups[2] ?? InvalidSportsGroupApi2.createInvalid(leagueId, regionId),
      groups.filter((group) => !!group),
      json.state.markets_count,
      MatchStateApi2.fromJson(json.state),
      json.info,
      id.startsWith('bc') ? 'bc' : 'bg',
      new Participants(home.join(','), away.join(',')),
      json.group ? json.group.id === TOP_GROUP_ID : undefined,
      json.name,
      json.rank,
      integrations.livescorepro_id,
      integrations.scoreframe_id,
      id.startsWith('bc:') && DISCIPLINES_WITH_BC_VIZU.includes(discipline.id),
      integrations.bg_betbuilder,
      integrations.abios_enabled,
      integrations.score_tracker,
      undefined,
      MatchStreamsApi2.fromJson(json.streams ?? {}),
      integrations.betbuilder_id,
    );
  }

  static fromJsonArray(list: readonly MatchJson[] | null | undefined): MatchApi2[] {
    return recordsFromJson(list, MatchApi2.fromJson);
  }

  static mergeWithMatchPartial(match: MatchApi2, changes: MatchChanges): MatchApi2 {
    return new MatchApi2(
      match.id,
      match.date,
      match.away,
      match.awayEn,
      match.home,
      match.homeEn,
      match.discipline,
      match.region,
      match.league,
      match.sportsGroups,
      changes.marketsCount,
      changes.state,
      changes.info,
      match.provider,
      match.participants,
      match.isTopGroup,
      match.name,
      changes.rank ?? match.rank,
      changes.livescoreproId,
      changes.scoreframeId,
      match.bcVizuExist,
      changes.bgBetbuilderExist,
      changes.abiosEnabled,
      changes.scoreTracker,
      match.streamUrl,
      changes.streams ?? match.streams,
      match.betbuilderId,
    );
  }

  /** What the visualisation widgets read of a match; nothing when there is nothing for them to draw. */
  static toApi1PartialVisualizations(
    match: MatchApi2 | null | undefined,
    stats: MatchStatsApi2 | null | undefined,
  ): Match | undefined {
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
    return [stats?.info, match.info].filter((info) => !!info).join(' ') || null;
  }

  static isVizuOrScoreFrameExist(match: MatchApi2): boolean {
    return !!match.livescoreproId || (!match.state.isLive && !!match.scoreframeId);
  }
}
