import { Injectable } from '@angular/core';
import { formatDate } from '@modules/shared/helpers/date';
import { readServerDate } from '@modules/shared/helpers/date-figures';
import { isValid, parse } from 'date-fns';

/** Shows the servers' dates, which name no time zone and mean UTC, in the device's own time. */
@Injectable({ providedIn: 'root' })
export class UtcDateIntoLocalTimezoneService {
  /** Of now: hours from UTC, positive to the east, with a fraction in some countries. */
  readonly timezoneOffset = -new Date().getTimezoneOffset() / 60 || 0;
  /** Stands beside times, such as " -3"; nothing at UTC. */
  readonly timezone = this.timezoneOffset ? ` ${this.timezoneOffset > 0 ? '+' : ''}${this.timezoneOffset}` : undefined;

  utcFullDateStringIntoLocaleDateString(date: string, parsePattern?: string): string {
    return this.utcFullDateStringIntoLocale(date, parsePattern, 'dd.MM.yyyy');
  }

  utcFullDateStringIntoLocaleTimeString(date: string, parsePattern?: string): string {
    return this.utcFullDateStringIntoLocale(date, parsePattern, 'HH:mm');
  }

  utcFullDateStringIntoLocaleFullDateString(date: string, parsePattern?: string): string {
    return this.utcFullDateStringIntoLocale(date, parsePattern, 'yyyy-MM-dd HH:mm');
  }

  /**
   * The parse pattern is for texts that aren't in ISO form; an unreadable one gives an empty text. Each date is shown as
   * the clocks stood, or will stand, on its own day.
   */
  utcFullDateStringIntoLocale(date: string, parsePattern: string | undefined, outputPattern: string): string {
    let utc = readServerDate(date);
    if (!isValid(utc) && parsePattern) {
      utc = parse(`${date}Z`, `${parsePattern}X`, new Date());
    }
    return formatDate(utc, outputPattern);
  }

  isISODateFormat(date: string): boolean {
    return date.includes('T');
  }
}
