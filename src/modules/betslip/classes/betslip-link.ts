import { Params, Router } from '@angular/router';
import { distinctDeep, filterDefined, filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { filter, map, Observable } from 'rxjs';

/** The picks that an address brings along, and the stake for them. */
export interface BetslipLink {
  readonly picks: readonly LinkedPick[];
  /** As it stands there. */
  readonly stake?: string;
  /** Named in a list: a combination has the stake, too. */
  readonly isList: boolean;
}

export interface LinkedPick {
  readonly selectionId: string;
  readonly matchId: string;
  /** Missing in a list. */
  readonly marketId?: string;
}

/** The address stays while dialogs open, and comes back with the back button: only a new link counts. */
export function followBetslipLinks(router: Router): Observable<BetslipLink> {
  return router.events.pipe(
    filterNavigationEnd,
    map(() => readBetslipLink(router.routerState.root.snapshot.queryParams)),
    distinctDeep(),
    filterDefined(),
    filter(() => router.currentNavigation()?.trigger !== 'popstate'),
  );
}

/** Nothing when the address has no picks. Lists of unequal length bring none. */
export function readBetslipLink(params: Params): BetslipLink | undefined {
  const { addSelection, forMatchId, forMarketId, addSelections, forMatches, stake } = params as Partial<
    Record<string, string>
  >;
  if (addSelection && forMatchId && forMarketId) {
    return {
      picks: [{ selectionId: addSelection, matchId: forMatchId, marketId: forMarketId }],
      stake,
      isList: false,
    };
  }
  if (!addSelections || !forMatches) {
    return undefined;
  }
  const [selections, matches] = [addSelections, forMatches].map((list) => String(list).split(',')) as [
    string[],
    string[],
  ];
  const picks =
    selections.length === matches.length
      ? selections.map((selectionId, index) => ({ selectionId, matchId: matches[index]! }))
      : [];
  return { picks, stake, isList: true };
}
