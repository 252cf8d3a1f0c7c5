import { computed, inject, Injectable, Provider, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Loader } from '@modules/core/loading/loader';
import { sportsRunOut } from '@modules/core/loading/sports-run-out';
import { MatchesListRenderService } from '@modules/rate-button/matches-list-render.service';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { Match } from '@modules/shared/models/match';
import { connect, ignoreElements, map, merge, Observable, of, startWith, switchMap, tap } from 'rxjs';
import { MatchesListOptions } from './matches-list-options';
import { SPORT } from './services/classic-match-order';
import { MatchesListService } from './services/matches-list.service';

/** For the element that shows a list: the list, what loads it, and who hears of the odds that have been drawn. */
export function provideMatchesList(): Provider[] {
  return [Loader, MatchesListRenderService, MatchesListStore];
}

/**
 * The matches of one first-generation list, kept current by the socket until its element ends. How they are filtered
 * and arranged is up to the element:
 *
 *     store.follow(() => ({ isLive: true }));
 *     shown = computed(() => sorter.sortMatchesByDate(store.matches() ?? []));
 *
 * The list changes when a match joins, leaves, or looks different in a list. Clock, score and odds of a row come from
 * `getMatchSubject` of `MatchesService`.
 */
@Injectable()
export class MatchesListStore {
  private readonly loader = inject(Loader);
  private readonly service = inject(MatchesListService);
  private readonly matchesService = inject(MatchesService);

  private readonly options = signal<() => MatchesListOptions | undefined>(() => undefined);
  private readonly current = signal<readonly Match[] | undefined>(undefined);

  /** Ended and hidden ones too; nothing until the first answer. */
  readonly matches = this.current.asReadonly();

  constructor() {
    toObservable(computed(() => this.options()(), { equal: deepEqual }))
      .pipe(
        switchMap((options) => (options ? this.load(options).pipe(startWith(undefined)) : of(undefined))),
        takeUntilDestroyed(),
      )
      .subscribe((matches) => this.current.set(matches));
  }

  /** The list that the options describe, which may change. None asks for nothing. */
  follow(options: () => MatchesListOptions | undefined): void {
    this.options.set(options);
  }

  /** Asks again. */
  reload(): void {
    this.loader.retry();
  }

  /** For who follows one list after the other, one at a time: each begins with the answer to a request of its own. */
  load(options: MatchesListOptions): Observable<readonly Match[]> {
    const groups = this.service.getChannels(options);
    // The lists share their records, but each says under which group it shows a match.
    let ownGroups = new Map<Match['id'], Match['group']>();
    const answers$ = this.loader
      .followWithChannels(() =>
        this.service
          .getDefaultDataMatches(options)
          .pipe(map((list) => ({ list, matches: groups.map((group) => ({ id: String(group) })) }))),
      )
      .pipe(
        tap(({ list }) => (ownGroups = new Map(list.map(({ id, group }) => [id, group])))),
        map(({ list }) => ({ matches: list, askedAt: this.loader.askedAt })),
      );
    const list$ = this.matchesService
      .followList(answers$, { groups, admits: (match) => isWanted(match, options) })
      .pipe(map((matches) => matches.map((match) => showIn(ownGroups.get(match.id), match))));
    return options.limit
      ? list$.pipe(connect((shared$) => merge(shared$, this.askForOthers(shared$, options).pipe(ignoreElements()))))
      : list$;
  }

  /** The server alone knows which matches belong into a limited list. */
  private askForOthers(list$: Observable<readonly Match[]>, { isLive }: MatchesListOptions): Observable<unknown> {
    const isShown = (match: Match) => match.isVisible && (isLive ? match.isLive : match.isPre);
    const sports$ = list$.pipe(
      map((matches) => new Set(matches.filter(isShown).flatMap(({ sportsGroups }) => sportsGroups[SPORT]?.id ?? []))),
    );
    return sportsRunOut(sports$).pipe(tap(() => this.reload()));
  }
}

function showIn(group: Match['group'], match: Match): Match {
  return group && group.id !== match.group?.id ? { ...match, group } : match;
}

/** Whether a match that begins belongs to the list. */
function isWanted(
  match: Match,
  { isLive, limit, sportsGroupsId = [], admits = () => true }: MatchesListOptions,
): boolean {
  const isInGroups = sportsGroupsId.length === 0 || match.sportsGroups.some(({ id }) => sportsGroupsId.includes(id));
  return !!isLive && !limit && isInGroups && admits(match);
}
