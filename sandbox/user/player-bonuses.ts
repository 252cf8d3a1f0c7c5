import { BonusStatus } from '@modules/user-manager/models/bonus-status.enum';
import type { QueuedBonus } from '@modules/user-manager/models/wallet-records';

const DAY = 86_400_000;
/** Of every amount in the records below. */
const CURRENCY = 'BRL';

export interface GivenBonus {
  readonly id: number;
  readonly product: string;
  readonly grant_date: string;
  readonly expiry_date: string;
  readonly granted_amount: number;
  readonly status: string;
  readonly raw_status: BonusStatus;
  /** What has been staked of `redemption_amount`, which has to be. */
  readonly turnover_sum: number;
  readonly redemption_amount: number;
  /** What is left of it, and of the deposit that it belongs to. */
  readonly active_bonus_balance: { readonly real: string; readonly bonus: string; readonly currency: string };
}

/** What is left out of a record is made up. */
export interface BonusChanges {
  readonly given?: readonly Partial<GivenBonus>[];
  readonly waiting?: readonly Partial<QueuedBonus>[];
}

/** The bonuses of one player, those that wait in the order in which they will be applied. */
export class PlayerBonuses {
  given: readonly GivenBonus[] = [];
  waiting: readonly QueuedBonus[] = [];

  constructor(start: BonusChanges = {}) {
    this.change(start);
  }

  /** Each list takes the place of the former one. */
  change({ given, waiting }: BonusChanges): void {
    this.given = given?.map((bonus, index) => ({ ...givenBonus(100 + index), ...bonus })) ?? this.given;
    this.waiting = waiting?.map((bonus, index) => ({ ...waitingBonus(200 + index), ...bonus })) ?? this.waiting;
  }

  /** A bonus for the sportsbook, in force from now on. */
  give(amount: number): GivenBonus {
    const id = Math.max(99, ...this.given.map((bonus) => bonus.id)) + 1;
    const balance = { real: '0.00', bonus: amount.toFixed(2), currency: CURRENCY };
    const bonus = { ...givenBonus(id), grant_date: inDays(0), granted_amount: amount, active_bonus_balance: balance };
    this.given = [bonus, ...this.given];
    return bonus;
  }

  /** A place further to the front, or to the end; at either of them nothing changes. */
  move(item: QueuedBonus, places: number): void {
    const others = this.waiting.filter((other) => other !== item);
    const place = Math.max(0, this.waiting.indexOf(item) + places);
    this.waiting = others.toSpliced(place, 0, item);
  }

  removeWaiting(item: QueuedBonus): void {
    this.waiting = this.waiting.filter((other) => other !== item);
  }

  cancel(bonus: GivenBonus): void {
    const cancelled = { ...bonus, status: 'Cancelado', raw_status: BonusStatus.canceled };
    this.given = this.given.map((other) => (other === bonus ? cancelled : other));
  }
}

/** So many days from now; before it when there are less than 0. */
export function inDays(days: number): string {
  return new Date(Date.now() + days * DAY).toISOString();
}

/** As lists of waiting bonuses have it, for people to read. */
export function minuteInDays(days: number): string {
  return inDays(days).slice(0, 16).replace('T', ' ');
}

/** As lists of free spins have it. */
export function dayInDays(days: number): string {
  return inDays(days).slice(0, 10).split('-').reverse().join('.');
}

function givenBonus(id: number): GivenBonus {
  return {
    id,
    product: 'sportsbook',
    grant_date: inDays(-5),
    expiry_date: inDays(25),
    granted_amount: 20,
    status: 'Ativo',
    raw_status: BonusStatus.active,
    turnover_sum: 0,
    redemption_amount: 100,
    active_bonus_balance: { real: '0.00', bonus: '20.00', currency: CURRENCY },
  };
}

function waitingBonus(id: number): QueuedBonus {
  return {
    id,
    product: 'sportsbook',
    enqueueing_date: minuteInDays(-2),
    bonus_amount: 10,
    bonus_base_deposit: 10,
    bonus_currency: CURRENCY,
    status: 'Q',
    days_valid: 30,
  };
}
