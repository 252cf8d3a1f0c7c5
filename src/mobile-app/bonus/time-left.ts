/**
 * Splits a time into days, hours, minutes and seconds as text.
 */
const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** A time in milliseconds, in whole units. */
export function describeTimeLeft(left: number) {
  // Rounds down, so 59.999 becomes 59; days aren't padded.
  const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0');
  return {
    days: String(Math.floor(left / DAY)),
    hours: twoDigits((left % DAY) / HOUR),
    minutes: twoDigits((left % HOUR) / MINUTE),
    seconds: twoDigits((left % MINUTE) / SECOND),
  };
}
