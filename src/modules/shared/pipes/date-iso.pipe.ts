import { Pipe, PipeTransform } from '@angular/core';
import { formatISO, isValid, parseISO } from 'date-fns';

/** The same instant with the device's own offset, to the second; empty when it cannot be read. */
@Pipe({ name: 'dateIso' })
export class DateIsoPipe implements PipeTransform {
  transform(value: string | null | undefined): string {
    const date = parseISO(value ?? '');
    return isValid(date) ? formatISO(date) : '';
  }
}
