/*
 * Listens to the route in the store and, when a sports page was opened by ids alone, navigates to
 * the same page with the names in front. The ids are what follows the section in the address.
 * Names of groups come from the tree, those of the participants from a request for the match, and
 * both must be there before the router is called. A newer route cancels a lookup that is still
 * running. The ids stay in the new address behind "--".
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { HelperService } from '@modules/shared/services/helpers/helper.service';
import { Store } from '@ngrx/store';
import { selectLastBreadcrumbAndSubPage, selectRouterUrl } from '@store/router.selector';
import { Breadcrumb } from '@store/router/router-state';
import { catchError, EMPTY, filter, forkJoin, from, map, Observable, of, switchMap, take } from 'rxjs';

/** How many groups the address of a match names, by section. */
const GROUPS_OF_MATCH: Readonly<Record<string, number>> = { live: 1, 'pre-matches': 3 };

/** Old addresses of sports pages hold ids alone. The present ones begin with the names: "futebol/brasil/--/1/45". */
@Injectable({ providedIn: 'root' })
export class OldUrlRedirectorService {
  private readonly router = inject(Router);
  private readonly sportsGroups = inject(SportsGroupsService);
  private readonly matches = inject(MatchesService);
  private readonly helper = inject(HelperService);
  private readonly url = inject(Store).selectSignal(selectRouterUrl);

  constructor() {
    inject(Store)
      .select(selectLastBreadcrumbAndSubPage)
      .pipe(
        switchMap(({ lastBreadcrumb, subPage }) => this.redirectWhenOldUrl(lastBreadcrumb, subPage)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  private redirectWhenOldUrl(
    { routerPath: section = '' }: Partial<Breadcrumb> = {},
    subPage = '',
  ): Observable<unknown> {
    // Parsing gives decoded segments, so "ao%20vivo" compares as "ao vivo", and sets query and
    // fragment apart to be handed on unchanged.
    const { root, queryParams, fragment } = this.router.parseUrl(this.url());
    const segments = root.children['primary']?.segments.map(({ path }) => path) ?? [];
    // Cuts off as many segments as the section has: with "br/pre-jogos", the address
    // /br/pre-jogos/1/45/300/7 leaves 1, 45, 300 and 7.
    const ids = segments.slice(section.split('/').filter(Boolean).length);
    const groupsOfMatch = GROUPS_OF_MATCH[subPage];
    // Sub-pages that the table doesn't list end here. So does the result of a redirect, since its
    // names and "--" are not numeric, which keeps the service from redirecting in a loop.
    if (!groupsOfMatch || this.hasParamsSportsGroupsName(ids)) {
      return EMPTY;
    }
    const groupsIds = this.getSportsGroupsIds(ids, groupsOfMatch);
    // For a pre-match page the first three ids are groups and the fourth, at index 3, is the
    // match. forkJoin waits until both lookups have completed. If one group is unknown, there are
    // fewer names than ids and the address stays as it is. Replacing the history entry keeps the
    // back button from returning to the old address, which would redirect again.
    return forkJoin([this.getSportsGroupsNames(groupsIds), this.getParticipantsText(ids[groupsOfMatch])]).pipe(
      filter(([names]) => names.length === groupsIds.length),
      switchMap(([names, participants]) =>
        this.router.navigate([section, ...names, ...(participants ? [participants] : []), '--', ...ids], {
          queryParams,
          fragment: fragment ?? undefined,
          replaceUrl: true,
        }),
      ),
      catchError((error: unknown) => {
        // Caught within the lookup of one page, so a failed request leaves the outer subscription
        // alive for the next navigation.
        console.error(error);
        return EMPTY;
      }),
    );
  }

  private hasParamsSportsGroupsName(params: readonly string[]): boolean {
    // An empty list counts as named too, because there is nothing to look up on a section's own
    // page.
    return params.length === 0 || params.some((param) => !this.helper.isNumeric(param));
  }

  private getSportsGroupsIds(params: readonly string[], count: number): number[] {
    return params
      .filter((param) => this.helper.isNumeric(param))
      .map(Number)
      .slice(0, count);
  }

  /** The names of those groups that the tree has, as addresses write them. */
  private getSportsGroupsNames(ids: readonly number[]): Observable<string[]> {
    // The tree starts out empty, so the first filled one is awaited. Taking just one also
    // completes the stream, without which forkJoin would never emit.
    return this.sportsGroups.getFlattenedData().pipe(
      filter((groups) => groups.length > 0),
      take(1),
      map((groups) =>
        ids
          .map((id) => groups.find((group) => group.id === id))
          .filter((group) => group !== undefined)
          .map(({ name }) => this.helper.stringToUrl(name)),
      ),
    );
  }

  private getParticipantsText(matchId: string | undefined): Observable<string> {
    // A page without a match yields an empty text rather than no value, because forkJoin emits
    // nothing when one of its sources is empty. A participant without a name is left out together
    // with the "-vs-".
    return matchId === undefined
      ? of('')
      : from(this.matches.getMatchById(matchId)).pipe(
          map(({ participants: { home, away } }) =>
            [home, away]
              .filter(Boolean)
              .map((name) => this.helper.stringToUrl(name))
              .join('-vs-'),
          ),
        );
  }
}
