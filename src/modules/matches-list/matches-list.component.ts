import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  untracked,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { LateCode } from '@modules/core/loading/late-code';
import { Loader } from '@modules/core/loading/loader';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { announceMatchesList } from '@modules/matches-container/lists/announce-matches-list';
import { LiveConferenceFilterer } from '@modules/matches-container/live-conference/live-conference-filterer';
import { MatchesLoadingComponent } from '@modules/matches-container/lists/matches-loading.component';
import { SingleEventNavigationManager } from '@modules/matches-container/single-event-navigation/single-event-navigation-manager';
import { MatchesListRenderService } from '@modules/rate-button/matches-list-render.service';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { NearScreen } from '@modules/shared/helpers/near-screen';
import { Match } from '@modules/shared/models/match';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { TimeFiltersService } from '@modules/shared/time-filters/time-filters.service';
import { catchError, EMPTY, map, merge, of, switchMap, take, timer } from 'rxjs';
import { LiveFiltersComponent } from './live-filters/live-filters.component';
import { MatchesGroupComponent } from './matches-group/matches-group.component';
import { DateBound, MatchesListOptions } from './matches-list-options';
import { MatchesListSortBy } from './matches-list-sort-by.enum';
import { MatchesListStore, provideMatchesList } from './matches-list.store';
import { arrangeMatches } from './services/arrange-matches';
import { selectPromotedMatches } from './services/filter-matches';
import { MatchesListFilters } from './services/matches-list-filters';
import { Promoted, SortMatchesService } from './services/sort-matches.service';
import { SingleMatchNavigation } from './single-match-navigation.service';

const ROOT_ID = 1;
/** In milliseconds: so long a list waits to know what comes first in it. */
const PROMOTION_TIME = 2000;
/** Their groups keep the order in which the matches come. */
const ARRANGED_ALREADY: ReadonlySet<string> = new Set([
  MatchesListSortBy.position,
  MatchesListSortBy.topPrePromoted,
  MatchesListSortBy.promotedLeaguesCms,
]);

const filtersCode = new LateCode(() => import('./live-filters/live-filters.component'));

