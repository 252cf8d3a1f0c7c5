import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { FilteredSportsGroupsService } from '@modules/core/api/classic/filtered-sports-groups.service';
import { ClassicPromotedEventsService } from '@modules/core/recommendations/promoted-events/classic-promoted-events.service';
import { PromotedLeagueEntry } from '@modules/core/recommendations/promoted-events/promoted-events-transformed';
import { SportsGroupsGridViewPromotedUiHandler } from '@modules/matches-container/widgets/sports-regions-bar/sports-groups-grid-view-promoted-ui-handler';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { Match } from '@modules/shared/models/match';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';
import { selectSettled } from '@modules/shared/services/navigation/select-settled';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { TimeFiltersService } from '@modules/shared/time-filters/time-filters.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { BaseGroupsCompactListMenuComponent } from '@modules/sports-groups-compact-list/base-groups-compact-list-menu.component';
import { selectPageSegments } from '@store/router.selector';
import { catchError, combineLatest, from, map, Observable, of, retry, switchMap } from 'rxjs';

/** How many segments the address has: of all sports, and of one. */
const MAIN_PAGE = 2;
const SPORT_PAGE = 5;

interface Recommended {
  readonly packages: readonly PromotedLeagueEntry[];
  readonly matches: readonly Match[];
}

/** What the operator recommends, above the sports and above the regions of a sport. */
@Component({
  selector: 'recommended-sports-slider',
  imports: [ParticipantsPipe, ZvkIconComponent],
  templateUrl: './recommended-sports-slider.component.html',
  styles: ':host { display: block; }',
  providers: [SportsGroupsGridViewPromotedUiHandler],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecommendedSportsSliderComponent extends BaseGroupsCompactListMenuComponent {
  private readonly filters = inject(TimeFiltersService);
  private readonly passing = inject(FilteredSportsGroupsService);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;
  private readonly recommended$ = inject(ClassicPromotedEventsService)
    .getRecommended()
    .pipe(retry({ delay: () => this.refresh$ }));

  protected readonly matchView = inject(SingleMatchViewService);
  protected readonly uiHandler = inject(SportsGroupsGridViewPromotedUiHandler);
  protected readonly recommended = toSignal(
    selectSettled(selectPageSegments).pipe(switchMap((segments) => this.findForPage(segments))),
  );
  /** It is known what there is to show. */
  readonly isSettled = computed(() => !!this.recommended());

  protected showAllLeagues(packages: Recommended['packages']): void {
    this.uiHandler.showAllLeagues(pluck(packages, 'league'));
  }

  private findForPage(segments: readonly string[]): Observable<Recommended> {
    const isSportPage = segments.length === SPORT_PAGE;
    if (!isSportPage && segments.length !== MAIN_PAGE) {
      return of({ packages: [], matches: [] });
    }
    const isOfPage = ({ sport, league }: PromotedLeagueEntry) =>
      league.count.prematch > 0 && (!isSportPage || sport.id === Number(segments.at(-1)));
    return combineLatest([this.recommended$, this.filters.filter$]).pipe(
      switchMap(([[packages, matches]]) => this.narrow(packages.filter(isOfPage), matches)),
    );
  }

  /** The leagues keep their full numbers. Without an answer none is known to have matches in time. */
  private narrow(packages: Recommended['packages'], matches: Recommended['matches']): Observable<Recommended> {
    return from(this.passing.filterSportsGroups(pluck(packages, 'league'))).pipe(
      catchError(() => of([])),
      map((leagues) => ({
        packages: packages.filter(({ league }) => leagues.some(({ id }) => id === league.id)),
        matches: this.filters.filterMatches(matches),
      })),
    );
  }
}
