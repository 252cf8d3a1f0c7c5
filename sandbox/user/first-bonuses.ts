/*
 * Holds the bonuses and free spins that accounts start with, by login. An account looks up its own
 * when it is built; without an entry here it has no free spins. Most dates are given as distances
 * in days, negative ones in the past, and are worked out once, when the module loads.
 */
import { BonusStatus } from '@modules/user-manager/models/bonus-status.enum';
import type { QueuedFreespins } from '@modules/user-manager/models/wallet-records';
import { BonusChanges, dayInDays, inDays, minuteInDays } from './player-bonuses';

/** Rafael has the one that he bets with, and Helena some of every kind. */
export const firstBonuses: Readonly<Record<string, BonusChanges>> = {
  rafael: {
    given: [
      {
        granted_amount: 50,
        redemption_amount: 250,
        expiry_date: '2036-12-31T23:59:59Z',
        active_bonus_balance: { real: '0.00', bonus: '50.00', currency: 'BRL' },
      },
    ],
  },
  helena: {
    given: [
      { turnover_sum: 64 },
      {
        product: 'casino',
        grant_date: inDays(-2),
        expiry_date: inDays(5),
        granted_amount: 10,
        turnover_sum: 70,
        redemption_amount: 350,
        active_bonus_balance: { real: '15.00', bonus: '8.50', currency: 'BRL' },
      },
      {
        grant_date: inDays(-70),
        expiry_date: inDays(-40),
        granted_amount: 30,
        status: 'Concluído',
        raw_status: BonusStatus.completed,
        turnover_sum: 150,
        redemption_amount: 150,
      },
      { product: 'casino', grant_date: inDays(-30), expiry_date: inDays(-23), granted_amount: 12.5, turnover_sum: 40 },
    ],
    waiting: [
      { bonus_amount: 50, bonus_base_deposit: 50 },
      { product: 'casino', enqueueing_date: minuteInDays(-1.2), bonus_amount: 20, days_valid: 7 },
      { enqueueing_date: minuteInDays(-0.4), days_valid: 14 },
    ],
  },
};

export const firstFreeSpins: Readonly<Record<string, readonly QueuedFreespins[]>> = {
  helena: [freeSpins(10, 'Rio de Ouro', 4), freeSpins(25, 'Jardim das Frutas', 3), freeSpins(5, 'Rio de Ouro', 2)],
};

/**
 * Free spins are valid for seven days from the day they were queued. Those queued 4 days ago end
 * in 7 - 4 = 3 days, those from 2 days ago in 5. With more than 7 days the end would lie in the
 * past.
 */
function freeSpins(count: number, game: string, daysAgo: number): QueuedFreespins {
  return {
    freespins: count,
    enqueueing_date: dayInDays(-daysAgo),
    valid_until_date: dayInDays(7 - daysAgo),
    games: [game],
  };
}
