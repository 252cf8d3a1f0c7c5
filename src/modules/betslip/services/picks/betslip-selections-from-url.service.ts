/*
 * Listens for betslip links, looks up the match, market and selection behind each pick, and hands
 * what it finds to the betslip. The listening starts in the constructor, so it is enough that
 * something injects this service. Depending on the environment flag, the picks are either looked
 * up in bulk through the repositories or one by one through the classic match service. Once the
 * additions have been started, the link comes out of the pipeline and its stake is taken; the bets
 * are refreshed later, when the additions have settled.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { uniqueValue } from '@modules/shared/helpers/pure-utils';
import { catchError, EMPTY, forkJoin, map, Observable, of, switchMap, tap } from 'rxjs';
import { BetslipLink, LinkedPick } from '../../classes/betslip-link';
import { BetslipSelection } from '../../classes/betslip-selection';
import { BetsService } from './bets.service';
import { Api2SelectionToggle, BetslipSelectionsApi2Service } from './betslip-selections-api2.service';
import { BetslipService } from '../betslip.service';

/** Puts the picks of a link into the betslip, which has been emptied for them, with the link's stake. */
@Injectable({ providedIn: 'root' })
export class BetslipSelectionsFromUrlService {
  private readonly bets = inject(BetsService);
  private readonly betslip = inject(BetslipService);
  private readonly selections = inject(BetslipSelectionsApi2Service);
  private readonly matches = inject(MatchesRepository);
  private readonly markets = inject(MarketsRepository);
  private readonly classicMatches = inject(MatchesService);
  private readonly isApi2 = inject(EnvironmentHelper).environment.api2Enabled;

  constructor() {
    // Has to run during construction: takeUntilDestroyed without an argument needs an injection
    // context and throws elsewhere.
    this.readParams();
  }

  private readParams(): void {
    this.bets.linked$
      .pipe(
        switchMap((link) => (link ? this.addPicks(link) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((link) => {
        // Counts the picks the link names, not those that were found. A link without picks leaves
        // the stake as it is.
        if (link.picks.length > 0) {
          this.betslip.takeStake(Number(link.stake), link.isList);
        }
      });
  }

  /** What can't be found or loaded is left out. */
  private addPicks(link: BetslipLink): Observable<BetslipLink> {
    // Both branches give a promise inside the observable, so the steps below treat them alike. Of
    // its result just the length matters: the number of picks found.
    const added$: Observable<Promise<readonly unknown[]>> = this.isApi2
      ? this.findPicks(link.picks).pipe(
          map((found) => Promise.all(found.map((toggle) => this.selections.toggleSelectionFromApi2(toggle)))),
        )
      : this.findClassicPicks(link.picks).pipe(
          map(async (found) => found.map((selection) => this.betslip.addNewSelection(selection))),
        );
    return added$.pipe(
      tap((added) => void added.then(({ length }) => this.renewPicks(length))),
      map(() => link),
    );
  }

  /** Their records have come one after the other: the first may be older than what the offer has told since. */
  private renewPicks(count: number): void {
    // With nothing added there is nothing to renew, and no request is made.
    if (count > 0) {
      this.bets.refreshBets().subscribe();
    }
  }

  private findPicks(picks: readonly LinkedPick[]): Observable<readonly Api2SelectionToggle[]> {
    const matchesIds = picks.map(({ matchId }) => matchId).filter(uniqueValue);
    // A pick without a market id adds nothing here: 7, undefined and 9 become [7, 9]. If the list
    // stays empty, the markets are asked for by match instead.
    const marketsIds = picks.flatMap(({ marketId }) => marketId ?? []);
    // Emits once, when the three requests have completed. Each is wrapped on its own, because one
    // error would otherwise fail the whole forkJoin: without statistics the picks can still be
    // added.
    return forkJoin([
      orNothing(this.matches.getMatchesByIds(matchesIds)),
      orNothing(
        marketsIds.length > 0
          ? this.markets.getMarketsByIds(marketsIds)
          : this.markets.getMarketsForMatchesIds(matchesIds),
      ),
      orNothing(this.matches.getMatchesStatisticsByMatchesIds(matchesIds)),
    ]).pipe(
      map(([matches, markets, statistics]) =>
        picks.flatMap(({ selectionId, matchId }) => {
          const match = matches.find(({ id }) => id === matchId);
          // The selection must lie in a market of the pick's own match; a selection id alone is
          // not enough.
          const market = markets.find(
            ({ matchId: id, selections }) => id === matchId && selections.some((entry) => entry.id === selectionId),
          );
          const selection = market?.selections.find(({ id }) => id === selectionId);
          const matchStats = statistics.find((entry) => entry.matchId === matchId) ?? null;
          // Statistics may be missing, the other three may not. Of three picks whose second has no
          // market, the first and third are returned, in the link's order.
          return match && market && selection ? [{ selection, market, match, matchStats }] : [];
        }),
      ),
    );
  }

  private findClassicPicks(picks: readonly LinkedPick[]): Observable<readonly BetslipSelection[]> {
    // The classic offer has numeric ids, so the link's ids are converted before the strict
    // comparisons. A failing match costs its own pick and no other, since the fallback sits inside
    // the single lookup.
    const found = picks.map(({ selectionId, matchId }) =>
      this.classicMatches.matchSubscription(Number(matchId)).pipe(
        map((match) => {
          const market = match.markets?.find(({ selections }) =>
            selections.some(({ id }) => id === Number(selectionId)),
          );
          const selection = market?.selections.find(({ id }) => id === Number(selectionId));
          return market && selection ? [new BetslipSelection(selection, match, market)] : [];
        }),
        orNothing,
      ),
    );
    // forkJoin of an empty array completes without a value, and the link would never come out of
    // addPicks; hence the explicit empty list. Otherwise [[a], [], [c]] is flattened to [a, c].
    return found.length > 0 ? forkJoin(found).pipe(map((selections) => selections.flat())) : of([]);
  }
}

/** An empty list in place of a failure. */
function orNothing<Entry>(list$: Observable<readonly Entry[]>): Observable<readonly Entry[]> {
  // The stream then ends normally with the empty list as its last value, which is the one forkJoin
  // takes.
  return list$.pipe(catchError(() => of([])));
}
