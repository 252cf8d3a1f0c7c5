import { inject, Injectable } from '@angular/core';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { forkJoin, map, Observable, of, switchMap, take } from 'rxjs';
import { MatchesService } from '../../api/classic/matches.service';
import { SportsGroupsService } from '../../api/classic/sports-groups.service';
import { PromotedEventsTransformed, PromotedLeagueEntry } from './promoted-events-transformed';
import { PromotedEventsService } from './promoted-events.service';

/** The promoted leagues and matches as the first-generation offer has them. */
@Injectable({ providedIn: 'root' })
export class ClassicPromotedEventsService {
  private readonly promotedEvents = inject(PromotedEventsService);
  private readonly sportsGroups = inject(SportsGroupsService);
  private readonly matches = inject(MatchesService);

  getRecommended(): Observable<[readonly PromotedLeagueEntry[], readonly Match[]]> {
    return this.promotedEvents
      .getEvents()
      .pipe(switchMap((events) => forkJoin([this.getLeagues(events), this.getMatches(events)])));
  }

  /** Of the sports with coming matches, or only of the given ones. Waits for the sports tree. */
  getLeagues(
    { leagueId }: PromotedEventsTransformed,
    sportIds?: readonly number[],
  ): Observable<readonly PromotedLeagueEntry[]> {
    return this.sportsGroups.getTreeData().pipe(
      take(1),
      map((tree) => findPromotedLeagues(tree, leagueId, sportIds)),
    );
  }

  /** Live and coming ones, of all sports or of the given ones. Fails when one of them can't be loaded. */
  getMatches({ eventId }: PromotedEventsTransformed, sportIds?: readonly number[]): Observable<readonly Match[]> {
    return eventId.length > 0
      ? forkJoin(eventId.map((id) => this.matches.getMatchById(id))).pipe(
          map((matches) => matches.filter((match) => isMatchToCome(match, sportIds))),
        )
      : of([]);
  }
}

/** For each id that is found, the last place of the tree where it stands. */
function findPromotedLeagues(
  tree: readonly SportsGroup[],
  leaguesIds: readonly number[],
  sportIds?: readonly number[],
): PromotedLeagueEntry[] {
  const regions = tree
    .filter(({ id, count }) => count.prematch && (!sportIds || sportIds.includes(id)))
    .flatMap((sport) => (sport.children ?? []).map((region) => ({ sport, region })));
  return leaguesIds.flatMap((leagueId) => {
    const places = regions.flatMap(({ sport, region }) => {
      const league = region.children?.find(({ id }) => id === leagueId);
      return league ? { sport, region, league } : [];
    });
    return places.slice(-1);
  });
}

function isMatchToCome(match: Match, sportIds?: readonly number[]): boolean {
  const isOpen = match.isLive || Date.parse(match.date) > operatorNow();
  return isOpen && (!sportIds || sportIds.includes(match.sportsGroups?.[0]?.id ?? NaN));
}
