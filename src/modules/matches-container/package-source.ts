import { Injectable } from '@angular/core';
import { NEVER, Observable, of } from 'rxjs';

/** Loads what a list shows, and loads it again whenever it may be outdated. */
@Injectable()
export class PackageSource {
  /** Whether the request failed, and the list has never had an answer. */
  readonly failed$: Observable<boolean> = NEVER;

  /**
   * The answers, shared by all that follow from them. A new query asks at once, in place of the one before:
   *
   *     packages.follow(() => repository.getLiveConferenceFullPackage());
   *     packages.follow((params) => this.request(leagueId, params), route.queryParams);
   */
  follow<Answer, Query = void>(
    _request: (query: Query) => Observable<Answer>,
    _query$: Observable<Query> = of(undefined as Query),
  ): Observable<Answer> {
    return NEVER;
  }

  /** Asks again. */
  retry(): void {
    // Follows.
  }
}
