/*
 * Gathers what the strip of shortcuts shows: links from the CMS, a few recommended matches and
 * recommended leagues. The route's data decides whether the strip is visible at all. The links are
 * requested as soon as the view subscribes, while both kinds of recommendation first wait for the
 * first page to be shown. A click on a league goes through the sports groups service.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { SportsGroupsApi2Service } from '@modules/core/api-repository/sports-groups-api2.service';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { Store } from '@ngrx/store';
import { selectRouteData } from '@store/router.selector';
import { catchError, first, map, Observable, of, switchMap } from 'rxjs';
import { CustomLink, readCustomLinks } from './custom-links';

/**
 * An upper limit: with one recommended match the strip shows one.
 */
const TOP_EVENTS = 2;

/** Quick ways into the offer, under the header of the pages that want them. */
@Component({
  selector: 'mobile-top-navbar-sports-api2',
  imports: [AsyncPipe, ParticipantsPipe, RouterLink, UrlTreePipe, ZvkIconComponent],
  templateUrl: './mobile-top-navbar-sports-api2.component.html',
  styleUrl: './mobile-top-navbar-sports-api2.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileTopNavbarSportsApi2Component {
  private readonly recommendations = inject(RecommendationsShared);
  private readonly singleMatchView = inject(SingleMatchViewService);
  private readonly sportsGroups = inject(SportsGroupsApi2Service);
  /**
   * Emits once, at the first true, and completes. The switchMaps below keep their inner streams
   * running after that, so later recommendations still come through.
   */
  private readonly isFirstPageShown$ = inject(FirstPageService).isShown$.pipe(first(Boolean));
  private readonly routeData = inject(Store).selectSignal(selectRouteData);

  /**
   * Route data that is missing or lacks the flag hides the strip.
   */
  protected readonly isVisible = computed(() => !!this.routeData()?.topNavSportsVisible);

  // The view reads them anew each time the strip shows, so that a failed request is repeated.
  protected readonly customLinks$: Observable<readonly CustomLink[]> = inject(CmsService)
    .getCustomLinks()
    .pipe(
      map(readCustomLinks),
      catchError(() => of([])),
    );
  // They stand at the end of the strip, most of them out of sight, so the first page doesn't wait for them.
  protected readonly topEventsRecommended$ = this.isFirstPageShown$.pipe(
    switchMap(() => this.recommendations.topEventsRecommended$),
    map((matches) =>
      matches.slice(0, TOP_EVENTS).map((match) => ({
        id: match.id,
        participants: match.participants,
        link: this.singleMatchView.getLinkToMatchApi2(match),
      })),
    ),
  );
  /**
   * Returning an empty array from flatMap drops an entry, so one step both unwraps the leagues and
   * filters them. Only a prematch count of exactly 0 removes a league; an unknown count keeps it.
   * Of three leagues with the counts 3, 0 and undefined, the first and the third remain.
   */
  protected readonly leaguesRecommended$ = this.isFirstPageShown$.pipe(
    switchMap(() => this.recommendations.resolvedGeneralRecommended$),
    map((recommended) => recommended.flatMap(({ league }) => (league && league.count?.prematch !== 0 ? league : []))),
  );

  /**
   * Opens the league on its prematch offer, the same one whose count decided that the league is
   * listed.
   */
  protected navigateToRecommendedLeague({ id }: SportsGroupApi2): void {
    this.sportsGroups.openSportsGroupFromAnywhere(id, OpenSportsGroupNavigationTypes.prematch);
  }
}
