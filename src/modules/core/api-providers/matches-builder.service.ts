import { inject, Injectable } from '@angular/core';
import { mapInSteps } from '@modules/shared/helpers/map-in-steps';
import { uniqueValue } from '@modules/shared/helpers/pure-utils';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchesPackageJson, MatchJson } from '@modules/shared/models/offer-json';
import { map, Observable, of, switchMap } from 'rxjs';
import { FullPackageApi2 } from './full-package-api2';
import { toMarketsWithDesc } from './markets-with-desc';
import { SportsGroupsApiProvider } from './sports-groups-api-provider.service';

/** Of so many matches a slow phone makes records in one frame. */
const MATCHES_IN_A_STEP = 50;

/** Builds match records. The offer names the sports groups of a match only by id, so they are looked up first. */
@Injectable({ providedIn: 'root' })
export class MatchesBuilder {
  private readonly sportsGroups = inject(SportsGroupsApiProvider);

  buildMatches(list: readonly MatchJson[]): Observable<MatchApi2[]> {
    return this.mergeWithExternalSportsGroups(list).pipe(mapInSteps(MATCHES_IN_A_STEP, MatchApi2.fromJsonArray));
  }

  buildMatch(match: MatchJson): Observable<MatchApi2> {
    return this.mergeWithExternalSportsGroups([match]).pipe(map(([complete]) => MatchApi2.fromJson(complete!)));
  }

  buildPackage({ matches, primary_column_markets }: MatchesPackageJson): Observable<FullPackageApi2> {
    return this.buildMatches(matches).pipe(
      switchMap((records) =>
        of(primary_column_markets).pipe(
          toMarketsWithDesc(),
          map(([markets, marketsDesc]) => ({ matches: records, markets, marketsDesc })),
        ),
      ),
    );
  }

  private mergeWithExternalSportsGroups(matches: readonly MatchJson[]): Observable<readonly MatchJson[]> {
    const ids = matches.flatMap((match) => match?.sports_groups_ids ?? []).filter(uniqueValue);
    if (ids.length === 0) {
      return of(matches);
    }
    return this.sportsGroups
      .getSportsGroupsGroupedById(ids)
      .pipe(
        map((groups) =>
          matches.map((match) => ({ ...match, sports_groups: match?.sports_groups_ids?.map((id) => groups.get(id)) })),
        ),
      );
  }
}
