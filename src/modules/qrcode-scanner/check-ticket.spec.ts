/*
 * Checks the edges of checkTicket and isBetCode: the last valid millisecond, a bet without an id,
 * and code lengths next to the accepted ones.
 */
import type { MyBet } from '@modules/shared/models/my-bet';
import { checkTicket, isBetCode } from './check-ticket';

const bet = { id: 7, created: '2026-12-24T12:00:00.000Z' } as MyBet;

describe('a ticket that is to be exchanged', () => {
  afterEach(() => vi.useRealTimers());

  it('expires at the very instant that it names as its end, and can still be printed', () => {
    // An age of 600,000 ms equals the live time and still passes; one millisecond more is over it.
    const checks = [600_000, 600_001].map((age) => {
      vi.useFakeTimers({ now: Date.parse(bet.created) + age });
      return checkTicket(bet, 600_000);
    });
    expect(checks).toEqual([
      { bet, isExpired: false },
      { bet, isExpired: true, error: 'Este bilhete está expirado.' },
    ]);
  });

  it('is none without a bet behind it, or with a code of another length', () => {
    // The id is tested before the age, so the live time of 0 plays no part.
    expect(checkTicket({ ...bet, id: 0 }, 0)).toEqual({ error: 'Código do bilhete incorreto.' });
    expect([10, 11, 21, 22, 23].filter((length) => isBetCode('A'.repeat(length)))).toEqual([11, 22]);
  });
});
