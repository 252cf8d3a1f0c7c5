import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FilteredSportsGroupsService } from '@modules/core/api/classic/filtered-sports-groups.service';
import { ClassicPromotedEventsService } from '@modules/core/recommendations/promoted-events/classic-promoted-events.service';
import {
  PromotedEventsTransformed,
  PromotedLeagueEntry,
} from '@modules/core/recommendations/promoted-events/promoted-events-transformed';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { Match } from '@modules/shared/models/match';
import { TimeFiltersService } from '@modules/shared/time-filters/time-filters.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { BaseGroupsCompactListMenuComponent } from '@modules/sports-groups-compact-list/base-groups-compact-list-menu.component';
import { combineLatest, defer, forkJoin, switchMap } from 'rxjs';

/** The leagues of the editor's page, with the number of their coming matches. Without any matches there is nothing. */
@Component({
  selector: 'custom-page-sports-slider',
  imports: [ZvkIconComponent],
  template: `
    @if (eventsCounter() > 0) {
      <header class="sb-headline">
        <h2 class="sb-headline__title">{{ name() }}</h2>
      </header>
      @for (entry of shown()?.leagues; track entry.league.id) {
        <button type="button" class="sports-group" (click)="openSport(entry.league)">
          <zvk-icon [name]="entry.sport.label" />
          <span class="sports-group__name">{{ entry.league.name }}</span>
          <span class="sports-group__count">{{ entry.count }}</span>
        </button>
      }
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomPageSportsSliderComponent extends BaseGroupsCompactListMenuComponent {
  readonly name = input.required<string>();
  readonly events = input.required<PromotedEventsTransformed>();

  private readonly promotedEvents = inject(ClassicPromotedEventsService);
  private readonly timeFilters = inject(TimeFiltersService);
  private readonly passing = inject(FilteredSportsGroupsService);

  private readonly loaded$ = toObservable(this.events).pipe(
    switchMap((events) =>
      forkJoin([this.promotedEvents.getLeagues(events), this.promotedEvents.getMatches(events)]).pipe(catchToEmpty()),
    ),
  );
  protected readonly shown = toSignal(
    combineLatest([this.loaded$, this.timeFilters.filter$]).pipe(
      switchMap(([[leagues, matches]]) => defer(() => this.filter(leagues, matches)).pipe(catchToEmpty())),
    ),
  );
  /** The page's own matches count, too. */
  protected readonly eventsCounter = computed(() => {
    const { leagues = [], matches = [] } = this.shown() ?? {};
    return leagues.reduce((sum, { league }) => sum + league.count.prematch, matches.length);
  });

  private async filter(entries: readonly PromotedLeagueEntry[], matches: readonly Match[]) {
    const open = entries.filter(({ league }) => league.count.prematch > 0);
    const passing = await this.passing.filterSportsGroups(open.map(({ league }) => league));
    const leagues = passing.flatMap((league) => {
      const sport = open.find((entry) => entry.league.id === league.id)?.sport;
      return sport ? [{ league, sport, count: league.filteredCount?.prematch || league.count.prematch }] : [];
    });
    return { leagues, matches: this.timeFilters.filterMatches(matches) };
  }
}
