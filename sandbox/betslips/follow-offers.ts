import { Subscription } from 'rxjs';
import type { Operator } from '../operator';
import { WorldChanges } from '../world';
import { EarlyCashout, earlyCashoutOf } from './early-cashout';
import { picksOf } from './ticket';

const userChannel = 'user_';

/** Tells every signed-in player who listens what an early cash-out of their bets pays now, whenever it changes. */
export function followOffers(operator: Operator): Subscription {
  const told = new Map<string, EarlyCashout>();
  return operator.offer.changes$.subscribe((changes) => {
    for (const key of listeningUsers(operator)) {
      tell(operator, key, changes, told);
    }
  });
}

function listeningUsers({ connections }: Operator): ReadonlySet<string> {
  const keys = connections.find('/op/sockets/').flatMap(({ subscriptions }) => subscriptions);
  return new Set(keys.filter((key) => key.startsWith(userChannel)));
}

function tell(
  { bets, connections, offer, sessions }: Operator,
  key: string,
  changes: WorldChanges,
  told: Map<string, EarlyCashout>,
): void {
  const login = sessions.find(key.slice(userChannel.length))?.details.login ?? '';
  const changed = new Set([...changes.matches, ...changes.markets].map(({ match_id: id }) => id));
  for (const ticket of bets.of(login)) {
    if (picksOf(ticket).some(({ matchId }) => changed.has(matchId))) {
      const { active, amount } = earlyCashoutOf(ticket, offer.world);
      const last = told.get(key + ticket.uuid);
      if (last?.active !== active || last.amount !== amount) {
        told.set(key + ticket.uuid, { active, amount });
        connections.publish('/op/sockets/', key, {
          type: 'early_cashout',
          data: { betslipId: ticket.id, active, value: amount },
        });
      }
    }
  }
}
