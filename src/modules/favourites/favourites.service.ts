/*
 * Follows the matches of each league that is marked or has a marked match, and counts the
 * favourites among them. For each set of leagues followMatches opens two lists, one live and one
 * not, each with an injector of its own. Subscribers share the results, and when the last one
 * leaves, the lists are destroyed.
 */
import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { countOffered } from '@modules/matches-container/widgets/favourites/favourites-data';
import { FavouritesV2Service } from '@modules/matches-container/widgets/favourites/favourites-v2.service';
import { MatchesListStore, provideMatchesList } from '@modules/matches-list/matches-list.store';
import { distinctDeep, filterDefined } from '@modules/shared/helpers/stream-operators';
import { Match } from '@modules/shared/models/match';
import { combineLatest, distinctUntilChanged, map, Observable, of, shareReplay, switchMap } from 'rxjs';

/** What the first generation of the offer has of the user's favourites. */
@Injectable({ providedIn: 'root' })
export class FavouritesService {
  private readonly injector = inject(EnvironmentInjector);

  readonly favouritesData$ = inject(FavouritesV2Service).favoritesData$;

  /** All open matches of the leagues in which there is a favourite: the coming ones, then the live ones. */
  readonly apiData$: Observable<readonly Match[]> = this.favouritesData$.pipe(
    map(({ leagues, matches }) => [...new Set([...leagues, ...matches.map(({ leagueId }) => leagueId)])]),
    distinctDeep(),
    switchMap((leaguesIds) =>
      leaguesIds.length > 0
        ? combineLatest([this.followMatches(leaguesIds, false), this.followMatches(leaguesIds, true)])
        : of([]),
    ),
    map((lists) => lists.flat().filter(({ isVisible, isLive, isPre }) => isVisible && (isLive || isPre))),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  /**
   * Runs again when either side changes: a new mark is first counted against the matches at hand,
   * then once more when those of a new league arrive.
   */
  readonly counter$: Observable<number> = combineLatest([this.favouritesData$, this.apiData$]).pipe(
    map(([data, matches]) => countOffered(data, matches)),
    distinctUntilChanged(),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  /** The list lives as long as somebody listens. */
  private followMatches(sportsGroupsId: readonly number[], isLive: boolean): Observable<readonly Match[]> {
    return new Observable<readonly Match[] | undefined>((subscriber) => {
      // Both lists are open at once with different conditions, so each subscription gets its own
      // providers.
      const injector = createEnvironmentInjector([provideMatchesList()], this.injector);
      const store = injector.get(MatchesListStore);
      store.follow(() => ({ isLive, sportsGroupsId }));
      // This callback has no injection context, so the injector is passed in. Undefined values are
      // dropped below, and combineLatest waits until both lists have given an array.
      toObservable(store.matches, { injector }).subscribe(subscriber);
      // Ends the effect behind toObservable too. Without it each change of leagues would leave two
      // injectors behind.
      return () => injector.destroy();
    }).pipe(filterDefined());
  }
}
