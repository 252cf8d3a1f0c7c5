import { UTCDateMini } from '@date-fns/utc/date/mini';
import { config } from '@environments';
import { format, isValid, Locale } from 'date-fns';
import { enUS } from 'date-fns/locale/en-US';
import { ptBR } from 'date-fns/locale/pt-BR';
import { readDate } from './date-figures';

/** The pattern of a point in time in requests to the offer. */
export const ApiDateTimeFormat = "yyyy-MM-dd'T'HH:mm:ssXXX";

/** In milliseconds: by so much the clocks of a device and of the operator may differ. */
export const CLOCK_TOLERANCE = 60_000;

/** The month and day names of the app's language. */
export function dateLocale(): Locale {
  return config.locale === 'br' || config.locale === 'pt-BR' ? ptBR : enUS;
}

/** The date in the device's time zone; an empty text when it cannot be read. */
export function formatDate(date: Date | number | string, pattern: string): string {
  return formatWithLocale(readDate(date), pattern);
}

/** The date in Coordinated Universal Time; an empty text when it cannot be read. */
export function formatDateUtc(date: Date | number | string, pattern: string): string {
  return formatWithLocale(new UTCDateMini(+new Date(date)), pattern);
}

function formatWithLocale(date: Date, pattern: string): string {
  return isValid(date) ? format(date, pattern, { locale: dateLocale() }) : '';
}
