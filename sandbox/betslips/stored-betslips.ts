/*
 * Keeps the payload of a betslip under a number for a limited time and serves it over two routes,
 * one to store and one to fetch. Time is read from the offer's clock, so moving that clock also
 * lets betslips run out.
 */
import { FastifyInstance } from 'fastify';
import { requireApiHeaders } from '../http/api-headers';
import { known, refuse } from '../http/refusals';
import type { Operator } from '../operator';
import { Generation } from './bet-record';

const MINUTE = 60;

interface StoredBetslip {
  readonly payload: string;
  /**
   * In milliseconds, like the offer's clock.
   */
  readonly until: number;
}

/** Betslips that somebody takes up again elsewhere, by their number. */
export class StoredBetslips {
  /**
   * Expired entries stay, because the next number comes from the size of the map: the first is
   * 17654321, the second 25308642. Removing entries would give out numbers again.
   */
  private readonly betslips = new Map<string, StoredBetslip>();

  constructor(private readonly offer: { readonly now: number }) {}

  /** It lives for so many seconds, but at least for a minute. */
  add(payload: string, ttl: number): string {
    // Eight digits that don't follow each other.
    const number = String(10_000_000 + (((this.betslips.size + 1) * 7_654_321) % 90_000_000));
    // A ttl of 10 is raised to 60 seconds, one of 300 stays.
    this.betslips.set(number, { payload, until: this.offer.now + Math.max(ttl, MINUTE) * 1000 });
    return number;
  }

  get(number: string): string | undefined {
    const betslip = this.betslips.get(number);
    // An unknown number and an expired one look the same to the caller.
    return betslip && betslip.until > this.offer.now ? betslip.payload : undefined;
  }
}

export function serveStoredBetslips(app: FastifyInstance, operator: Operator, generation: Generation): void {
  app.post<{ Body: { ttl?: unknown; payload?: unknown } | null }>(
    '/cache/',
    { preHandler: requireApiHeaders },
    async ({ body }) => {
      const { ttl, payload } = body ?? {};
      if (typeof ttl !== 'number' || typeof payload !== 'string') {
        return refuse({ title: 'Bilhete inválido', detail: 'Este bilhete de apostas não pode ser guardado.' });
      }
      const number = operator.storedBetslips.add(payload, ttl);
      return generation === 1 ? { id: number } : { cache_id: number };
    },
  );

  app.get<{ Params: { number: string } }>('/cache/:number', { preHandler: requireApiHeaders }, async ({ params }) => ({
    payload: known(operator.storedBetslips.get(params.number)),
  }));
}
