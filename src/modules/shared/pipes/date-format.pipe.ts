import { Pipe, PipeTransform } from '@angular/core';
import { parse } from 'date-fns';
import { dateLocale, formatDate } from '../helpers/date';

/** A date, or the text of one, in a pattern, in the device's time zone; empty when it cannot be read. */
@Pipe({ name: 'dateFormat' })
export class DateFormatPipe implements PipeTransform {
  /** Without a pattern to read it with, the text is taken as ISO 8601. */
  transform(value: Date | string | null | undefined, pattern: string, parsePattern?: string): string {
    if (!value) {
      return '';
    }
    const isForeign = parsePattern && typeof value === 'string';
    const date = isForeign ? parse(value, parsePattern, new Date(), { locale: dateLocale() }) : value;
    return formatDate(date, pattern);
  }
}
