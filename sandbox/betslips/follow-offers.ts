/*
 * Publishes early cash-out offers on the socket keys of signed-in players, driven by two streams:
 * changes of the offer and bets just placed. Both lead to tell, which works out the offer for one
 * ticket and compares it with what the shared map says that key heard last. Unsubscribing the
 * returned subscription ends both streams.
 */
import { Subscription } from 'rxjs';
import type { Operator } from '../operator';
import { EarlyCashout, earlyCashoutOf } from './early-cashout';
import { Ticket, picksOf } from './ticket';

const userChannel = 'user_';

/** Tells every signed-in player who listens what an early cash-out of their bets pays now, whenever it changes. */
export function followOffers(operator: Operator): Subscription {
  const told = new Map<string, EarlyCashout>();
  const subscription = operator.offer.changes$.subscribe(({ markets, matches }) => {
    // Markets count by the match they belong to, so a change in one market touches each ticket
    // with a pick on that match.
    const changed = new Set([...matches, ...markets].map(({ match_id: id }) => id));
    for (const { key, login } of listeningUsers(operator)) {
      const tickets = operator.bets.of(login);
      tickets
        .filter((ticket) => picksOf(ticket).some(({ matchId }) => changed.has(matchId)))
        .forEach((ticket) => tell(operator, key, ticket, told));
    }
  });
  subscription.add(
    // The other pages of the player learn of it at once.
    operator.bets.paid$.subscribe(({ login, ticket }) =>
      listeningUsers(operator)
        .filter((user) => user.login === login)
        .forEach(({ key }) => tell(operator, key, ticket, told)),
    ),
  );
  return subscription;
}

function listeningUsers({ connections, sessions }: Operator): { readonly key: string; readonly login: string }[] {
  const keys = connections.find('/op/sockets/').flatMap(({ subscriptions }) => subscriptions);
  // Several connections may subscribe to the same key; the set keeps one, as publishing goes by
  // key.
  return [...new Set(keys)]
    .filter((key) => key.startsWith(userChannel))
    .map((key) => ({ key, login: sessions.find(key.slice(userChannel.length))?.details.login ?? '' }));
}

function tell({ connections, offer }: Operator, key: string, ticket: Ticket, told: Map<string, EarlyCashout>): void {
  const { active, amount } = earlyCashoutOf(ticket, offer.world);
  const last = told.get(key + ticket.uuid);
  // A ticket not yet told has no last entry, so its first offer goes out whatever it is.
  if (last?.active !== active || last.amount !== amount) {
    told.set(key + ticket.uuid, { active, amount });
    connections.publish('/op/sockets/', key, {
      type: 'early_cashout',
      data: { betslipId: ticket.id, active, value: amount },
    });
  }
}
