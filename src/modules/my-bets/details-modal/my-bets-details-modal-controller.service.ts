/*
 * Connects the dialog, which reports the bet it shows, with the list, which holds the page of bets
 * and opens another one on request. Each answer is worked out from the last reported bet and the
 * current page.
 */
import { inject, Injectable } from '@angular/core';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import type { MyBet } from '@modules/shared/models/my-bet';
import { combineLatest, filter, map, Observable, ReplaySubject, Subject, withLatestFrom } from 'rxjs';

/** The way from an open bet to its neighbours on the page of the list. The dialog has no buttons for it yet. */
@Injectable({ providedIn: 'root' })
export class MyBetsDetailsModalControllerService {
  private readonly myBets = inject(MyBetsService);
  /**
   * Replays the last bet, so that a list subscribing after the dialog has opened still learns of
   * it.
   */
  private readonly open$ = new ReplaySubject<MyBet>(1);
  /**
   * Requests are not replayed: one made while nobody listens is lost.
   */
  private readonly nextWanted$ = new Subject<void>();
  private readonly previousWanted$ = new Subject<void>();

  setCurrentlyOpenMyBet(bet: MyBet): void {
    this.open$.next(bet);
  }

  isNextMyBetAvailable(): Observable<boolean> {
    return this.neighbour(1).pipe(map(Boolean));
  }

  isPreviousMyBetAvailable(): Observable<boolean> {
    return this.neighbour(-1).pipe(map(Boolean));
  }

  openNextMyBet(): void {
    this.nextWanted$.next();
  }

  openPreviousMyBet(): void {
    this.previousWanted$.next();
  }

  /** The bets that the list has to open. */
  shouldOpenNextMyBet(): Observable<MyBet> {
    return this.wanted(this.nextWanted$, 1);
  }

  shouldOpenPreviousMyBet(): Observable<MyBet> {
    return this.wanted(this.previousWanted$, -1);
  }

  /**
   * A request is dropped when there is no neighbour in that direction, or when none has been
   * worked out yet because no bet was reported.
   */
  private wanted(wanted$: Observable<void>, step: 1 | -1): Observable<MyBet> {
    return wanted$.pipe(
      withLatestFrom(this.neighbour(step)),
      map(([, bet]) => bet),
      filter((bet) => !!bet),
    );
  }

  /**
   * Matches by id, not by uuid. On a page of bets 7, 8 and 9 with 9 open, step -1 gives 8 and step
   * 1 reads past the end, giving undefined. The same happens before the first bet, at index -1.
   */
  private neighbour(step: 1 | -1): Observable<MyBet | undefined> {
    return combineLatest([this.open$, this.myBets.isPagedMyBetsReady()]).pipe(
      map(([{ id }, isReady]) => {
        const bets = isReady ? this.myBets.pagedMyBets : [];
        const index = bets.findIndex((bet) => bet.id === id);
        // A bet that isn't on the page has index -1. Without this check, step 1 would wrongly give
        // the first bet of the page.
        return index < 0 ? undefined : bets[index + step];
      }),
    );
  }
}
