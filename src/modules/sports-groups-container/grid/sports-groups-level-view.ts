import { computed, Directive, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SportsGroupsHelper } from '@modules/core/recommendations/sports-groups-helper.service';
import { selectSettled } from '@modules/shared/services/navigation/select-settled';
import { selectRouterParams } from '@store/router.selector';
import { map, Observable, of, switchMap, timer } from 'rxjs';
import { SportsGroupsGridViewPromotedUrlHandler } from '../recommendations/sports-groups-grid-view-promoted-url-handler';
import { createSportsGroupEntry } from './create-sports-group-entry';
import { SportsGroupsGridViewDataSelectors } from './sports-groups-grid-view-data-selectors';
import { SportsGroupsGridViewController } from './sports-groups-grid-view.controller';

/** So long a level waits for the recommended leagues above it, which would push it down later. */
const RECOMMENDATIONS_TIME = 1000;

/** What the pages of the sports tree share: the lines of the level that the address names, and how far they are. */
@Directive()
export abstract class SportsGroupsLevelView {
  protected readonly selectors = inject(SportsGroupsGridViewDataSelectors);
  protected readonly controller = inject(SportsGroupsGridViewController);
  protected readonly urlHandler = inject(SportsGroupsGridViewPromotedUrlHandler);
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
  protected readonly isPopularOnly = toSignal(this.urlHandler.isMainSportsGroupsLevelPopularOnly());
  protected readonly isRegionLevel = toSignal(this.urlHandler.isRegionSportsGroupsLevel());
  protected readonly isShowAllVisible = toSignal(this.controller.isShowAllButtonVisible());
  private readonly areRecommendationsSettled = toSignal(this.recommendationsSettled().pipe(map(() => true)));
  private readonly recommendedLeagues = toSignal(this.getRecommendedLeagues());
  private readonly hasWaited = toSignal(timer(RECOMMENDATIONS_TIME).pipe(map(() => true)));

  protected readonly isLoading = computed(() => this.areGroupsLoading() || this.isGivingWay() || this.isWaiting());
  /** Once the level stands without them, they come below it. */
  protected readonly areRecommendationsLate = linkedSignal<boolean, boolean>({
    source: () => !this.isLoading() && !(this.areRecommendationsSettled() && this.recommendedLeagues()?.length),
    computation: (isMissing, previous) => isMissing || !!previous?.value,
  });
  /** While another filter is counted, the shown level keeps its space: the matches below it would jump up and down. */
  protected readonly isCounting = computed(
    () =>
      !!this.areGroupsLoading() &&
      !this.isGivingWay() &&
      !this.hasFailed() &&
      this.groups().some(({ parentId }) => parentId === this.parentId()),
  );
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

  /** Tells when the recommended leagues above the level are known. It is called once, where `inject` works. */
  protected abstract recommendationsSettled(): Observable<unknown>;

  /** Those that are known by now, also after a failure. It is called once, where `inject` works. */
  protected getRecommendedLeagues(): Observable<readonly unknown[]> {
    return of([]);
  }

  protected isWaiting(): boolean {
    return !this.hasWaited() && !this.areRecommendationsSettled() && !this.isPopularOnly() && !this.isRegionLevel();
  }
}
