import { Injectable } from '@angular/core';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { firstValueFrom, Observable, ReplaySubject, Subject } from 'rxjs';

export interface MarketUpdate {
  readonly action: 'add' | 'update';
  readonly visibilityChanged: boolean;
  readonly market: Market;
}

/** The matches of the first-generation offer, and what changes in them. */
@Injectable({ providedIn: 'root' })
export class MatchesService {
  /** The markets of matches whose markets are watched. */
  readonly marketUpdater = new Subject<MarketUpdate>();

  private readonly matchSubjects = new Map<number, ReplaySubject<Match>>();

  /** The match at each of its changes; the last one at once. */
  getMatchSubject(matchId: number | string): Observable<Match> {
    const id = Number(matchId);
    let subject = this.matchSubjects.get(id);
    if (!subject) {
      subject = new ReplaySubject(1);
      this.matchSubjects.set(id, subject);
    }
    return subject;
  }

  getMatchById(matchId: number | string): Promise<Match> {
    return firstValueFrom(this.getMatchSubject(matchId));
  }

  /** Dates are texts in ISO form; an empty one sets no limit. */
  async getMatches(
    _sportsGroupsIds: readonly number[] = [],
    _isLive = false,
    _dateFrom = '',
    _dateTo = '',
    _tv = false,
  ): Promise<Match[]> {
    return [];
  }
}
