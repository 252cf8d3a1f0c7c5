/*
 * Shows a level on a screen of its own, in live or prematch mode. The base class works with the
 * controller, which gets its options once the inputs are set; the overrides below tell the base
 * about recommendations and about waiting. The grid's services are provided here, so each instance
 * has its own config and lists.
 */
import { ChangeDetectionStrategy, Component, inject, input, OnInit } from '@angular/core';
import { RouterLink } from '@angular/router';
import { LateCode } from '@modules/core/loading/late-code';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { SportsGroupsGridViewPromotedUiHandler } from '@modules/matches-container/widgets/sports-regions-bar/sports-groups-grid-view-promoted-ui-handler';
import { MatchesSearchboxLiveComponent } from '@modules/search-matches/matches-searchbox-live.component';
import { SeoSportsGroupExtraComponent } from '@modules/seo-sports-group-extra/seo-sports-group-extra.component';
import { AssetsSrcDirective } from '@modules/shared/assets-src/assets-src.directive';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { TimeFiltersQueryParamsComponent } from '@modules/shared/time-filters/time-filters-query-params.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { Observable } from 'rxjs';
import { SportsGroupsGridViewPromotedUrlHandler } from '../recommendations/sports-groups-grid-view-promoted-url-handler';
import { SportsGroupsGridViewRecommendationsDisciplineComponent } from '../recommendations/sports-groups-grid-view-recommendations-discipline.component';
import { SportsGroupsGridViewRecommendationsComponent } from '../recommendations/sports-groups-grid-view-recommendations.component';
import { PrematchesListByLeaguesContainerComponent } from './prematches-list-by-leagues/prematches-list-by-leagues-container.component';
import { provideSportsGroupsGrid } from './provide-sports-groups-grid';
import { SportsGroupsEntriesComponent } from './sports-groups-entries.component';
import { SportsGroupsLevelView } from './sports-groups-level-view';

/**
 * The import sits in a function, so creating this object requests nothing yet. At module level,
 * one object serves all instances of the component.
 */
const searchCode = new LateCode(() => import('@modules/search-matches/matches-searchbox-live.component'));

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
    SportsGroupsEntriesComponent,
    SportsGroupsGridViewRecommendationsComponent,
    SportsGroupsGridViewRecommendationsDisciplineComponent,
    TimeFiltersQueryParamsComponent,
    UrlTreePipe,
    ZvkIconComponent,
  ],
  templateUrl: './sports-groups-grid-view.component.html',
  styleUrl: './sports-groups-level-view.scss',
  providers: [provideSportsGroupsGrid(), SportsGroupsGridViewPromotedUrlHandler, SportsGroupsGridViewPromotedUiHandler],
  host: { '[class.is-counting]': 'isCounting()', '[class.has-late-recommendations]': 'areRecommendationsLate()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsGridViewComponent extends SportsGroupsLevelView implements OnInit {
  /**
   * A template reaches only members of its class, so the constant is passed on here.
   */
  protected readonly searchCode = searchCode;
  /**
   * Read once for the config, at init, but on each call in isWaiting.
   */
  readonly liveMode = input(false);

  protected readonly uiHandler = inject(SportsGroupsGridViewPromotedUiHandler);

  /**
   * Not in the constructor, where the input would still have its default and a live screen would
   * start with false.
   */
  ngOnInit(): void {
    this.controller.changeConfig({ filterEmptyCount: true, liveMode: this.liveMode() });
  }

  /**
   * Calls inject, so it works only in an injection context, such as while the component is being
   * constructed; a call from ngOnInit or a callback would throw. If the base class calls it from
   * its own initializers, the fields of this class aren't set yet, so it must not read them.
   */
  protected override recommendationsSettled(): Observable<unknown> {
    return inject(RecommendationsShared).regularLeaguesSettled$;
  }

  /**
   * Bound to an injection context as well. Leagues and settled state come from the same service,
   * so they describe the same recommendations.
   */
  protected override getRecommendedLeagues(): Observable<readonly unknown[]> {
    return inject(RecommendationsShared).promotedRegularLeaguesShared$;
  }

  /**
   * A live level doesn't wait at all; otherwise the base class decides. The live check comes
   * first, so the base isn't asked in live mode.
   */
  protected override isWaiting(): boolean {
    return !this.liveMode() && super.isWaiting();
  }
}
