/*
 * Loads the sports below the root once the match offer is enabled, asks for the matches of those
 * with live ones, and publishes the result as a list of packages. Only after a first list does it
 * subscribe to the socket; from then on a changed match may add a sport or remove one. A failed
 * load ends the chain without an error and leaves the last published list, at first an empty one,
 * in place.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { RuntimeSettingsService } from '@modules/shared/runtime-settings/runtime-settings.service';
import { BehaviorSubject, catchError, EMPTY, filter, map, Observable, switchMap, take } from 'rxjs';
import { groupBySportGroup, MobileMenuLivePackage, packageHasOnlyThisInvisibleMatch } from './live-packages';

/** The root of the first-generation offer; all sports stand below it. */
const ROOT_GROUP = 1;
/** The list of all live matches. The socket takes from it what other lists lack. */
const ALL_LIVE_MATCHES = `matches_${ROOT_GROUP}`;

/** The sports that have live matches in the first-generation offer, kept current by its socket. */
@Injectable({ providedIn: 'root' })
export class MobileMenuLiveService {
  private readonly sportsGroups = inject(SportsGroupsService);
  private readonly matches = inject(MatchesService);

  readonly packages = new BehaviorSubject<readonly MobileMenuLivePackage[]>([]);
  /**
   * fetchMatches can answer more than once, and without this flag each answer would add another
   * subscription to matchUpdater.
   */
  private isFollowingSocket = false;

  constructor() {
    inject(RuntimeSettingsService)
      .isMatchOfferEnabled()
      .pipe(
        filter(Boolean),
        take(1),
        switchMap(() => this.sportsGroups.getData([ROOT_GROUP])),
        switchMap((sports) => this.fetchMatches(sports.filter(isDefined))),
        catchError(() => EMPTY),
        takeUntilDestroyed(),
      )
      .subscribe((packages) => {
        // Replaces the whole list, including what the socket has added since an earlier answer. It
        // comes before the subscription, so the first changes already find the loaded sports.
        this.packages.next(packages);
        this.startSocketUpdate();
      });
  }

  /** Where answers are kept on the device, the last one comes first and the current one after it. */
  private fetchMatches(sports: readonly SportsGroup[]): Observable<MobileMenuLivePackage[]> {
    const liveIds = sports.filter(({ count }) => count.live).map(({ id }) => id);
    return this.matches.matchesSubscription(liveIds, true, '', '', ALL_LIVE_MATCHES).pipe(
      map((matches) =>
        groupBySportGroup(matches).flatMap((group) => {
          // A group without a partner among the loaded sports is dropped, since flatMap flattens
          // its empty array to nothing.
          const sportsGroup = sports.find(({ id }) => id === group.id);
          return sportsGroup ? { sportsGroup, group } : [];
        }),
      ),
    );
  }

  private startSocketUpdate(): void {
    if (this.isFollowingSocket) {
      return;
    }
    this.isFollowingSocket = true;
    this.matches.subscribeChannel('matches', ROOT_GROUP, { isLive: true });
    this.matches.matchUpdater.subscribe(({ match }) => this.updatePackages(match));
  }

  private updatePackages(match: Match): void {
    const { group } = match;
    // Without a sport, or with a negative id for it, the match can't be placed in the list.
    if (!group || group.id < 0) {
      return;
    }
    const packages = this.packages.value;
    const held = packages.find(({ sportsGroup }) => sportsGroup.id === group.id);
    // The matches of a held sport stay as they were when it joined, so only one that joined with
    // exactly one match is removed here. A sport that came with matches 1 and 4 stays even when
    // both turn invisible.
    if (held && packageHasOnlyThisInvisibleMatch(held, match)) {
      this.packages.next(packages.filter((entry) => entry !== held));
    } else if (!held && match.isLive && match.isVisible) {
      const added = groupBySportGroup([match]).map((sport) => ({ sportsGroup: group, group: sport }));
      // A new array leaves the list already handed out untouched; the added sport goes last,
      // whatever its id.
      this.packages.next([...packages, ...added]);
    }
  }
}
