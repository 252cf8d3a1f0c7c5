/*
 * Shows the limits a player holds, changes them from a form, and settles changes that wait for the
 * player's word. Plain accounts have one limit a kind, whose period can change; the others have
 * parallel limits, one for each kind and period. Both forms are read into the same choices,
 * checked, and turned into a new list by limits.changed. Only limits.set stores that list, after
 * the last check, so a refused form leaves nothing half done.
 */
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import type { MyLimits } from '@modules/user-manager/models/my-limits';
import { refuse } from '../http/refusals';
import type { Service } from '../services';
import { periodStart } from '../user/limit-periods';
import { HeldLimit, LimitChoice, PlayerLimits } from '../user/player-limits';

type LimitsForm = Readonly<Record<string, string | readonly string[] | undefined>>;
type Errors = Readonly<Record<string, readonly string[]>>;

const { DAY, WEEK, MONTH } = MyLimitPeriod;
/**
 * Must run from short to long: conflictsIn takes the index in this list as the length of a period.
 */
const periods = [DAY, WEEK, MONTH];
const periodNames = { [DAY]: 'diário', [WEEK]: 'semanal', [MONTH]: 'mensal' };
const inMinutes = [MyLimitType.GAME_SESSION_TIME, MyLimitType.REALITY_CHECK_INTERVAL];

/** How much the players allow themselves. */
export const limitsRoutes: Service = async (app, { operator }) => {
  const { sessions, offer } = operator;

  app.get(`/${walletApiAddresses.limits}`, async (request) => {
    const { limits, purse } = sessions.require(request).account;
    return limits.isPlain
      ? plainAnswer(limits, offer.now)
      : parallelAnswer(limits, offer.now, purse.balance.currency ?? 'BRL');
  });

  app.post<{ Body: LimitsForm | undefined }>(`/${walletApiAddresses.limits}`, async (request) => {
    const session = sessions.require(request);
    const { limits } = session.account;
    const form = request.body ?? {};
    const choices = limits.isPlain ? plainChoices(form) : parallelChoices(form);
    // Parallel limits are known by kind and period. For a plain account the kind is enough, since
    // the form may move a limit from one period to another. A field whose name couldn't be read
    // has no kind, matches nothing and is refused here.
    const unknown = choices.find(
      ({ type, period }) =>
        !limits.at(offer.now).some((held) => held.type === type && (limits.isPlain || held.period === period)),
    );
    if (unknown) {
      refuse({ detail: `Nobody knows the limit "${unknown.field}".` });
    }
    // All unreadable fields are gathered first, so that one answer names every one of them.
    const unreadable = choices.filter(({ value }) => Number.isNaN(value));
    refuseErrors(unreadable.map(({ field }) => [field, 'Digite um número, como 300.50.']));
    const changed = limits.changed(choices, offer.now);
    if (!limits.isPlain) {
      // The check needs the changed list, not the form: a new month's limit may conflict with a
      // week's limit the form doesn't mention.
      refuseErrors(conflictsIn(changed));
    }
    limits.set(changed);
    session.learn({ has_limits: true });
    return {};
  });

  /** The player decides about changes that wait for a word. */
  app.post<{ Body: { readonly json?: string } | undefined }>(`/${walletApiAddresses.confirmLimit}`, async (request) => {
    const { purse, limits } = sessions.require(request).account;
    const { confirm, cancel } = readDecision(request.body?.json);
    const waiting = purse.balance.confirm_limits ?? [];
    // One unknown id refuses the whole decision, before anything is stored.
    if ([...confirm, ...cancel].some((id) => !waiting.some(({ pk }) => pk === id))) {
      refuse({ detail: 'There is no such change.' });
    }
    const confirmed = waiting.filter(({ pk }) => confirm.includes(pk));
    limits.set(
      limits.at(offer.now).map((limit) => {
        // A confirmed change holds at once. Its next is dropped, or the same limit would still
        // have a later change ahead of it.
        const change = confirmed.find(({ type, period }) => type === limit.type && period === limit.period);
        return change ? { ...limit, value: Number(change.value), next: undefined } : limit;
      }),
    );
    // Ids in neither list go on waiting: with 1, 2 and 3 waiting, confirming 1 and cancelling 2
    // leaves 3. A cancelled change leaves the limit as it was.
    purse.set({ confirm_limits: waiting.filter(({ pk }) => !confirm.includes(pk) && !cancel.includes(pk)) });
    return {};
  });
};

function parallelAnswer(limits: PlayerLimits, now: number, currency: string): object {
  const held = limits.at(now);
  return {
    has_parallel_limits: true,
    currency,
    types: [...new Set(held.map(({ type }) => type))],
    defaults: limits.defaults,
    limits: held.map((limit) => ({
      type: limit.type,
      period: limit.period,
      value: written(limit),
      sum: limit.type === MyLimitType.REALITY_CHECK_INTERVAL ? null : written(limit, limits.used(limit, now)),
      ...(limit.next && { future_value: written(limit.next), future_valid_from: utc(limit.next.from) }),
    })),
  };
}

/**
 * The fields of all limits lie side by side in one object. That works because the kind is part of
 * the names; two limits of one kind would overwrite each other.
 */
function plainAnswer(limits: PlayerLimits, now: number): MyLimits {
  return Object.assign({}, ...limits.at(now).map((limit) => plainFields(limit, limits.used(limit, now), now)));
}

