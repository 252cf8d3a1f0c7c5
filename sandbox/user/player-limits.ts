import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import { periodStart } from './limit-periods';
import type { BookingKind, Purse } from './purse';

const { DAY, WEEK, MONTH } = MyLimitPeriod;
const { DEPOSIT, WAGER, LOST, GAME_SESSION_TIME, REALITY_CHECK_INTERVAL, SINGLE_BET } = MyLimitType;

/** Until a change that isn't stricter holds. */
const WAITING_TIME = 24 * 3_600_000;

/** Amounts, or minutes. 0 is no limit. */
export interface LimitChoice {
  readonly type: MyLimitType;
  readonly period: MyLimitPeriod;
  readonly value: number;
}

/** A limit as an account begins with it. */
export interface StartingLimit extends LimitChoice {
  /** What is used of it already, in the period that runs then. */
  readonly used?: number;
  readonly next?: { readonly value: number; readonly inHours: number };
}

export interface StartingLimits {
  /** One limit a kind, with its period, in place of one for each period. */
  readonly isPlain?: boolean;
  /** All others are unlimited. */
  readonly limits?: readonly StartingLimit[];
  /** Suggested to a player who has none, such as { "deposit_D": "50.00" }. */
  readonly defaults?: Readonly<Record<string, string>>;
}

export interface HeldLimit extends LimitChoice {
  readonly used: number;
  readonly next?: LimitChoice & { readonly from: number };
}

const parallelKinds: readonly (readonly [MyLimitType, readonly MyLimitPeriod[]])[] = [
  [DEPOSIT, [DAY, WEEK, MONTH]],
  [WAGER, [DAY, WEEK, MONTH]],
  [LOST, [DAY, WEEK, MONTH]],
  [GAME_SESSION_TIME, [DAY]],
  [REALITY_CHECK_INTERVAL, [DAY]],
];
const plainKinds: typeof parallelKinds = [WAGER, LOST, DEPOSIT, SINGLE_BET, GAME_SESSION_TIME].map((type) => [
  type,
  [DAY],
]);

/** Which bookings use up a limit, and which give some of it back. */
const usingUp: Readonly<Partial<Record<MyLimitType, Readonly<Partial<Record<BookingKind, 1 | -1>>>>>> = {
  [DEPOSIT]: { deposit: 1 },
  [WAGER]: { stake: 1 },
  [LOST]: { stake: 1, win: -1, 'cash-out': -1 },
};

/** The limits that one player has set, and how much of them is left. */
export class PlayerLimits {
  private held: readonly HeldLimit[] = [];
  /** When somebody asked for the first time: what was used before belongs to the periods of then. */
  private begun?: number;

  constructor(
    private readonly start: StartingLimits,
    private readonly purse: Purse,
  ) {}

  get isPlain(): boolean {
    return !!this.start.isPlain;
  }

  get defaults(): NonNullable<StartingLimits['defaults']> {
    return this.start.defaults ?? {};
  }

  at(now: number): readonly HeldLimit[] {
    if (this.begun === undefined) {
      this.begun = now;
      this.held = this.begin(now);
    }
    this.held = this.held.map((limit) =>
      limit.next && limit.next.from <= now ? { ...limit, ...limit.next, next: undefined } : limit,
    );
    return this.held;
  }

  used({ type, period, used }: HeldLimit, now: number): number {
    const start = periodStart(period, now);
    const before = start <= (this.begun ?? now) ? used : 0;
    const kinds = usingUp[type] ?? {};
    const booked = this.purse.bookings
      .filter(({ time, money }) => money === 'real' && Date.parse(time) >= start)
      .reduce((sum, { kind, amount }) => sum + amount * (kinds[kind] ?? 0), 0);
    return Math.max(0, before + booked);
  }

  /** The highest amount that no limit of this kind forbids now. */
  left(type: MyLimitType, now: number): number {
    const limits = this.at(now).filter((limit) => limit.type === type && limit.value > 0);
    return Math.min(...limits.map((limit) => limit.value - (type === SINGLE_BET ? 0 : this.used(limit, now))));
  }

  /** What the limits would be with these changes. A stricter one holds at once, any other a day later. */
  changed(choices: readonly LimitChoice[], now: number): readonly HeldLimit[] {
    return this.at(now).map((limit) => {
      const choice = choices.find(
        ({ type, period }) => type === limit.type && (this.isPlain || period === limit.period),
      );
      return choice ? change(limit, choice, now) : limit;
    });
  }

  set(limits: readonly HeldLimit[]): void {
    this.held = limits;
  }

  private begin(now: number): readonly HeldLimit[] {
    return (this.isPlain ? plainKinds : parallelKinds).flatMap(([type, periods]) =>
      periods.map((period): HeldLimit => {
        const known = this.start.limits?.find((one) => one.type === type && (this.isPlain || one.period === period));
        const limit = { type, period, value: 0, ...known };
        const next = known?.next;
        return {
          ...limit,
          used: known?.used ?? 0,
          next: next && { type, period: limit.period, value: next.value, from: now + next.inHours * 3_600_000 },
        };
      }),
    );
  }
}

function change(limit: HeldLimit, choice: LimitChoice, now: number): HeldLimit {
  if (limit.next && isSame(limit.next, choice)) {
    return limit;
  }
  if (isSame(limit, choice)) {
    return { ...limit, next: undefined };
  }
  const isStricter =
    choice.value > 0 && (limit.value === 0 || (choice.period === limit.period && choice.value < limit.value));
  return isStricter
    ? { ...limit, ...choice, next: undefined }
    : { ...limit, next: { ...choice, from: now + WAITING_TIME } };
}

function isSame(one: LimitChoice, other: LimitChoice): boolean {
  return one.value === other.value && (one.value === 0 || one.period === other.period);
}
