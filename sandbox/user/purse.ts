import type { UserBalance } from '@modules/shared/models/user-balance';

export type BookingKind = 'deposit' | 'withdrawal' | 'stake' | 'win' | 'cash-out' | 'bonus' | 'points';

/** A bonus lies apart from the user's own money. */
export type Money = 'real' | 'bonus';

/** What was booked once. */
export interface Booking {
  readonly kind: BookingKind;
  /** As it was booked: the kind tells whether it came or left. Below 0 something was taken back. */
  readonly amount: number;
  readonly money: Money;
  readonly time: string;
  /** So much there was of this money afterwards. */
  readonly balance: number;
}

const leaving: readonly BookingKind[] = ['withdrawal', 'stake'];

/** The money of one player. Whoever moves some books it here, and every figure follows. */
export class Purse {
  private readonly booked: Booking[] = [];
  /** Since the sign-in, or since a test has set the figure. */
  private staked = 0;

  constructor(private figures: UserBalance) {}

  /** The latest first. */
  get bookings(): readonly Booking[] {
    return this.booked.toReversed();
  }

  /** As the wallet tells it. */
  get balance(): UserBalance {
    return {
      ...this.figures,
      cash_used_in_session: written(Number(this.figures.cash_used_in_session ?? 0) + this.staked),
    };
  }

  /** Tests set any figure; later bookings count from there. */
  set(figures: Partial<UserBalance>): void {
    this.figures = { ...this.figures, ...figures };
    this.staked = figures.cash_used_in_session === undefined ? this.staked : 0;
  }

  holds(money: Money): number {
    return Number(money === 'real' ? this.figures.balance : this.figures.bonus_balance) || 0;
  }

  /** Nothing can go below 0: ask first what the purse holds. A negative amount takes back what was booked before. */
  book(kind: BookingKind, amount: number, time: string, money: Money = 'real'): void {
    const difference = leaving.includes(kind) ? -amount : amount;
    const balance = cents(this.holds(money) + difference);
    if (!(balance >= 0)) {
      throw new Error(`The purse holds too little for this ${kind}.`);
    }
    this.figures =
      money === 'real'
        ? { ...this.figures, balance }
        : {
            ...this.figures,
            bonus_balance: written(balance),
            bonus_part: written(Math.max(0, Number(this.figures.bonus_part ?? 0) + difference)),
          };
    if (kind === 'stake') {
      this.staked += amount;
    }
    this.booked.push({ kind, amount, money, time, balance });
  }

  /** From now on the stakes of another visit are counted. */
  beginVisit(): void {
    this.staked = 0;
  }
}

function cents(amount: number): number {
  return Math.round(amount * 100) / 100;
}

/** Some figures are texts with two decimals. */
function written(amount: number): string {
  return (amount || 0).toFixed(2);
}