function plainFields(limit: HeldLimit, used: number, now: number): object {
  const { type, period, next } = limit;
  const isTime = type === MyLimitType.GAME_SESSION_TIME;
  // Zero means no limit and is answered as null, without the dates of a period. A future zero is
  // still written, as "0.00", to show that the limit will end.
  const hasLimit = limit.value > 0;
  return {
    [`${type}_limit`]: hasLimit ? written(limit) : null,
    ...(!isTime && { [`${type}_limit_period`]: hasLimit ? period : null }),
    [isTime ? 'game_session_used' : `${type}_sum`]: written(limit, used),
    ...(hasLimit && {
      [`${type}_limit_current_period_start`]: utc(periodStart(period, now)),
      [`${type}_sum_reset_date`]: utc(periodStart(period, now, 1)),
    }),
    ...(next && {
      [`${type}_limit_future`]: written(next),
      ...(!isTime && { [`${type}_limit_period_future`]: next.period }),
      [`${type}_limit_valid_from_future`]: utc(next.from),
    }),
  };
}

type Choice = LimitChoice & { readonly field: string };

function parallelChoices(form: LimitsForm): readonly Choice[] {
  return Object.entries(form).map(([field, amount]) => {
    // The greedy first group splits at the last underscore: "deposit_W" gives "deposit" and "W".
    // Other names leave both undefined, for the route to refuse.
    const [, type, period] = /^(\w+)_([DWM])$/.exec(field) ?? [];
    return { field, type: type as MyLimitType, period: period as MyLimitPeriod, value: read(amount) };
  });
}

/** The time of a session comes as two values: a mark and the minutes. */
function plainChoices(form: LimitsForm): readonly Choice[] {
  // Only names that end in "_limit" make a choice. "wager_limit_period" doesn't; it is read
  // together with "wager_limit".
  return Object.keys(form)
    .filter((field) => field.endsWith('_limit'))
    .map((field) => {
      const type = field.slice(0, -'_limit'.length) as MyLimitType;
      const isTime = type === MyLimitType.GAME_SESSION_TIME;
      // One value or several become a list: ["on", "90"] gives the mark "on" and the minutes "90".
      const [mark, minutes] = [form[field]].flat();
      if (isTime && mark !== 'on') {
        refuse({ detail: 'The time of a session has no mark.' });
      }
      const period = isTime ? DAY : (form[`${field}_period`] as MyLimitPeriod);
      if (!periods.includes(period)) {
        refuse({ detail: `The limit "${type}" has no period.` });
      }
      return { field, type, period, value: read(isTime ? minutes : form[field]) };
    });
}

/** Nothing is no limit; what is no amount is NaN. */
function read(amount: LimitsForm[string]): number {
  // At most two decimals and no sign: "300.5" is 300.5 and an empty field 0, while "-1", "1.234"
  // and "dez" are NaN. A field sent twice is joined with a comma and so is NaN too.
  return /^(\d+(\.\d{1,2})?)?$/.test(String(amount ?? '')) ? Number(amount ?? 0) : NaN;
}

/** Nobody can use up a week's limit that is below the day's. */
function conflictsIn(limits: readonly HeldLimit[]): readonly (readonly [field: string, message: string])[] {
  // Compares what will hold once waiting changes have come, and leaves out zeros, because no limit
  // can't be too low.
  const soon = limits.map(({ next, ...limit }) => next ?? limit).filter(({ value }) => value > 0);
  return soon.flatMap(({ type, period, value }) => {
    // Takes the last shorter limit in the list, so with day, week and month in this order a month
    // is compared with the week. With 100 a day and 1000 a week, 500 a month is refused; equal
    // values pass.
    const shorter = soon.findLast(
      (other) => other.type === type && periods.indexOf(other.period) < periods.indexOf(period),
    );
    return shorter && value < shorter.value
      ? [[`${type}_${period}`, `Menor que o limite ${periodNames[shorter.period]}.`] as const]
      : [];
  });
}

function refuseErrors(faults: readonly (readonly [field: string, message: string])[]): void {
  if (faults.length > 0) {
    const errors: Errors = Object.fromEntries(faults.map(([field, message]) => [field, [message]]));
    const message = 'Os limites não foram salvos. Confira os valores.';
    refuse({ error: [message], errors, error_message: faults[0]?.[1] ?? message });
  }
}

/**
 * Both lists have to be there, even if one is empty. An empty or missing text is read as an object
 * without lists and refused.
 */
function readDecision(json = ''): { readonly confirm: readonly number[]; readonly cancel: readonly number[] } {
  const { confirm, cancel } = JSON.parse(json || '{}') as Partial<ReturnType<typeof readDecision>>;
  return confirm && cancel ? { confirm, cancel } : refuse({ detail: 'A decision has two lists.' });
}

/**
 * The second argument writes another amount in the limit's own form, such as what is used: 64
 * becomes "64.00" for money, 45 stays "45" for minutes.
 */
function written({ type, value }: LimitChoice, amount = value): string {
  return inMinutes.includes(type) ? String(amount) : amount.toFixed(2);
}

/** As the servers write dates: without a zone. */
function utc(time: number): string {
  return new Date(time).toISOString().slice(0, 19).replace('T', ' ');
}
