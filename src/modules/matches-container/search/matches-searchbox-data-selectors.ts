import { inject, Injectable } from '@angular/core';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SearchRepository } from '@modules/core/api-repository/search-repository.service';
import { mapBy, pluck } from '@modules/shared/helpers/pure-utils';
import { catchToEmpty, filterNotEmpty } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import {
  BehaviorSubject,
  debounceTime,
  defer,
  filter,
  map,
  Observable,
  of,
  ReplaySubject,
  retry,
  shareReplay,
  startWith,
  Subject,
  switchMap,
  tap,
} from 'rxjs';
import { Matches } from '../selectors/match-groups';

const TYPING_PAUSE = 250;
const MIN_TEXT_LENGTH = 3;

/** Whether a text is searched for. Blanks around it don't count. */
export function isLongEnough(text: string): boolean {
  return text.trim().length >= MIN_TEXT_LENGTH;
}

/**
 * Finds matches while the user types. After a failed request the last answer holds on; the next text asks again, and
 * so does the return of the connection.
 */
@Injectable()
export class MatchesSearchboxDataSelectors {
  private readonly searchRepository = inject(SearchRepository);
  private readonly matchesRepository = inject(MatchesRepository);
  private readonly links = inject(SingleMatchViewService);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;

  /** Takes the whole text at each key press. */
  readonly search$ = new Subject<string>();
  /** Whether the last answer was empty, of the list that the screen shows. */
  readonly notFoundError$ = new ReplaySubject<boolean>(1);
  /** Whether the last text has found no answer. To try again, send it once more. */
  readonly failed$ = new BehaviorSubject(false);

  private readonly found$ = this.find((text) => this.searchRepository.searchAll(text));

  readonly matchesAll$ = this.show(this.found$);
  readonly matchesLive$ = this.show(this.find((text) => this.searchRepository.searchLive(text)));
  readonly matchesPre$ = this.show(this.find((text) => this.searchRepository.searchPre(text)));

  /** By the id of the match, for all that were found, whichever list the screen shows. */
  getMatchesLinks(): Observable<ReadonlyMap<string, string>> {
    return this.found$.pipe(
      filterNotEmpty(),
      map((matches) => mapBy('id', matches, (match) => this.links.getLinkToMatchApi2(match))),
      startWith(new Map()),
    );
  }

  /** By the id of the match, for all that were found, whichever list the screen shows. */
  getMatchesStatistics(): Observable<ReadonlyMap<string, MatchStatsApi2>> {
    return this.found$.pipe(
      filterNotEmpty(),
      switchMap((matches) =>
        this.matchesRepository.getMatchesStatisticsByMatchesIds(pluck(matches, 'id')).pipe(catchToEmpty()),
      ),
      map((list) => mapBy('matchId', list, (stats) => stats)),
      startWith(new Map()),
    );
  }

  /** One address. */
  getMatchLink(match: MatchApi2): Observable<string> {
    return defer(() => of(this.links.getLinkToMatchApi2(match)));
  }

  private find(request: (text: string) => Observable<Matches>): Observable<Matches> {
    return this.search$.pipe(
      tap(() => this.failed$.next(false)),
      debounceTime(TYPING_PAUSE),
      filter(isLongEnough),
      switchMap((text) =>
        defer(() => request(text)).pipe(
          // Also when a request leaves, since the one before may have failed during the pause.
          tap({ subscribe: () => this.failed$.next(false), error: () => this.failed$.next(true) }),
          retry({ delay: () => this.refresh$ }),
        ),
      ),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }

  private show(found$: Observable<Matches>): Observable<Matches> {
    return found$.pipe(
      tap((matches) => this.notFoundError$.next(matches.length === 0)),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }
}
