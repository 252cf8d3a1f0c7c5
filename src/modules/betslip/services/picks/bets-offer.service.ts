import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable, InjectionToken } from '@angular/core';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { catchError, defer, forkJoin, map, Observable, of, tap, throwError } from 'rxjs';
import { BetRecords, BetslipBet, findBet } from '../../classes/betslip-bet';
import { BetsDataCollector } from './bets-data-collector';
import { BetslipDataCollectorApi2Service } from './betslip-data-collector-api2.service';
import type { ClassicBetsService } from './classic-bets.service';

/** Only in editions with the first-generation offer. */
export const CLASSIC_BETS = new InjectionToken<ClassicBetsService | undefined>('ClassicBetsService', {
  providedIn: 'root',
  factory: () => undefined,
});

/** What is left of a bet whose selection the offer doesn't have any more. */
const GONE: Pick<BetslipBet, 'isClosed'> = { isClosed: true };

/** The offer of the edition's generation, as far as the betslip's bets are concerned. */
@Injectable({ providedIn: 'root' })
export class BetsOfferService {
  /** Only the first generation is told which records the betslip follows. */
  readonly classic = inject(CLASSIC_BETS);
  private readonly collector: BetsDataCollector = this.classic ?? inject(BetslipDataCollectorApi2Service);

  /** Whenever the odds of the bets may be outdated. */
  readonly refresh$ = inject(OfferRefreshService).offerRefresh$;

  /** What is asked for again after each failure, until the offer answers. `getBets` tells each time about which bets. */
  collect<Bet extends BetRecords>(getBets: () => readonly Bet[]): Observable<Bet[]> {
    return defer(() => this.ask(getBets())).pipe(keepTrying(this.refresh$));
  }

  /** Once: the bets that are still in the offer, with the odds and states of now. */
  ask<Bet extends BetRecords>(bets: readonly Bet[]): Observable<Bet[]> {
    return this.collector.collectBetsData(bets).pipe(
      catchError((error: unknown) => {
        if (!isRefusal(error) || bets.every((bet) => this.hasOwnId(bet))) {
          return throwError(() => error);
        }
        // For one such bet the offer refuses the question about all.
        return bets.length > 1
          ? forkJoin(bets.map((bet) => this.ask([bet]))).pipe(map((answers) => answers.flat()))
          : of([]);
      }),
    );
  }

  /** Gives the betslip's bets the odds and states of now, as soon as the offer answers. */
  renew(bets: readonly BetslipBet[]): Observable<unknown> {
    return defer(() => {
      let asked: readonly BetslipBet[] = [];
      return this.collect(() => (asked = bets.map((bet) => ({ ...bet })))).pipe(
        tap((answer) =>
          asked.forEach((former) => updateExistingBetData(findBet(bets, former.selection.id), former, answer)),
        ),
      );
    });
  }

  /** As every match of this generation has one: "bc:700001" in the second, 700001 in the first. */
  private hasOwnId({ match }: BetRecords): boolean {
    return (this.classic ? /^\d+$/ : /^\w+:\d+$/).test(String(match.id));
  }
}

/** How the offer answers to an id of the other generation. One that is out of order may answer so to everything. */
function isRefusal(error: unknown): boolean {
  return error instanceof HttpErrorResponse && [400, 422].includes(error.status);
}

/** A record that was replaced since the question left is newer than the answer. */
function updateExistingBetData(bet: BetslipBet | undefined, former: BetslipBet, answer: readonly BetslipBet[]): void {
  const now = answer.find(({ selection }) => selection.id === former.selection.id);
  if (bet?.selection === former.selection) {
    Object.assign(bet, now ? { selection: now.selection, market: now.market, isClosed: now.isClosed } : GONE);
  }
  if (now && bet?.match === former.match) {
    bet.match = now.match;
  }
}
