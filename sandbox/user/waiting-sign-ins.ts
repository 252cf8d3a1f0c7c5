import { FastifyReply, FastifyRequest } from 'fastify';
import { randomUUID } from 'node:crypto';
import { refuse } from '../http/refusals';
import { Account } from './accounts';

const cookieName = 'waitingid';

/** Browsers in which a right password wasn't enough. Only there the code counts that was sent to the user. */
export class WaitingSignIns {
  private readonly byCookie = new Map<string, Account>();

  open(reply: FastifyReply, account: Account): void {
    const cookie = randomUUID();
    this.byCookie.set(cookie, account);
    reply.setCookie(cookieName, cookie, { path: '/', httpOnly: true, sameSite: 'lax' });
  }

  /** Whose code the asking browser may tell. */
  require(request: FastifyRequest): Account {
    const account = this.byCookie.get(request.cookies[cookieName] ?? '');
    return account ?? refuse({ detail: 'No sign-in waits for a code here.' }, 403);
  }

  close(request: FastifyRequest, reply: FastifyReply): void {
    this.byCookie.delete(request.cookies[cookieName] ?? '');
    reply.clearCookie(cookieName, { path: '/' });
  }
}
