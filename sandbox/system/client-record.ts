import { FastifyInstance } from 'fastify';
import { Operator } from '../operator';
import { Client } from '../user/sessions';

/** The signed-in user's record; both generations of the system API have it, at addresses of their own. */
export function serveClientRecord(app: FastifyInstance, address: string, { sessions }: Operator): void {
  app.get(address, async (request) => sessions.require(request).client);

  app.put<{ Body: Pick<Client, 'oddsBetslipBehavior'> }>(address, async (request) => {
    const session = sessions.require(request);
    session.account.oddsBetslipBehavior = request.body.oddsBetslipBehavior;
    return session.client;
  });
}
