import { Pipe, PipeTransform } from '@angular/core';
import { formatDateUtc } from '../helpers/date';

/** A time stamp or date text as it reads in Coordinated Universal Time; empty when it cannot be read. */
@Pipe({ name: 'dateFormatUtc' })
export class DateFormatUtcPipe implements PipeTransform {
  transform(value: number | string | null | undefined, pattern: string): string {
    return formatDateUtc(value ?? '', pattern);
  }
}
