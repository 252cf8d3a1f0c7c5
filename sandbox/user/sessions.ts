import { FastifyReply, FastifyRequest } from 'fastify';
import { randomUUID } from 'node:crypto';
import { PlayerDetails, UserInfo, players } from './players';

const cookieName = 'sessionid';

/** One signed-in browser. */
export interface Session {
  readonly id: string;
  readonly details: PlayerDetails;
  /** What the user information says of this user. */
  info: UserInfo;
  client: Client;
}

/** The user as the betting system knows them. */
export interface Client {
  readonly isTest: boolean;
  /** What the betslip does when odds change: "none", "accept_any" or "accept_higher". */
  readonly oddsBetslipBehavior: string;
}

/** Ends a request with 403. */
class NotSignedIn extends Error {
  readonly statusCode = 403;

  constructor() {
    super('Authentication credentials were not provided.');
  }
}

/** The signed-in browsers, each known by its cookie. */
export class Sessions {
  private readonly byId = new Map<string, Session>();

  of(request: FastifyRequest): Session | undefined {
    return this.find(request.cookies[cookieName] ?? '');
  }

  find(id: string): Session | undefined {
    return this.byId.get(id);
  }

  /** The session of a request that only signed-in users may make. */
  require(request: FastifyRequest): Session {
    const session = this.of(request);
    if (!session) {
      throw new NotSignedIn();
    }
    return session;
  }

  /** Signs the asking browser in; undefined when nobody has this login. */
  open(reply: FastifyReply, login: string, info: UserInfo = {}): Session | undefined {
    const player = Object.hasOwn(players, login) ? players[login] : undefined;
    if (!player) {
      return undefined;
    }
    const session: Session = {
      id: randomUUID(),
      details: player.details,
      info: { ...player.info, ...info },
      client: { isTest: info['isTest'] === true, oddsBetslipBehavior: 'none' },
    };
    this.byId.set(session.id, session);
    reply.setCookie(cookieName, session.id, { path: '/', httpOnly: true, sameSite: 'lax' });
    return session;
  }

  close(request: FastifyRequest, reply: FastifyReply): void {
    this.byId.delete(request.cookies[cookieName] ?? '');
    reply.clearCookie(cookieName, { path: '/' });
  }
}
