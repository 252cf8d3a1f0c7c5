import { FormControl, FormGroup } from '@angular/forms';

/** Amounts and periods by the names of their fields. */
export type LimitValues = Readonly<Record<string, unknown>>;
export type LimitsFormGroup = FormGroup<Record<string, FormControl>>;

/**
 * What the user has changed since the fields began with `begun`. Everything else follows the operator, since it may have
 * been changed elsewhere. An amount and its period are one limit.
 */
export function changedLimits(values: LimitValues, begun: LimitValues): LimitValues {
  const changed = Object.keys(values)
    .filter((name) => !isSame(values[name], begun[name]))
    .map(limitOf);
  return Object.fromEntries(Object.entries(values).filter(([name]) => changed.includes(limitOf(name))));
}

/** A field for each value of `begun`, with what stands in `changed` in place of it. */
export function createLimitFields(begun: LimitValues, changed: LimitValues, disabled: boolean): LimitsFormGroup {
  const fields = Object.entries(begun).map(([name, value]) => [
    name,
    new FormControl({ value: changed[name] ?? value, disabled }),
  ]);
  return new FormGroup(Object.fromEntries(fields) as Record<string, FormControl>);
}

function limitOf(field: string): string {
  return field.replace(/_period$/, '');
}

/** "300" is "300.00", but nothing isn't "0". */
function isSame(one: unknown, other: unknown): boolean {
  return one === other || (one !== '' && other !== '' && Number(one) === Number(other));
}
