import { filter, map, Subject } from 'rxjs';
import { LivingWorld } from '../living-world';
import type { Accounts } from '../user/accounts';
import { World, finishedMatches, outcomeOf } from '../world';
import { betRecord, statusOf } from './bet-record';
import { firstTickets } from './first-tickets';
import { Pick, Ticket, TicketDraft, picksOf, uuidOf } from './ticket';
import { UnprintedCoupons } from './unprinted-coupons';

/** The bets of all players. A new world begins with new ones. */
export class BetBook {
  /** Bets that were just paid out, by the login of their player. */
  readonly paid$ = new Subject<{ readonly login: string; readonly ticket: Ticket }>();

  readonly unprinted = new UnprintedCoupons();

  /** In milliseconds: so long after a match its bets have no outcome yet. */
  outcomeDelay = 0;
  private readonly undecided = new Set<string>();

  private world?: World;
  private byLogin = new Map<string, Ticket[]>();
  /** Above those of the first bets. */
  private lastId = 990_000;

  constructor(
    private readonly offer: LivingWorld,
    private readonly accounts: Accounts,
  ) {
    offer.changes$
      .pipe(
        filter(() => this.world === offer.world),
        map(({ matches }) => matches.filter(({ state }) => state.status === 'closed')),
        filter((ended) => ended.length > 0),
      )
      .subscribe((ended) => {
        if (this.outcomeDelay) {
          ended.forEach(({ match_id: id }) => this.holdOutcome(id));
        }
        this.settle(offer.world);
      });
  }

  /** The latest first. */
  of(login: string): readonly Ticket[] {
    return this.current().get(login) ?? [];
  }

  find(uuid: string): Ticket | undefined {
    return [...this.current().values()].flat().find((ticket) => ticket.uuid === uuid);
  }

  /** Takes the bet of a player at this moment. */
  add(login: string, draft: TicketDraft): Ticket {
    const id = ++this.lastId;
    const ticket = { ...draft, id, uuid: uuidOf(id), created: new Date(this.offer.time).toISOString() };
    this.current().set(login, [ticket, ...this.of(login)]);
    return ticket;
  }

  private holdOutcome(matchId: string): void {
    this.undecided.add(matchId);
    setTimeout(() => this.undecided.delete(matchId), this.outcomeDelay).unref();
  }

  private current(): Map<string, Ticket[]> {
    const { world } = this.offer;
    if (this.world !== world) {
      this.world = world;
      this.byLogin = firstTickets(world);
    }
    this.settle(world);
    return this.byLogin;
  }

  /**
   * Bets on matches that are over get their outcome; a match that nobody remembers counts as called off. What a bet has
   * won is paid once its last match is over.
   */
  private settle(world: World): void {
    const isOver = ({ matchId, outcome }: Pick): boolean =>
      !outcome &&
      !this.undecided.has(matchId) &&
      (world.matches.get(matchId)?.match.state.status ?? 'closed') === 'closed';
    const due = [...this.byLogin].flatMap(([login, tickets]) =>
      tickets.filter((ticket) => picksOf(ticket).some(isOver)).map((ticket) => ({ login, ticket })),
    );
    if (due.length === 0) {
      return;
    }
    const finished = new Map(finishedMatches(world).map((match) => [match.match.match_id, match]));
    for (const { login, ticket } of due) {
      const picks = picksOf(ticket);
      for (const pick of picks.filter(isOver)) {
        const match = finished.get(pick.matchId);
        pick.outcome = (match && outcomeOf(world, match, pick.selectionId)) ?? 'returned';
      }
      const { net } = betRecord(ticket, world, 2).payout;
      if (!ticket.payout && net > 0 && picks.every(({ outcome }) => outcome)) {
        // A stake that comes back is what it was.
        const money = ticket.bonus && statusOf(ticket) === 'return' ? 'bonus' : 'real';
        // What a bet of a shop has won waits there for its coupon.
        if (!ticket.place) {
          this.accounts.find(login)?.purse.book('win', net, new Date(world.now).toISOString(), money);
        }
      }
    }
  }
}
