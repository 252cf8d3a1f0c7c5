import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { leavesPage } from '@modules/core/api-repository/leaves-page';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { Loader } from '@modules/core/loading/loader';
import { SingleEventNavigationManager } from '@modules/matches-container/single-event-navigation/single-event-navigation-manager';
import { SportsGroupsGridViewPromotedUiHandler } from '@modules/matches-container/widgets/sports-regions-bar/sports-groups-grid-view-promoted-ui-handler';
import { MatchesListComponent } from '@modules/matches-list/matches-list.component';
import { RecommendedSportsSliderComponent } from '@modules/recommended-sports-slider/recommended-sports-slider.component';
import { SearchboxComponent } from '@modules/searchbox/searchbox.component';
import { SeoSportsGroupExtraComponent } from '@modules/seo-sports-group-extra/seo-sports-group-extra.component';
import { NavigateFromTypes } from '@modules/shared/enums/navigate-from-types.enum';
import { NavigationDirectionTypes } from '@modules/shared/enums/navigation-direction-types.enum';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { selectSettled } from '@modules/shared/services/navigation/select-settled';
import { TablesorterService } from '@modules/shared/tablesorter/tablesorter.service';
import { TimeFiltersComponent } from '@modules/shared/time-filters/time-filters.component';
import { TimeFiltersService } from '@modules/shared/time-filters/time-filters.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { SidebarSportsService } from '@modules/sidebar-sports/sidebar-sports.service';
import { countMatches, SportsGroupsType } from '@modules/sports-group/count-matches';
import { SportsGroupComponent } from '@modules/sports-group/sports-group.component';
import { selectSubPage } from '@store/router.selector';
import { filter, map, take, takeUntil, timer } from 'rxjs';
import { SportsGroupsListData } from './sports-groups-list-data';

/** A longer list stands there a second time, in alphabetical order. */
const MAX_MOST_IMPORTANT = 6;

/** In milliseconds: so long a level waits for the recommendations above it, which would push it down later. */
const RECOMMENDATIONS_TIME = 1000;
/** So long it waits for the page of its only group before it shows itself. */
const GIVING_WAY_TIME = 2000;

/** The breadcrumb passes over pages that were opened so. */
const FROM_SINGLE_GROUP = { fragment: NavigateFromTypes.NAVIGATE_FROM_SINGLE_SPORTS_GROUP };

/** One level of the first-generation sports tree: all sports, the regions of a sport, or the leagues of a region. */
@Component({
  selector: 'sports-groups-list',
  imports: [
    LoadFailedComponent,
    MatchesListComponent,
    PreloaderComponent,
    RecommendedSportsSliderComponent,
    RouterLink,
    SearchboxComponent,
    SeoSportsGroupExtraComponent,
    SportsGroupComponent,
    TimeFiltersComponent,
    ZvkIconComponent,
  ],
  templateUrl: './sports-groups-list.component.html',
  styles: `
    :host {
      display: block;
    }

    matches-list {
      border-top: var(--kv-s2) solid var(--kv-band);
    }

    :host(.has-late-recommendations) {
      display: flex;
      flex-direction: column;

      > recommended-sports-slider {
        order: 1;
      }
    }
  `,
  providers: [Loader, SingleEventNavigationManager, SportsGroupsGridViewPromotedUiHandler, SportsGroupsListData],
  host: { '[class.has-late-recommendations]': 'areRecommendationsLate()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsListComponent implements OnInit {
  readonly type = input<SportsGroupsType>(inject(ActivatedRoute).snapshot.data['type']);
  /** Has the live matches loaded that the search looks through. */
  readonly withSearchbox = input(false);

  protected readonly data = inject(SportsGroupsListData);
  protected readonly uiHandler = inject(SportsGroupsGridViewPromotedUiHandler);
  private readonly sportsGroups = inject(SportsGroupsService);
  private readonly sidebar = inject(SidebarSportsService);
  private readonly sorter = inject(TablesorterService);
  private readonly navigation = inject(SingleEventNavigationManager);
  private readonly filters = inject(TimeFiltersService);
  private readonly destroyed = inject(DestroyRef);

  protected readonly subPage = toSignal(selectSettled(selectSubPage));
  protected readonly filledGroups = computed(() =>
    (this.data.groups() ?? []).filter((group) => countMatches(group, this.type()) > 0),
  );
  protected readonly orderedGroups = computed(() =>
    this.data.isRegionLevel() || this.filledGroups().length <= MAX_MOST_IMPORTANT
      ? []
      : [...this.filledGroups()].sort(this.sorter.dynamicSort('name')),
  );

  private readonly tree = toSignal(this.sportsGroups.getFlattenedData(), { requireSync: true });
  /** The leagues of a region have its flag. */
  protected readonly iconLabel = computed(() =>
    this.data.isRegionLevel() ? this.tree().find(({ id }) => id === this.data.parentId())?.label : undefined,
  );

  /** Those of a region, whose matches stand below them. */
  protected readonly leaguesIds = computed(
    () => (this.data.isRegionLevel() ? this.filledGroups().map(({ id }) => id) : []),
    { equal: deepEqual },
  );

  private readonly slider = viewChild(RecommendedSportsSliderComponent);
  private readonly hasWaited = toSignal(timer(RECOMMENDATIONS_TIME).pipe(map(() => true)));
  private readonly isGivingWay = signal(false);
  protected readonly isLoading = computed(
    () =>
      !this.data.hasFailed() &&
      (!this.data.groups() || this.isGivingWay() || (!this.hasWaited() && this.slider()?.isSettled() === false)),
  );
  /** Once the level stands without them, they come below it. */
  protected readonly areRecommendationsLate = linkedSignal<boolean, boolean>({
    source: () => !this.isLoading() && this.slider()?.isSettled() === false,
    computation: (isMissing, previous) => isMissing || !!previous?.value,
  });

  constructor() {
    this.data.level$
      .pipe(
        filter(({ groups }) => groups.length > 0),
        take(1),
        takeUntil(leavesPage(inject(Router))),
        takeUntilDestroyed(),
      )
      .subscribe(({ groups }) => this.checkIfSingleElement(groups));
  }

  ngOnInit(): void {
    if (!this.type()) {
      throw new Error('set input type!');
    }
    if (this.withSearchbox()) {
      this.sidebar.initializeLiveMatchesDataRetrieval();
    }
  }

  /** Spares the user a level with a single entry. */
  private checkIfSingleElement(groups: readonly SportsGroup[]): void {
    const [group, ...others] = groups.filter(({ count }) => count[this.type()] > 0);
    if (!group || others.length > 0 || this.filters.isActive) {
      return;
    }
    this.isGivingWay.set(true);
    timer(GIVING_WAY_TIME)
      .pipe(takeUntilDestroyed(this.destroyed))
      .subscribe(() => this.isGivingWay.set(false));
    this.navigation
      .getNavigationDirectionType()
      .pipe(filter((direction) => direction === NavigationDirectionTypes.forwardByRouter))
      .subscribe(() => this.sportsGroups.openSportsGroupFromAnywhere(group.id, null, FROM_SINGLE_GROUP));
    this.navigation.checkNavigationBackBrowser();
    this.navigation.checkNavigationBackBreadcrumb();
  }
}
