import { Injectable } from '@angular/core';
import { MonoTypeOperatorFunction, tap } from 'rxjs';
import { Matches } from '../selectors/match-groups';

/** Notes whether the last search has found anything. */
@Injectable()
export class MatchesSearchboxPublicAudience {
  hasSearchedMatches = false;

  tapSearchMatches(): MonoTypeOperatorFunction<Matches> {
    return tap((matches) => (this.hasSearchedMatches = matches.length > 0));
  }
}
