import { FastifyReply, FastifyRequest } from 'fastify';
import { randomUUID } from 'node:crypto';
import { UserInfo, players } from './players';

const cookieName = 'sessionid';

/** One signed-in browser. */
export interface Session {
  readonly id: string;
  /** What the user information says of this user. */
  info: UserInfo;
}

/** The signed-in browsers, each known by its cookie. */
export class Sessions {
  private readonly byId = new Map<string, Session>();

  of(request: FastifyRequest): Session | undefined {
    return this.byId.get(request.cookies[cookieName] ?? '');
  }

  /** Signs the asking browser in; false when nobody has this login. */
  open(reply: FastifyReply, login: string, info: UserInfo = {}): boolean {
    const player = Object.hasOwn(players, login) ? players[login] : undefined;
    if (!player) {
      return false;
    }
    const id = randomUUID();
    this.byId.set(id, { id, info: { ...player, last_login_at: new Date().toISOString(), ...info } });
    reply.setCookie(cookieName, id, { path: '/', httpOnly: true, sameSite: 'lax' });
    return true;
  }

  close(request: FastifyRequest, reply: FastifyReply): void {
    this.byId.delete(request.cookies[cookieName] ?? '');
    reply.clearCookie(cookieName, { path: '/' });
  }
}
