import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { MatchesSearchboxLiveComponent } from '@modules/search-matches/matches-searchbox-live.component';
import { SeoSportsGroupExtraComponent } from '@modules/seo-sports-group-extra/seo-sports-group-extra.component';
import { AssetsSrcDirective } from '@modules/shared/assets-src/assets-src.directive';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { TimeFiltersQueryParamsComponent } from '@modules/shared/time-filters/time-filters-query-params.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { selectRouterParams } from '@store/router.selector';
import { selectSettled } from '@store/select-settled';
import { map, of, race, switchMap, timer } from 'rxjs';
import { RecommendationsShared } from '../recommendations/recommendations-shared.service';
import { SportsGroupsGridViewPromotedUiHandler } from '../recommendations/sports-groups-grid-view-promoted-ui-handler';
import { SportsGroupsGridViewPromotedUrlHandler } from '../recommendations/sports-groups-grid-view-promoted-url-handler';
import { SportsGroupsGridViewRecommendationsDisciplineComponent } from '../recommendations/sports-groups-grid-view-recommendations-discipline.component';
import { SportsGroupsGridViewRecommendationsComponent } from '../recommendations/sports-groups-grid-view-recommendations.component';
import { createSportsGroupEntry } from './create-sports-group-entry';
import { PrematchesListByLeaguesContainerComponent } from './prematches-list-by-leagues/prematches-list-by-leagues-container.component';
import { provideSportsGroupsGrid } from './provide-sports-groups-grid';
import { SportsGroupsGridViewDataSelectors } from './sports-groups-grid-view-data-selectors';
import { SportsGroupsGridViewController } from './sports-groups-grid-view.controller';
import { SportsGroupsHelper } from './sports-groups-helper.service';

/** So long a level waits for the recommended leagues above it, which would push it down later. */
const RECOMMENDATIONS_TIME = 1000;

/** One level of the sports tree: all sports, the regions of a sport, or the leagues of a region with their matches. */
@Component({
  selector: 'sports-groups-grid-view',
  imports: [
    AssetsSrcDirective,
    LoadFailedComponent,
    MatchesSearchboxLiveComponent,
    PreloaderComponent,
    PrematchesListByLeaguesContainerComponent,
    RouterLink,
    SeoSportsGroupExtraComponent,
    SportsGroupsGridViewRecommendationsComponent,
    SportsGroupsGridViewRecommendationsDisciplineComponent,
    TimeFiltersQueryParamsComponent,
    UrlTreePipe,
    ZvkIconComponent,
  ],
  templateUrl: './sports-groups-grid-view.component.html',
  styleUrl: './sports-groups-grid-view.component.scss',
  providers: [provideSportsGroupsGrid(), SportsGroupsGridViewPromotedUrlHandler, SportsGroupsGridViewPromotedUiHandler],
  host: { '[class.is-counting]': 'isCounting()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsGridViewComponent implements OnInit {
  readonly liveMode = input(false);

  protected readonly selectors = inject(SportsGroupsGridViewDataSelectors);
  protected readonly uiHandler = inject(SportsGroupsGridViewPromotedUiHandler);
  private readonly controller = inject(SportsGroupsGridViewController);
  private readonly urlHandler = inject(SportsGroupsGridViewPromotedUrlHandler);
  private readonly helper = inject(SportsGroupsHelper);

  private readonly groups$ = this.selectors.sportsGroups$.pipe(this.helper.updateAlternativeSportsGroupsLabels());
  private readonly links = toSignal(this.selectors.getSportsGroupsLinks());
  private readonly countKey = toSignal(this.selectors.getCountKey());
  private readonly disciplines = toSignal(
    this.groups$.pipe(this.controller.runIfLeagueLevel(), this.helper.getDisciplinesForPromotedLeagues()),
  );
  /** The leagues of a region have its flag; null elsewhere, and nothing until the region is known. */
  private readonly parentClass = toSignal(
    selectSettled(selectRouterParams).pipe(
      switchMap(({ id, no, text }) =>
        id && no && text ? this.selectors.parentSportsGroup$.pipe(map((region) => region?.label)) : of(null),
      ),
    ),
  );

  protected readonly groups = toSignal(this.groups$, { initialValue: [] });
  protected readonly parentId = toSignal(this.selectors.parentId$);
  protected readonly hasFailed = toSignal(this.selectors.failed$);
  protected readonly isGivingWay = toSignal(this.controller.isGivingWay());
  private readonly areGroupsLoading = toSignal(this.selectors.isSportsGroupsLoading());
  private readonly hasWaited = toSignal(
    race(inject(RecommendationsShared).regularLeaguesSettled$, timer(RECOMMENDATIONS_TIME)).pipe(map(() => true)),
  );
  private readonly isWaiting = computed(
    () => !this.hasWaited() && !this.liveMode() && !this.isPopularOnly() && !this.isRegionLevel(),
  );
  protected readonly isLoading = computed(() => this.areGroupsLoading() || this.isGivingWay() || this.isWaiting());
  /** While another filter is counted, the shown level keeps its space: the matches below it would jump up and down. */
  protected readonly isCounting = computed(
    () =>
      !!this.areGroupsLoading() &&
      !this.isGivingWay() &&
      !this.hasFailed() &&
      this.groups().some(({ parentId }) => parentId === this.parentId()),
  );
  protected readonly isPopularOnly = toSignal(this.urlHandler.isMainSportsGroupsLevelPopularOnly());
  protected readonly isRegionLevel = toSignal(this.urlHandler.isRegionSportsGroupsLevel());
  protected readonly isShowAllVisible = toSignal(this.controller.isShowAllButtonVisible());
  protected readonly entries = computed(() =>
    this.groups().map((group) =>
      createSportsGroupEntry(group, {
        countKey: this.countKey() ?? 'prematch',
        link: this.links()?.[group.id],
        parentClass: this.parentClass(),
        discipline: this.disciplines()?.[group.id],
      }),
    ),
  );

  ngOnInit(): void {
    this.controller.changeConfig({ filterEmptyCount: true, liveMode: this.liveMode() });
  }
}
