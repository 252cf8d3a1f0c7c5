import { inject, Injectable } from '@angular/core';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { Store } from '@ngrx/store';
import { selectSubPage } from '@store/router.selector';
import { BehaviorSubject, map, Observable } from 'rxjs';
import { FavouritesData, leagueIdOf, OfferedMatch, readFavourites } from './favourites-data';

const NAMESPACE = LocalStorageNamespace.FAVOURITES;
const KEY = 'favourites';

/** The user's favourite matches and leagues, of either generation of the offer. They live on the device alone. */
@Injectable({ providedIn: 'root' })
export class FavouritesV2Service {
  private readonly storage = inject(LocalStorageService);
  /** What the device held when this page last read or wrote. */
  private known = this.stored();
  private readonly data$ = new BehaviorSubject(readFavourites(this.known));

  /** Gives a new record for each change. */
  readonly favoritesData$: Observable<FavouritesData> = this.data$.asObservable();
  readonly isSubPageFavorites$ = inject(Store)
    .select(selectSubPage)
    .pipe(map((subPage) => subPage === 'favourites'));

  get favoritesData(): FavouritesData {
    return this.data$.value;
  }

  /** Marks the match or takes the mark away; `isForced` does what `isAdded` says, whatever there was. */
  toggleMatch(offered: OfferedMatch, isForced = false, isAdded = true): void {
    this.loadFromLocalStorage();
    const { id } = offered;
    const { leagues, matches } = this.favoritesData;
    const isMarked = matches.some((match) => match.id === id);
    const shouldBeMarked = isForced ? isAdded : !isMarked;
    if (shouldBeMarked !== isMarked) {
      const others = matches.filter((match) => match.id !== id);
      this.change({ leagues, matches: shouldBeMarked ? [...others, { id, leagueId: leagueIdOf(offered) }] : others });
    }
  }

  toggleLeague(leagueId: number): void {
    this.loadFromLocalStorage();
    const { leagues, matches } = this.favoritesData;
    const others = leagues.filter((id) => id !== leagueId);
    this.change({ leagues: others.length < leagues.length ? others : [...leagues, leagueId], matches });
  }

  /** Another page of this browser may have changed them. Where the device keeps nothing new, those of now stay. */
  loadFromLocalStorage(): void {
    const stored = this.stored();
    if (stored !== undefined && !deepEqual(stored, this.known)) {
      this.known = stored;
      this.data$.next(readFavourites(stored));
    }
  }

  saveToLocalStorage(): void {
    this.storage.updateLocalStorage(NAMESPACE, { [KEY]: this.favoritesData });
    // A full device refuses the change, and still holds those of before.
    this.known = this.stored();
  }

  private change(data: FavouritesData): void {
    this.data$.next(data);
    this.saveToLocalStorage();
  }

  private stored(): unknown {
    return this.storage.getLocalStorage(NAMESPACE)[KEY];
  }
}
