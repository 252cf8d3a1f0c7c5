import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import {
  Api2SelectionToggle,
  BetslipSelectionsApi2Service,
} from '@modules/betslip/services/picks/betslip-selections-api2.service';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { MatchDetailsComponent } from '@modules/match-details/match-details.component';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { IframeCommunicatorDirective } from '@modules/shared/widgets/iframe-communicator.directive';
import {
  catchError,
  combineLatest,
  delay,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  mergeMap,
  Observable,
  of,
  retry,
  shareReplay,
  startWith,
  Subject,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { readCombinationId } from './read-combination-id';

/** In milliseconds: the offer learns of a new combination a little later than the page that built it. */
const MARKET_DELAY = 1000;
const MARKET_ATTEMPTS = 10;

/** What was built, and the match that it was built for. */
interface Combination extends Pick<Api2SelectionToggle, 'match' | 'matchStats'> {
  /** Of its market. */
  readonly id: string;
}

/** The page of a match with the provider's page in place of the markets: there users put together a combination. */
@Component({
  selector: 'bet-builder-match-view',
  imports: [IframeCommunicatorDirective, MatchDetailsComponent, SafeUrlPipe],
  templateUrl: './bet-builder-match-view.component.html',
  styleUrl: './bet-builder-match-view.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetBuilderMatchViewComponent {
  private readonly matches = inject(MatchesRepository);
  private readonly markets = inject(MarketsRepository);
  private readonly betslip = inject(BetslipSelectionsApi2Service);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;

  private readonly match$ = inject(ActivatedRoute).params.pipe(
    map(({ id }) => String(id)),
    distinctUntilChanged(),
    switchMap((id) => this.matches.getMatchById(id).pipe(retry({ delay: () => this.refresh$ }), startWith(undefined))),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  private readonly matchWithStats$ = this.match$.pipe(
    switchMap((match) => {
      if (!match) {
        return of(undefined);
      }
      const stats$ = match.state.isLive
        ? this.matches.getMatchStatistics(match.id).pipe(catchError(() => of(null)))
        : of(null);
      return stats$.pipe(map((matchStats) => ({ match, matchStats })));
    }),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  private readonly marketIdFromBetbuilder$ = new Subject<string>();

  /** As a list, it gives each address a frame of its own: else the back button would step through them. */
  protected readonly addresses = toSignal(
    combineLatest([this.match$, inject(SettingsService).getBetbuilderIframeSrc()]).pipe(
      map(([match, baseUrl]) => {
        const fixture = match?.betbuilderId?.split(':')[1];
        return baseUrl && fixture ? [`${baseUrl}&fixtureid=${fixture}`] : [];
      }),
    ),
    { initialValue: [] },
  );
  protected readonly isPlayerBetsActive = toSignal(inject(PlayerBetsService).isMatchPlayerBetsActive$);
  protected readonly failedToFetchMarket = signal(false);

  constructor() {
    this.matchWithStats$.pipe(takeUntilDestroyed()).subscribe();
    this.marketIdFromBetbuilder$
      .pipe(
        tap(() => this.failedToFetchMarket.set(false)),
        // By the time that the offer knows the combination, the page may show another match.
        mergeMap((id) =>
          this.matchWithStats$.pipe(
            filter((found) => !!found),
            take(1),
            map((found) => ({ id, ...found })),
          ),
        ),
        delay(MARKET_DELAY),
        switchMap((combination) => this.addToBetslip(combination)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  protected messageFromBetbuilder(message: unknown): void {
    const id = readCombinationId(message);
    if (id !== undefined) {
      this.marketIdFromBetbuilder$.next(`sc:${id}`);
    }
  }

  private addToBetslip({ id, match, matchStats }: Combination): Observable<unknown> {
    return this.fetchMarket(id).pipe(
      tap((market) => {
        for (const selection of market.selections) {
          void this.betslip.toggleSelectionFromApi2({ selection, market, match, matchStats });
        }
        // The betslip leaves such a pick out without a word.
        const states = [match, market, ...market.selections].map(({ state }) => state);
        this.failedToFetchMarket.set(states.some(({ isSuspended, isClosed }) => isSuspended || isClosed));
      }),
    );
  }

  private fetchMarket(id: string): Observable<MarketApi2> {
    // The combination before may have failed while this one waited.
    this.failedToFetchMarket.set(false);
    return this.markets.getMarketById(id, true).pipe(
      retry({ count: MARKET_ATTEMPTS - 1, delay: MARKET_DELAY }),
      catchError(() => {
        this.failedToFetchMarket.set(true);
        return EMPTY;
      }),
    );
  }
}