/** A list of first-generation matches: which ones, and how they are arranged, say the inputs. */
@Component({
  selector: 'matches-list',
  imports: [LiveFiltersComponent, MatchesGroupComponent, MatchesLoadingComponent, NoContentComponent, RouterLink],
  templateUrl: './matches-list.component.html',
  styleUrl: './matches-list.component.scss',
  providers: [provideMatchesList(), LiveConferenceFilterer, MatchesListFilters, SingleEventNavigationManager],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchesListComponent {
  protected readonly filtersCode = filtersCode;

  /** Usually leagues. An `id` in the address takes their place. */
  readonly sportsGroupsId = input<readonly number[]>();
  readonly live = input(false, { transform: booleanAttribute });
  /** A list of the home page. */
  readonly top = input(false, { transform: booleanAttribute });
  /** Says nothing when it is empty. */
  readonly isFavourites = input(false, { transform: booleanAttribute });
  readonly showFavourites = input(true);
  readonly limit = input<number>();
  readonly limitMatchesPerGroup = input<number>();
  readonly dateFrom = input<DateBound>('');
  readonly dateTo = input<DateBound>('');
  readonly sortBy = input<MatchesListSortBy | `${MatchesListSortBy}`>();
  readonly sortByRank = input(false, { transform: booleanAttribute });
  /** The next matches of the promoted leagues. */
  readonly topPrePromotedMode = input(false, { transform: booleanAttribute });
  /** What comes first, in place of what is promoted everywhere. */
  readonly customEvents = input<Promoted>();
  readonly groupByLeagues = input(false, { transform: booleanAttribute });
  /** The labels of the groups to show; none for all. */
  readonly showGroups = input<readonly string[]>([]);
  readonly headersVisible = input(true);
  readonly showLeagueToggle = input(true);
  readonly showMarketSelectOnce = input(false, { transform: booleanAttribute });
  readonly showSportsFilter = input(false, { transform: booleanAttribute });
  readonly showRegionsFilter = input(false, { transform: booleanAttribute });
  /** Whether the page lets the user choose the hours above the list. */
  readonly hasTimeFilters = input(false, { transform: booleanAttribute });
  /** The list follows `filterByLeagues` and `filterByMatchesIds`. */
  readonly isFilteredView = input(false, { transform: booleanAttribute });
  readonly filterByLeagues = input<readonly number[]>([]);
  /** None stand for all. */
  readonly filterByMatchesIds = input<readonly (number | string)[]>([]);
  /** Whether a list with a single match opens it. */
  readonly allowRedirectWhenSingleMatch = input(true);

  /** The matches of a filtered view, whenever they change. */
  readonly matchesReady = output<readonly Match[]>();

  private readonly store = inject(MatchesListStore);
  private readonly sorter = inject(SortMatchesService);
  private readonly timeFilters = inject(TimeFiltersService);
  private readonly promotedEvents = inject(PromotedEventsService);
  private readonly filters = inject(MatchesListFilters);

  private readonly timeFilter = toSignal(this.timeFilters.filter$);
  private readonly routeId = toSignal(inject(ActivatedRoute).paramMap.pipe(map((params) => Number(params.get('id')))));
  private readonly hasFailed = toSignal(inject(Loader).failed$);

  private readonly knownPromoted = toSignal(
    this.promotedEvents.getEventsByIds().pipe(
      take(1),
      catchError(() => of<Promoted>({})),
    ),
  );
  /** What could not be loaded at first follows later. */
  private readonly latestPromoted = toSignal(
    toObservable(this.topPrePromotedMode).pipe(
      switchMap((isWanted) => (isWanted ? this.promotedEvents.getEvents() : EMPTY)),
      catchError(() => of<Promoted>({})),
    ),
  );
  private readonly hasWaited = toSignal(timer(PROMOTION_TIME));
  private readonly special = toSignal(
    this.promotedEvents.getSpecialEvents().pipe(
      map(({ cmsPromotedEventsTransformed }) => cmsPromotedEventsTransformed),
      catchError(() => of(undefined)),
    ),
  );
  /** Without them a list is as good, only in another order; the promoted leagues' own list can't do without. */
  private readonly promoted = computed((): Promoted | undefined =>
    this.topPrePromotedMode()
      ? this.latestPromoted()
      : (this.knownPromoted() ?? (this.hasWaited() === undefined ? undefined : {})),
  );

  private readonly options = computed((): MatchesListOptions | undefined => {
    const limit = this.limit();
    if (this.topPrePromotedMode()) {
      const promoted = this.promoted();
      return promoted && { limit, sportsGroupsId: promoted.leagueId ?? [] };
    }
    const id = this.routeId();
    const groups = this.isFilteredView() ? this.filterByLeagues() : this.sportsGroupsId();
    return {
      isLive: this.live(),
      top: this.top(),
      limit,
      parentId: id || ROOT_ID,
      sportsGroupsId: id && !this.isFilteredView() ? [id] : groups,
      dateFrom: this.dateFrom(),
      dateTo: this.dateTo(),
      admits: this.admits,
    };
  });

  private readonly matches = computed(() => {
    const matches = this.store.matches();
    const ids = new Set(this.filterByMatchesIds().map(Number));
    return ids.size > 0 ? matches?.filter(({ id }) => ids.has(Number(id))) : matches;
  });
  /** All that the chosen sport and region may narrow. */
  protected readonly passing = computed(() => {
    this.timeFilter();
    const matches = this.timeFilters.filterMatches(this.matches() ?? []);
    const ranked = this.sortByRank() ? this.sorter.sortMatchesByRank(matches) : matches;
    const selected = this.topPrePromotedMode()
      ? selectPromotedMatches(ranked, this.promoted()?.leagueId ?? [], this.limit())
      : ranked;
    return this.filters.filter(selected, this.live());
  });
  private readonly arranged = computed(() =>
    arrangeMatches(this.sorter, this.live() ? this.filters.filterBySportAndRegion(this.passing()) : this.passing(), {
      sortBy: this.sortBy(),
      promoted: this.promoted(),
      special: this.special(),
      custom: this.customEvents(),
      limitMatchesPerGroup: this.limitMatchesPerGroup(),
    }),
  );

  /** What the list is divided into, for tabs above it. */
  readonly groups = computed(() => this.arranged().groups ?? []);
  readonly isReady = computed(() => !!this.matches() && !!this.promoted());

  /** Above the list stands what narrows it. */
  protected readonly hasFilters = computed(() =>
    this.live() ? this.showSportsFilter() || this.showRegionsFilter() : this.hasTimeFilters(),
  );
  /** Their code loads together with the matches. */
  protected readonly hasLiveFilters = computed(() => this.live() && this.hasFilters());
  protected readonly isEmpty = computed(() => !this.matches()?.some(({ isVisible }) => isVisible));
  /** A list without groups is one block. */
  private readonly blocks = computed(() => {
    const { matches, groups, leagues } = this.arranged();
    const labels = this.showGroups();
    return groups
      ? groups
          .filter((group) => group.matches.length > 0 && (labels.length === 0 || labels.includes(group.label)))
          .map((group) => ({ id: group.id, matches: group.matches, leagues: undefined }))
      : matches.length > 0
        ? [{ id: ROOT_ID, matches, leagues }]
        : [];
  });
  private readonly drawn = drawInSteps(() => this.blocks().length);
  protected readonly shownBlocks = computed(() => this.blocks().slice(0, this.drawn()));
  /** Of a list in sight that is known sooner than by a pause between its buttons. */
  private readonly hasOdds = toSignal(
    merge(inject(MatchesListRenderService).onRenderRateButtonLast(), inject(NearScreen).allTold$).pipe(map(() => true)),
  );
  /** Whatever groups are to be shown. */
  protected readonly hasNothing = computed(() => {
    const { matches, groups = [{ matches }] } = this.arranged();
    return !groups.some((group) => group.matches.length > 0);
  });
  /** The list stands, or says that it can't. */
  readonly isSettled = computed(
    () => !!this.hasFailed() || (this.isReady() && (this.hasNothing() || !!this.hasOdds())),
  );

  protected readonly hasHeaders = computed(() => this.headersVisible() && !!this.arranged().groups);
  protected readonly isInPosition = computed(() => {
    const sortBy = this.sortBy();
    return sortBy === undefined || ARRANGED_ALREADY.has(sortBy);
  });
  protected readonly isInRank = computed(
    () => this.sortByRank() || this.sortBy() === MatchesListSortBy.rank || this.sortBy() === MatchesListSortBy.league,
  );

  constructor() {
    announceMatchesList();
    this.store.follow(this.options);
    this.passOverSingleMatch();
    effect(() => {
      if (this.isFilteredView()) {
        untracked(() => this.timeFilters.resetFilters());
      }
    });
    effect(() => {
      const matches = this.matches();
      if (matches && this.isFilteredView()) {
        this.matchesReady.emit(matches);
      }
    });
  }

  /** Chosen matches stay alone, but join when they begin; what isn't grouped keeps its order. */
  private readonly admits = ({ id }: Match): boolean =>
    untracked(() => {
      const ids = this.filterByMatchesIds();
      return ids.length > 0 ? ids.map(Number).includes(Number(id)) : !!this.arranged().groups;
    });

  private passOverSingleMatch(): void {
    const navigation = inject(SingleMatchNavigation);
    const manager = inject(SingleEventNavigationManager);
    let isAnswered = false;
    effect(() => {
      const matches = this.matches();
      const [match] = matches ?? [];
      // Whoever has a single favourite comes back to it.
      if (match && matches?.length === 1 && !isAnswered && !this.isFavourites()) {
        const isAllowedForEsport = !this.top() && !(this.live() && this.isFilteredView());
        const isAllowed = isAllowedForEsport && this.allowRedirectWhenSingleMatch();
        untracked(() => navigation.pass(match, manager, { isAllowed, isAllowedForEsport }));
      }
      // What the list becomes while the user reads it leads nowhere.
      isAnswered = !!matches;
    });
  }
}
