/*
 * Builds the record by which a known match is updated. The nested integrations are flattened into
 * fields of the record, and the state and the streams become models of their own.
 */
import { MatchChanges } from '@modules/shared/models/match-api2';
import { MatchStateApi2 } from '@modules/shared/models/match-state-api2';
import { MatchStreamsApi2 } from '@modules/shared/models/match-streams-api2';
import { MatchJson } from '@modules/shared/models/offer-json';
import { requireKeys } from '@modules/shared/models/records-from-json';

/** What a live change of a match brings to a list that holds the match already. */
export class SocketMatchPartial implements MatchChanges {
  /**
   * As types only, these fields create nothing at runtime; the constructor copies whatever it is
   * given.
   */
  declare readonly id: string;
  declare readonly marketsCount: number;
  declare readonly state: MatchStateApi2;
  declare readonly rank: MatchChanges['rank'];
  declare readonly info: MatchChanges['info'];
  declare readonly livescoreproId: MatchChanges['livescoreproId'];
  declare readonly scoreframeId: MatchChanges['scoreframeId'];
  declare readonly bgBetbuilderExist: MatchChanges['bgBetbuilderExist'];
  declare readonly abiosEnabled: MatchChanges['abiosEnabled'];
  declare readonly scoreTracker: MatchChanges['scoreTracker'];
  declare readonly streams?: MatchStreamsApi2;

  constructor(fields: SocketMatchPartial) {
    Object.assign(this, fields);
  }

  static fromJson(json: MatchJson): SocketMatchPartial {
    // state is read without a guard below, while integrations and streams may be absent.
    requireKeys(json, 'match_id', 'state');
    const { integrations, state, streams } = json;
    // An absent integration or stream still leaves its key on the record, with the value
    // undefined. Whoever spreads the record over a match would thereby overwrite the older value,
    // so "in" doesn't tell whether the message had it.
    return new SocketMatchPartial({
      id: json.match_id,
      marketsCount: state.markets_count,
      state: MatchStateApi2.fromJson(state),
      rank: json.rank,
      info: json.info,
      livescoreproId: integrations?.livescorepro_id,
      scoreframeId: integrations?.scoreframe_id,
      bgBetbuilderExist: integrations?.bg_betbuilder,
      abiosEnabled: integrations?.abios_enabled,
      scoreTracker: integrations?.score_tracker,
      streams: streams ? MatchStreamsApi2.fromJson(streams) : undefined,
    });
  }
}
