/*
 * Finds the reality check among the parallel limits and turns it into numbers and a field name for
 * the form, and keeps the intervals with their labels. Labels and choices draw on one table, so an
 * entry added there is offered under each known licence but UKGC, which has its own list.
 */
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import { RgLicenseType } from '@modules/shared/models/user-info';
import { ParallelLimit, ParallelLimitsResponse } from '../limits-answers';

/** How often players are shown what they have played, in minutes. */
export interface RealityCheckLimit extends Omit<ParallelLimit, 'value'> {
  readonly value: number;
  readonly hasFutureValue: boolean;
  /** The interval that is chosen already. */
  readonly chosen: number;
  /** The name of its field. */
  readonly controlName: string;
}

export function findRealityCheck({ types, limits }: ParallelLimitsResponse): RealityCheckLimit | undefined {
  const type = MyLimitType.REALITY_CHECK_INTERVAL;
  const limit = types.includes(type) ? limits.find((one) => one.type === type) : undefined;
  // The key alone counts, whatever its value. A value of '30' with a future_value of '60' gives
  // value 30 and chosen 60.
  const hasFutureValue = !!limit && 'future_value' in limit;
  return (
    limit && {
      ...limit,
      value: Number(limit.value),
      hasFutureValue,
      chosen: Number(hasFutureValue ? limit.future_value : limit.value),
      controlName: `${limit.type}_${limit.period}`,
    }
  );
}

const LABELS: Readonly<Record<number, readonly [long: string, short: string]>> = {
  0: ['Zero', 'Zero'],
  30: ['30 minutos', '30m'],
  60: ['1 hora', '1h'],
  120: ['2 horas', '2h'],
  180: ['3 horas', '3h'],
  240: ['4 horas', '4h'],
};

/**
 * A control may hold 30 or '30', and Number finds the same entry for both. An unlisted number such
 * as 45 gives ''.
 */
export function intervalLabel(minutes: unknown): string {
  return LABELS[Number(minutes)]?.[0] ?? '';
}

export function shortIntervalLabel(minutes: unknown): string {
  return LABELS[Number(minutes)]?.[1] ?? '';
}

/** Nobody knows them before the licence. */
export function intervalsFor(license: RgLicenseType | undefined): readonly number[] {
  if (!license) {
    return [];
  }
  // Object.keys gives text, with whole numbers in rising order, so the choices run from 0 to 240.
  return license === RgLicenseType.UKGC ? [30, 60] : Object.keys(LABELS).map(Number);
}
