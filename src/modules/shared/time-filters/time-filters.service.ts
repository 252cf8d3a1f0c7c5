import { operatorNow } from '../helpers/operator-time';
import { inject, Injectable } from '@angular/core';
import { UserQueries } from '@modules/shared/user/user-queries';
import { BehaviorSubject, map, merge, Observable, startWith, Subject } from 'rxjs';
import { Match } from '../models/match';
import { MessageBaseService } from '../services/helpers/message-base.service';

const HOUR = 3_600_000;

export interface TimeFilter {
  readonly hours: number;
  readonly tv: boolean;
}

/**
 * Narrows the first-generation lists to matches that start soon, or that the user can watch. The choice stays until
 * somebody changes it; lists filter again at each message.
 */
@Injectable({ providedIn: 'root' })
export class TimeFiltersService extends MessageBaseService<{ readonly message: 'changeFilter' }> {
  /** How far ahead, in hours; 0 sets no limit. */
  hours = 0;
  /** Only matches with a stream for the user's country. */
  tv = false;
  readonly isHidden$ = new BehaviorSubject(true);
  readonly reset$ = new Subject<void>();
  /** The choice of now, and then each new one. */
  readonly filter$: Observable<TimeFilter> = merge(this.getMessage(), this.reset$).pipe(
    startWith(undefined),
    map(() => ({ hours: this.hours, tv: this.tv })),
  );

  private readonly user = inject(UserQueries);

  get isActive(): boolean {
    return this.hours > 0 || this.tv;
  }

  changeFilter(hours: number, tv: boolean): void {
    this.hours = hours;
    this.tv = tv;
    this.sendMessage({ message: 'changeFilter' });
  }

  resetFilters(): void {
    this.hours = 0;
    this.tv = false;
    this.reset$.next();
  }

  filterMatches(matches: readonly Match[]): Match[] {
    const limit = this.getFilterDate();
    return matches.filter(
      (match) => (!this.hours || this.matchTimeFilter(match, limit)) && (!this.tv || this.matchTvFilter(match)),
    );
  }

  /** The latest start that passes. */
  getFilterDate(): Date {
    return new Date(operatorNow() + this.hours * HOUR);
  }

  /** A match that has begun passes, whatever the limit. */
  private matchTimeFilter({ date }: Match, limit: Date): boolean {
    return new Date(date) <= limit;
  }

  private matchTvFilter({ tvStreamExist, tvStreamCountries }: Match): boolean {
    const country = this.user.infoResponseSubject$.value?.country_ip;
    return !!tvStreamExist && !!country && !!tvStreamCountries?.includes(country);
  }
}
