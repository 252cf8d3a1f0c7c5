/*
 * Hands a text to the search provider and narrows the answer to live matches or to the others on
 * this side, not in the request.
 */
import { inject, Injectable } from '@angular/core';
import { SearchApiProvider } from '@modules/core/api-providers/search-api-provider.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { map, Observable } from 'rxjs';

/** Finds matches by text. An empty text finds nothing. */
@Injectable({ providedIn: 'root' })
export class SearchRepository {
  private readonly provider = inject(SearchApiProvider);

  searchAll(text: string): Observable<readonly MatchApi2[]> {
    return this.provider.search(text);
  }

  searchLive(text: string): Observable<readonly MatchApi2[]> {
    return this.searchAll(text).pipe(map((matches) => matches.filter(({ state }) => state.isLive)));
  }

  searchPre(text: string): Observable<readonly MatchApi2[]> {
    // Takes whatever isn't live, so that each match of an answer belongs to exactly one of
    // `searchLive` and `searchPre`.
    return this.searchAll(text).pipe(map((matches) => matches.filter(({ state }) => !state.isLive)));
  }
}
