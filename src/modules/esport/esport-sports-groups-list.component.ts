import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EsportMatchesListConfig } from '@modules/esport-soon/esport-matches-list-config';
import { EsportMatchesListV2Component } from '@modules/esport-soon/esport-matches-list-v2.component';
import { SeoSportsGroupExtraComponent } from '@modules/seo-sports-group-extra/seo-sports-group-extra.component';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { TimeFiltersQueryParamsComponent } from '@modules/shared/time-filters/time-filters-query-params.component';
import { provideSportsGroupsGrid } from '@modules/sports-groups-container/grid/provide-sports-groups-grid';
import { SportsGroupsEntriesComponent } from '@modules/sports-groups-container/grid/sports-groups-entries.component';
import { SportsGroupsLevelView } from '@modules/sports-groups-container/grid/sports-groups-level-view';
import { EsportPromotedCompetitionShared } from '@modules/sports-groups-container/recommendations/esport-promoted-competition-shared.service';
import { SportsGroupsGridViewPromotedUrlHandler } from '@modules/sports-groups-container/recommendations/sports-groups-grid-view-promoted-url-handler';
import { Observable } from 'rxjs';
import { SportsGroupsGridViewEsportPromotedUiHandler } from './sports-groups-grid-view-esport-promoted-ui-handler';
import { SportsGroupsGridViewEsportPromotedComponent } from './sports-groups-grid-view-esport-promoted.component';

/** One level of the e-sport tree: all games, the regions of a game, or the leagues of a region with their matches. */
@Component({
  selector: 'esport-sports-groups-list',
  imports: [
    EsportMatchesListV2Component,
    LoadFailedComponent,
    PreloaderComponent,
    SeoSportsGroupExtraComponent,
    SportsGroupsEntriesComponent,
    SportsGroupsGridViewEsportPromotedComponent,
    TimeFiltersQueryParamsComponent,
  ],
  templateUrl: './esport-sports-groups-list.component.html',
  styleUrl: '../sports-groups-container/grid/sports-groups-level-view.scss',
  providers: [
    provideSportsGroupsGrid(),
    SportsGroupsGridViewEsportPromotedUiHandler,
    SportsGroupsGridViewPromotedUrlHandler,
  ],
  host: { '[class.is-counting]': 'isCounting()', '[class.has-late-recommendations]': 'areRecommendationsLate()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportSportsGroupsListComponent extends SportsGroupsLevelView {
  protected readonly uiHandler = inject(SportsGroupsGridViewEsportPromotedUiHandler);
  private readonly parent = toSignal(this.selectors.parentSportsGroup$);

  protected readonly listConfig: EsportMatchesListConfig = { showDisciplines: false, showLeaguesHeader: true };
  protected readonly title = computed(() => (this.parentId() ? this.parent()?.name : 'popular'));
  /** A new region has a list of its own. */
  protected readonly regionIds = computed(() => [this.parentId() ?? []].flat());

  constructor() {
    super();
    this.controller.changeConfig({ filterEmptyCount: true, esportMode: true });
  }

  protected override recommendationsSettled(): Observable<unknown> {
    return this.getRecommendedLeagues();
  }

  protected override getRecommendedLeagues(): Observable<readonly unknown[]> {
    return inject(EsportPromotedCompetitionShared).promotedEsportLeaguesShared$;
  }
}
