/*
 * Shows the favourites in two tabs, with one list for live matches and one for the others. The
 * marks and the offered matches come from FavouritesService as two signals, and from them the page
 * works out which tab is open, whether that tab has anything on offer, and which ids the lists
 * get. The lists receive ids and conditions, not the matches themselves. They are created anew
 * when the tab changes, because the outer loop tracks the tab.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { leagueIdOf } from '@modules/matches-container/widgets/favourites/favourites-data';
import { MatchesListComponent } from '@modules/matches-list/matches-list.component';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { distinctDeep } from '@modules/shared/helpers/stream-operators';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { FavouritesFilter } from './favourites-filter.enum';
import { FavouritesTabsComponent } from './favourites-tabs.component';
import { FavouritesService } from './favourites.service';

/** The user's favourites in the first generation of the offer: live matches, then coming ones. */
@Component({
  selector: 'favourites-page',
  imports: [FavouritesTabsComponent, MatchesListComponent, NoContentComponent],
  template: `
    <favourites-tabs [filter]="filter()" (filterChange)="chosenFilter.set($event)" />
    @if (leaguesIds().length === 0) {
      <no-content [isProjectionDescription]="true">
        {{
          filter() === filters.events
            ? 'Marque um jogo com o coração para vê-lo aqui'
            : 'Marque uma liga com o coração para vê-la aqui'
        }}
      </no-content>
    } @else if (offered()?.length === 0) {
      <no-content [isProjectionTitle]="true" title="não há eventos disponíveis" />
    } @else {
      <!-- Each tab has lists of its own. -->
      @for (tab of [filter()]; track tab) {
        @for (live of [true, false]; track live) {
          <matches-list
            sortBy="position"
            isFavourites
            groupByLeagues
            isFilteredView
            [live]="live"
            [showFavourites]="tab === filters.leagues"
            [allowRedirectWhenSingleMatch]="false"
            [filterByLeagues]="leaguesIds()"
            [filterByMatchesIds]="matchesIds()"
          />
        }
      }
    }
  `,
  styles: `
    matches-list + matches-list {
      border-top: var(--kv-s2) solid var(--kv-band);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavouritesPageComponent {
  private readonly favourites = inject(FavouritesService);
  /**
   * The marks must be there on subscription, or requireSync throws.
   */
  private readonly data = toSignal(this.favourites.favouritesData$.pipe(distinctDeep()), { requireSync: true });
  /**
   * Undefined until the offer answers, which differs from an empty array: the template shows the
   * lists for the first and the note about no events for the second.
   */
  private readonly matches = toSignal(this.favourites.apiData$);

  protected readonly filters = FavouritesFilter;
  /**
   * While this is undefined the open tab may still change by itself, as the marks or the offer
   * change.
   */
  protected readonly chosenFilter = signal<FavouritesFilter | undefined>(undefined);
  /**
   * Say match 7 and league 5 are marked, and the offer has only match 8 of league 5. This is then
   * empty while offeredOfLeagues has one entry, so filter opens the leagues. Before the offer
   * answers both are undefined, and filter gives events.
   */
  private readonly offeredEvents = computed(() => {
    const ids = new Set(this.data().matches.map(({ id }) => id));
    return this.matches()?.filter(({ id }) => ids.has(id));
  });
  private readonly offeredOfLeagues = computed(() =>
    this.matches()?.filter((match) => this.data().leagues.includes(leagueIdOf(match))),
  );
  /** Until the user chooses: the leagues, when none of the matches is in the offer. */
  protected readonly filter = computed(
    () =>
      this.chosenFilter() ??
      (this.offeredEvents()?.length === 0 && this.offeredOfLeagues()?.length
        ? FavouritesFilter.leagues
        : FavouritesFilter.events),
  );
  /** What the offer has for the open tab; nothing before it has answered. */
  protected readonly offered = computed(() =>
    this.filter() === FavouritesFilter.events ? this.offeredEvents() : this.offeredOfLeagues(),
  );
  /**
   * For events, matches in leagues 5, 5 and 9 give [5, 9]. An empty result means that the open tab
   * has no favourites, and the template tests that before it looks at the offer.
   */
  protected readonly leaguesIds = computed(
    () => {
      const { leagues, matches } = this.data();
      return this.filter() === FavouritesFilter.events
        ? [...new Set(matches.map(({ leagueId }) => leagueId))]
        : leagues;
    },
    { equal: deepEqual },
  );
  /**
   * The tab of leagues names no single matches, so its lists get an empty array. Each run makes a
   * new array, and without deepEqual the lists would see a changed input even when the ids are the
   * same.
   */
  protected readonly matchesIds = computed(
    () => (this.filter() === FavouritesFilter.events ? this.data().matches.map(({ id }) => id) : []),
    { equal: deepEqual },
  );
}
