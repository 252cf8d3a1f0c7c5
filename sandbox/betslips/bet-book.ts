import { LivingWorld } from '../living-world';
import { World, finishedMatches } from '../world';
import { firstTickets } from './first-tickets';
import { Pick, Ticket } from './ticket';

/** The bets of all players. A new world begins with new ones. */
export class BetBook {
  private world?: World;
  private byLogin = new Map<string, Ticket[]>();

  constructor(private readonly offer: LivingWorld) {}

  /** The latest first. */
  of(login: string): readonly Ticket[] {
    return this.current().get(login) ?? [];
  }

  find(uuid: string): Ticket | undefined {
    return [...this.current().values()].flat().find((ticket) => ticket.uuid === uuid);
  }

  private current(): ReadonlyMap<string, Ticket[]> {
    const { world } = this.offer;
    if (this.world !== world) {
      this.world = world;
      this.byLogin = firstTickets(world);
    }
    this.settle(world);
    return this.byLogin;
  }

  /** Bets on matches that are over get their outcome; a match that nobody remembers counts as called off. */
  private settle(world: World): void {
    const isOver = ({ matchId, outcome }: Pick): boolean =>
      !outcome && (world.matches.get(matchId)?.match.state.status ?? 'closed') === 'closed';
    const due = [...this.byLogin.values()].flat().flatMap(({ picks }) => picks.filter(isOver));
    if (due.length > 0) {
      const finished = new Map(finishedMatches(world).map((match) => [match.match.match_id, match]));
      for (const pick of due) {
        pick.outcome = finished.get(pick.matchId)?.outcomes.get(pick.selectionId) ?? 'returned';
      }
    }
  }
}
