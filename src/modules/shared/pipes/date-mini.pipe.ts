/*
 * Turns a match into the text of its day and keeps that text by match id for as long as the pipe
 * lives.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { formatDateFigures } from '../helpers/date-figures';
import { Match } from '../models/match';

/** The day of a match, worked out once for each match. */
@Pipe({ name: 'dateMini' })
export class DateMiniPipe implements PipeTransform {
  private readonly days = new Map<Match['id'], string>();

  transform(match: Pick<Match, 'id' | 'date'> | null | undefined): string | null {
    return this.getDate(match);
  }

  getDate(match: Pick<Match, 'id' | 'date'> | null | undefined): string | null {
    // An id of 0 counts as missing, too.
    if (!match?.id) {
      return null;
    }
    // The stored day wins over the date passed now: id 7 keeps 2025-12-31 when it comes back with
    // 2026-01-02.
    const day = this.days.get(match.id) ?? formatDateFigures(match.date, 'yyyy-MM-dd');
    this.days.set(match.id, day);
    return day;
  }
}
