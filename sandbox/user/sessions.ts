import type { UserInfo } from '@modules/shared/models/user-info';
import { FastifyReply, FastifyRequest } from 'fastify';
import { randomUUID } from 'node:crypto';
import { refuse } from '../http/refusals';
import { Account } from './accounts';
import { PlayerDetails } from './players';

const cookieName = 'sessionid';

/** The user as the betting system knows them. */
export interface Client {
  readonly isTest: boolean;
  readonly oddsBetslipBehavior: Account['oddsBetslipBehavior'];
}

/** `isTest` goes into the record of the betting system. */
export type SessionInfo = UserInfo & { readonly isTest?: boolean };

/** One signed-in browser. */
export class Session {
  /** Names the user's channel on the sockets. The cookie holds another one, which no page can read. */
  readonly id = randomUUID();
  /** By which outside providers know the user. */
  readonly providerToken = randomUUID();
  private readonly isTest: boolean;

  constructor(
    readonly account: Account,
    /** What the user information says in this session alone. */
    private ownInfo: SessionInfo,
  ) {
    this.isTest = ownInfo.isTest === true;
  }

  get details(): PlayerDetails {
    return this.account.details;
  }

  get client(): Client {
    return { isTest: this.isTest, oddsBetslipBehavior: this.account.oddsBetslipBehavior };
  }

  get info(): UserInfo {
    return { ...this.account.info, ...this.ownInfo };
  }

  /** The user has told or accepted something, which holds in every session from now on. */
  learn(info: UserInfo): void {
    this.account.change({ info });
    this.ownInfo = Object.fromEntries(Object.entries(this.ownInfo).filter(([name]) => !Object.hasOwn(info, name)));
  }
}

/** The signed-in browsers, each known by its cookie. */
export class Sessions {
  private readonly byCookie = new Map<string, Session>();

  of(request: FastifyRequest): Session | undefined {
    return this.byCookie.get(request.cookies[cookieName] ?? '');
  }

  find(id: string): Session | undefined {
    return [...this.byCookie.values()].find((session) => session.id === id);
  }

  findByProviderToken(token: string): Session | undefined {
    return [...this.byCookie.values()].find(({ providerToken }) => providerToken === token);
  }

  /** The session of a request that only signed-in users may make. */
  require(request: FastifyRequest): Session {
    return this.of(request) ?? refuse({ detail: 'Authentication credentials were not provided.' }, 403);
  }

  /** Signs the asking browser in. Whoever was signed in there before is signed out. */
  open(request: FastifyRequest, reply: FastifyReply, account: Account, ownInfo: SessionInfo): void {
    this.forget(request);
    account.purse.beginVisit();
    const cookie = randomUUID();
    this.byCookie.set(cookie, new Session(account, ownInfo));
    reply.setCookie(cookieName, cookie, { path: '/', httpOnly: true, sameSite: 'lax' });
  }

  close(request: FastifyRequest, reply: FastifyReply): void {
    this.forget(request);
    reply.clearCookie(cookieName, { path: '/' });
  }

  /** Ends all sessions of an account. Its browsers learn of it only when they ask. */
  closeAll(login: string): void {
    for (const [cookie, { details }] of this.byCookie) {
      if (details.login === login) {
        this.byCookie.delete(cookie);
      }
    }
  }

  private forget(request: FastifyRequest): void {
    this.byCookie.delete(request.cookies[cookieName] ?? '');
  }
}
