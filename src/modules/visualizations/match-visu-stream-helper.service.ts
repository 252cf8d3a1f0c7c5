import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { UserQueries } from '@modules/shared/user/user-queries';

/** Which visualisations and streams a match has. */
@Injectable({ providedIn: 'root' })
export class MatchVisuStreamHelper {
  private readonly config = inject(EnvironmentHelper).config;
  private readonly userInfo$ = inject(UserQueries).infoResponseSubject$;

  hasMatchStatscoreVisu({ state, livescoreproId }: MatchApi2): boolean {
    return state.isLive && !!livescoreproId;
  }

  hasMatchStatscoreScoreFrame({ state, scoreframeId }: MatchApi2): boolean {
    return !state.isLive && !!scoreframeId;
  }

  hasMatchStatscoreVisuOrScoreFrame(match: MatchApi2): boolean {
    return this.hasMatchStatscoreVisu(match) || this.hasMatchStatscoreScoreFrame(match);
  }

  hasMatchBcVisu({ state, bcVizuExist }: MatchApi2): boolean {
    return !this.config.bcVisuDisabled && state.isLive && bcVizuExist;
  }

  hasMatchAnyVisu(match: MatchApi2): boolean {
    return this.hasMatchBcVisu(match) || this.hasMatchStatscoreVisuOrScoreFrame(match);
  }

  hasMatchTwitch({ streams, abiosEnabled }: MatchApi2): boolean {
    return (streams.enabled && streams.stream_provider === 'twitch') || !!abiosEnabled;
  }

  hasMatchYouTube({ streams }: MatchApi2): boolean {
    return streams.enabled && streams.stream_provider === 'youtube';
  }

  /** Whether the signed-in user may watch the match where they are. */
  hasTvStream({ streams }: MatchApi2): boolean {
    const info = this.userInfo$.value;
    return (
      streams.enabled &&
      info?.status === GetInfoStatus.logged &&
      !!info.country_ip &&
      streams.countries.includes(info.country_ip)
    );
  }
}
