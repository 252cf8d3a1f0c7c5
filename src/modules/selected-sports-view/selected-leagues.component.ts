/*
 * Shows the matches of the leagues whose ids come in and, on request, the events and leagues of a
 * special occasion above them. The ids take two paths: the template hands them to a list as its
 * filter, and the constructor loads the leagues behind them and passes these to the sidebar's tick
 * boxes. A new set of ids therefore reaches the list at once and the ticks only after loading. The
 * special occasion is a signal of its own and draws nothing until it has come.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { MatchesListComponent } from '@modules/matches-list/matches-list.component';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { SidebarSportsCheckboxDataControllerService } from '@modules/sidebar-sports/sidebar-sports-checkbox-data-controller.service';
import { defer, map, switchMap } from 'rxjs';

/** The coming matches of several leagues, in the first generation of the offer. */
@Component({
  selector: 'selected-leagues',
  imports: [MatchesListComponent],
  template: `
    @if (specialEvents(); as special) {
      <header class="sb-headline">
        <h1 class="sb-headline__title">{{ special.name }}</h1>
      </header>
      @if (special.cmsPromotedEventsTransformed; as events) {
        @if (events.eventId.length > 0) {
          <matches-list isFilteredView [allowRedirectWhenSingleMatch]="false" [filterByMatchesIds]="events.eventId" />
        }
        @if (events.leagueId.length > 0) {
          <matches-list
            sortBy="position"
            isFilteredView
            [allowRedirectWhenSingleMatch]="false"
            [filterByLeagues]="events.leagueId"
          />
        }
      }
    }
    @if (leaguesIds().length > 0) {
      <matches-list
        sortBy="promoted-leagues-cms"
        isFilteredView
        [customEvents]="recommended()"
        [filterByLeagues]="leaguesIds()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectedLeaguesComponent {
  readonly leaguesIds = input.required<readonly number[]>();
  /** Whether the page also shows what the operator has put together for a special occasion. */
  readonly isRecommended = input(false);

  /** Of all groups: the operator has one for each occasion. */
  protected readonly recommended = toSignal(
    inject(RecommendationsShared).leaguesRecommended$.pipe(map((leagueId) => ({ leagueId }))),
  );
  /**
   * toSignal throws a stream's error again at each read, here inside the computed that the
   * template uses, so a failure has to be dealt with before it.
   */
  private readonly special = toSignal(inject(PromotedEventsService).getSpecialEvents().pipe(catchToEmpty()));
  protected readonly specialEvents = computed(() => {
    const special = this.special();
    // With isRecommended false, or a name that is missing or '', the result is undefined and the
    // template leaves out the whole block, its lists included.
    return this.isRecommended() && special?.name ? special : undefined;
  });

  constructor() {
    const sportsGroups = inject(SportsGroupsService);
    const ticks = inject(SidebarSportsCheckboxDataControllerService);
    // toObservable reads the input once it has been set; a required input read in the constructor
    // itself would throw. switchMap drops the answer for older ids, so that a late one can't
    // overwrite newer ticks. catchToEmpty stands inside it, so that a failure ends one load and
    // not the whole stream, and defer turns an exception thrown by getData itself into such a
    // failure.
    toObservable(this.leaguesIds)
      .pipe(
        switchMap((ids) => defer(() => sportsGroups.getData([], ids)).pipe(catchToEmpty())),
        takeUntilDestroyed(),
      )
      .subscribe((leagues) => ticks.replaceLeagues(leagues.filter((league) => league !== undefined)));
  }
}
