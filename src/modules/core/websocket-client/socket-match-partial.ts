import { MatchChanges } from '@modules/shared/models/match-api2';
import { MatchStateApi2 } from '@modules/shared/models/match-state-api2';
import { MatchStreamsApi2 } from '@modules/shared/models/match-streams-api2';
import { MatchJson } from '@modules/shared/models/offer-json';
import { requireKeys } from '@modules/shared/models/records-from-json';

/** What a live change of a match brings to a list that holds the match already. */
export class SocketMatchPartial implements MatchChanges {
  constructor(
    readonly id: string,
    readonly marketsCount: number,
    readonly state: MatchStateApi2,
    readonly rank: MatchChanges['rank'],
    readonly info: MatchChanges['info'],
    readonly livescoreproId: MatchChanges['livescoreproId'],
    readonly scoreframeId: MatchChanges['scoreframeId'],
    readonly bgBetbuilderExist: MatchChanges['bgBetbuilderExist'],
    readonly abiosEnabled: MatchChanges['abiosEnabled'],
    readonly scoreTracker: MatchChanges['scoreTracker'],
    readonly streams: MatchStreamsApi2 | undefined,
  ) {}

  static fromJson(json: MatchJson): SocketMatchPartial {
    requireKeys(json, 'match_id', 'state');
    const { integrations, state, streams } = json;
    return new SocketMatchPartial(
      json.match_id,
      state.markets_count,
      MatchStateApi2.fromJson(state),
      json.rank,
      json.info,
      integrations?.livescorepro_id,
      integrations?.scoreframe_id,
      integrations?.bg_betbuilder,
      integrations?.abios_enabled,
      integrations?.score_tracker,
      streams ? MatchStreamsApi2.fromJson(streams) : undefined,
    );
  }
}
