/*
 * Shows the favourites in two tabs that follow the user's marks while the page is open. The events
 * tab gives the container the marked matches and the leagues they belong to, the other tab gives
 * it the marked leagues alone. A tab without favourites has a hint on how to mark them instead.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FavouritesV2Service } from '@modules/matches-container/widgets/favourites/favourites-v2.service';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { distinctDeep } from '@modules/shared/helpers/stream-operators';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { FavouritesFilter } from './favourites-filter.enum';
import { FavouritesPageContainerComponent } from './favourites-page-container.component';
import { FavouritesTabsComponent } from './favourites-tabs.component';

/** The user's favourite matches, and the matches of the user's favourite leagues. */
@Component({
  selector: 'favourites-page-v2',
  imports: [FavouritesPageContainerComponent, FavouritesTabsComponent, NoContentComponent],
  template: `
    <favourites-tabs [(filter)]="filter" />
    @if (filter() === filters.events) {
      @if (matchesIds().length > 0) {
        <favourites-page-container
          [selectedMatchesIds]="matchesIds()"
          [selectedLeaguesIds]="matchesLeaguesIds()"
          [showFavourites]="false"
        />
      } @else {
        <no-content [isProjectionDescription]="true">Marque um jogo com o coração para vê-lo aqui</no-content>
      }
    } @else if (leaguesIds().length > 0) {
      <favourites-page-container [selectedLeaguesIds]="leaguesIds()" />
    } @else {
      <no-content [isProjectionDescription]="true">Marque uma liga com o coração para vê-la aqui</no-content>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavouritesPageV2Component {
  private readonly favourites = inject(FavouritesV2Service);
  /**
   * With requireSync the stream must emit on subscription, or creating the page throws; in return
   * data is never undefined. An equal copy of the data does not wake the signals below.
   */
  private readonly data = toSignal(this.favourites.favoritesData$.pipe(distinctDeep()), { requireSync: true });

  protected readonly filters = FavouritesFilter;
  /**
   * Chosen once, at creation: events when a match is marked, otherwise leagues. Later marks do not
   * move it.
   */
  protected readonly filter = signal(
    this.favourites.favoritesData.matches.length > 0 ? FavouritesFilter.events : FavouritesFilter.leagues,
  );
  /**
   * The container takes strings, so an id 7 becomes '7'.
   */
  protected readonly matchesIds = computed(() => this.data().matches.map(({ id }) => `${id}`));
  /**
   * Marked matches in leagues 5, 5 and 9 give [5, 9]. Another mark in league 5 makes a new but
   * equal array, which deepEqual keeps from counting as a change.
   */
  protected readonly matchesLeaguesIds = computed(
    () => [...new Set(this.data().matches.map(({ leagueId }) => leagueId))],
    { equal: deepEqual },
  );
  protected readonly leaguesIds = computed(() => this.data().leagues);
}
