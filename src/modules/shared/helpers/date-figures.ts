import { isValid, lightFormat, parseISO, toDate } from 'date-fns';

/** At the end of a text that names its time zone. */
const ZONE = /(Z|[+-]\d\d:?\d\d)$/;

/** The pattern of a calendar day in requests to the offer. */
export function apiDatePattern(): string {
  return 'yyyy-MM-dd';
}

/**
 * The date in the device's time zone, in figures alone; an empty text when it cannot be read. `formatDate` also knows
 * the names of days and months, which the first page can do without.
 */
export function formatDateFigures(date: Date | number | string, pattern: string): string {
  const time = readDate(date);
  return isValid(time) ? lightFormat(time, pattern) : '';
}

export function readDate(date: Date | number | string): Date {
  return typeof date === 'string' ? parseISO(date) : toDate(date);
}

/** The date of a server that often leaves the time zone out, and then means Coordinated Universal Time. */
export function readServerDate(date: string): Date {
  return readDate(ZONE.test(date) ? date : `${date}Z`);
}
