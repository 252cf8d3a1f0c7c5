import { Pipe, PipeTransform } from '@angular/core';

/** A text with dashes in place of its blanks. */
@Pipe({ name: 'dashscore' })
export class DashscorePipe implements PipeTransform {
  transform(value: string | null | undefined): string {
    return (value ?? '').trim().replace(/\s/g, '-');
  }
}
