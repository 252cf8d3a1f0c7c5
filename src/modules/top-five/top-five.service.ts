import { Injectable } from '@angular/core';
import { Match } from '@modules/shared/models/match';
import { Observable, Subject } from 'rxjs';

/** A market that was chosen for one of the columns of the home page's lists. */
export interface TopFiveMarketSelection {
  /** Without an option, no column changes. */
  readonly options?: { readonly primaryColumn: number };
  /** 0 is the first column. */
  readonly column: number;
}

/**
 * What the groups of matches on the home page tell each other, live ones apart from coming ones.
 * Nothing is kept: a listener hears what comes after it.
 */
@Injectable({ providedIn: 'root' })
export class TopFiveService {
  private readonly marketLiveSelectedData$ = new Subject<TopFiveMarketSelection>();
  private readonly marketPreSelectedData$ = new Subject<TopFiveMarketSelection>();
  private readonly topFiveLiveCurrentMatches$ = new Subject<readonly Match[]>();
  private readonly topFivePreCurrentMatches$ = new Subject<readonly Match[]>();

  setMarketLiveSelectedData(options: TopFiveMarketSelection['options'], column: number): void {
    this.marketLiveSelectedData$.next({ options, column });
  }

  getMarketLiveSelectedData(): Observable<TopFiveMarketSelection> {
    return this.marketLiveSelectedData$.asObservable();
  }

  setMarketPreSelectedData(options: TopFiveMarketSelection['options'], column: number): void {
    this.marketPreSelectedData$.next({ options, column });
  }

  getMarketPreSelectedData(): Observable<TopFiveMarketSelection> {
    return this.marketPreSelectedData$.asObservable();
  }

  setTopFiveLiveCurrentMatches(matches: readonly Match[]): void {
    this.topFiveLiveCurrentMatches$.next(matches);
  }

  getTopFiveLiveCurrentMatches(): Observable<readonly Match[]> {
    return this.topFiveLiveCurrentMatches$.asObservable();
  }

  setTopFivePreCurrentMatches(matches: readonly Match[]): void {
    this.topFivePreCurrentMatches$.next(matches);
  }

  getTopFivePreCurrentMatches(): Observable<readonly Match[]> {
    return this.topFivePreCurrentMatches$.asObservable();
  }
}
