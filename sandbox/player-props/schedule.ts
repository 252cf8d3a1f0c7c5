import { mapPlayerBetsLeague } from '@modules/shared/helpers/map-player-bets-league';
import { World } from '../world';

/** A match with bets on single players, as the provider lists it. */
export interface ScheduledEvent {
  readonly event: number | string;
  readonly status: string;
  /** The provider's own id. */
  readonly leagueId?: number;
  readonly title: string;
}

/** The one league that the provider covers. */
const LEAGUE = 507;

export function playerPropsSchedule(world: World): ScheduledEvent[] {
  return [...world.matches.values()]
    .filter(({ match }) => match.state.is_pre && match.sports_groups_ids.includes(LEAGUE))
    .map(({ match: { match_id, home, away } }) => ({
      event: match_id,
      status: 'open',
      leagueId: mapPlayerBetsLeague(LEAGUE),
      title: [home, away].join(' - '),
    }));
}
