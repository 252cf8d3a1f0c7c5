import { known } from '../http/refusals';
import type { Service } from '../services';
import { AccountChanges } from '../user/accounts';
import type { SessionInfo } from '../user/sessions';

interface WithLogin {
  readonly login: string;
}

/** Tests sign browsers in and out without the form, and change what the operator knows of a user. */
export const accountControls: Service = async (app, { operator }) => {
  const { accounts, sessions } = operator;

  app.post<{ Body: { login?: string; info?: SessionInfo } | undefined }>('/session', async (request, reply) => {
    const { login = 'marina', info } = request.body ?? {};
    const account = accounts.find(login);
    if (!account) {
      return reply.code(404).send({ error: `Nobody has the login "${login}".` });
    }
    sessions.open(request, reply, account, { last_login_at: operator.time(), ...info });
    return reply.code(204).send();
  });

  app.delete('/session', async (request, reply) => {
    sessions.close(request, reply);
    return reply.code(204).send();
  });

  /** An unknown login becomes a new account. */
  app.put<{ Params: WithLogin; Body: AccountChanges }>('/accounts/:login', async ({ params, body }, reply) => {
    accounts.change(params.login, body);
    return reply.code(204).send();
  });

  /** Every movement of a player's money, the latest first. */
  app.get<{ Params: WithLogin }>(
    '/accounts/:login/bookings',
    async ({ params }) => known(accounts.find(params.login)).purse.bookings,
  );

  app.delete<{ Params: WithLogin }>('/accounts/:login/session', async ({ params }, reply) => {
    sessions.closeAll(params.login);
    return reply.code(204).send();
  });
};
