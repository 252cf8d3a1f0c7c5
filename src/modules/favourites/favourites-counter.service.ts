/*
 * Turns the user's favourites into one number that stays current. Each new set of favourites
 * starts follow afresh, which requests the matches, counts them, and requests them again when a
 * websocket message changes a match's visibility or the refresh stream emits. The messages are
 * only a trigger: the count is made from the repository's answer. Subscribers share one run, which
 * ends with the last of them.
 */
import { inject, Injectable } from '@angular/core';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { countOffered, FavouritesData } from '@modules/matches-container/widgets/favourites/favourites-data';
import { FavouritesV2Service } from '@modules/matches-container/widgets/favourites/favourites-v2.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import {
  auditTime,
  defer,
  distinctUntilChanged,
  filter,
  forkJoin,
  map,
  merge,
  Observable,
  of,
  shareReplay,
  startWith,
  switchMap,
  tap,
} from 'rxjs';

/** Matches often begin and end together. */
const CHANGES_PAUSE = 1000;

/** How many of the user's favourites the offer has now: matches, and leagues with at least one match. */
@Injectable({ providedIn: 'root' })
export class FavouritesCounterService {
  private readonly repository = inject(MatchesRepository);
  private readonly websocket = inject(WebsocketRepository);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;

  /**
   * With no favourites the count is 0 without a request.
   */
  readonly counter$: Observable<number> = inject(FavouritesV2Service).favoritesData$.pipe(
    switchMap((data) => (data.leagues.length + data.matches.length > 0 ? this.follow(data) : of(0))),
    distinctUntilChanged(),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  private follow(data: FavouritesData): Observable<number> {
    // Each subscription gets a known map of its own, so no visibility is remembered from an
    // earlier run.
    return defer(() => {
      const known = new Map<string, boolean>();
      // Tests and remembers in one step. With true stored for a match, a message with true is
      // dropped, while one with false passes and is stored. An id that is not in the map is news
      // either way.
      const isNews = (id: string, isVisible: boolean): boolean => {
        const isKnown = known.get(id) === isVisible;
        known.set(id, isVisible);
        return !isKnown;
      };
      // Changes are heard by league, so the leagues of single marked matches belong here too.
      const leaguesIds = [...data.leagues, ...data.matches.map(({ leagueId }) => leagueId)];
      const changed$ = this.websocket.matchesInSportsGroups(leaguesIds).pipe(
        // The channels tell each change of a match, and only its coming and going counts.
        filter(({ id, state }) => isNews(id, state.isVisible)),
        auditTime(CHANGES_PAUSE),
      );
      // The first request starts at once, and a newer trigger drops one still under way. The
      // answer also updates known, so messages that merely repeat it cause no further request.
      return merge(changed$, this.refresh$).pipe(
        startWith(undefined),
        switchMap(() => this.request(data).pipe(keepTrying(this.refresh$))),
        tap((matches) => matches.forEach(({ id, state }) => known.set(id, state.isVisible))),
        // By its id the offer also gives a match that is over.
        map((matches) =>
          countOffered(
            data,
            matches.filter(({ state }) => state.isVisible),
          ),
        ),
      );
    });
  }

  private request({ leagues, matches }: FavouritesData): Observable<readonly MatchApi2[]> {
    // Waits for both answers and fails if either does. A match found by league and by id stands in
    // the list twice.
    return forkJoin([
      leagues.length > 0 ? this.repository.getMatchesForLeague(leagues) : of([]),
      this.repository.getMatchesByIds(matches.map(({ id }) => `${id}`)),
    ]).pipe(map((lists) => lists.flat()));
  }
}
