/*
 * Shows the live matches and keeps the chosen ones in step between the address, the shared
 * selection, the sidebar's ticks and the browser's storage. Ids come in from the page, are cleaned
 * into numbers and filter the list; when the list reports its matches, keepChosen() writes them
 * back to the other three places. On creation a stored choice may be put into the address first,
 * if the environment asks for it.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MatchesListComponent } from '@modules/matches-list/matches-list.component';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { Match } from '@modules/shared/models/match';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { StoredMatches } from '@modules/shared/services/storage/stored-matches';
import { SelectedSportsViewService } from '@modules/sidebar-sports/selected-sports-view.service';
import { SidebarSportsCheckboxDataControllerService } from '@modules/sidebar-sports/sidebar-sports-checkbox-data-controller.service';

/** The live matches of the first generation of the offer: all, or those that the page's address names. */
@Component({
  selector: 'live-matches',
  imports: [MatchesListComponent],
  template: `
    <matches-list
      live
      isFilteredView
      groupByLeagues
      showMarketSelectOnce
      showSportsFilter
      showRegionsFilter
      sortBy="position"
      [filterByMatchesIds]="ids()"
      (matchesReady)="keepChosen($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveMatchesComponent {
  readonly matchesIds = input.required<readonly string[]>();

  private readonly stored = new StoredMatches(LocalStorageNamespace.STANDARD_SINGLE_VIEW);
  private readonly view = inject(SelectedSportsViewService);
  private readonly ticks = inject(SidebarSportsCheckboxDataControllerService);

  /**
   * ['12', 'x', '0'] becomes [12]: what is not a number turns into NaN, which fails the comparison
   * just as zero does. An empty result means all matches.
   */
  protected readonly ids = computed(() =>
    this.matchesIds()
      .map(Number)
      .filter((id) => id > 0),
  );

  constructor() {
    // Read in the constructor, because the effect below runs later and forgets the stored ids when
    // the address names none.
    const formerIds = inject(EnvironmentHelper).environment.sportsSidebarRefreshMatchesFromLocalStorage
      ? this.stored.read()
      : '';
    if (formerIds) {
      // The ids return through the address, so they reach this component as its input like any
      // others. They replace a 'matches' parameter that is already there.
      void inject(Router).navigate(['/br/ao vivo/multiple--'], { queryParams: { matches: formerIds } });
    }
    // The view of all matches is not a choice, so a former one must not come back on the next
    // visit.
    effect(() => {
      if (this.ids().length === 0) {
        this.stored.forget();
      }
    });
  }

  /** Of the chosen matches those remain that are still live. */
  protected keepChosen(matches: readonly Match[]): void {
    // Without this check the view of all matches would mark every live match as chosen and store
    // it.
    if (this.ids().length > 0) {
      // If the address names 12 and 15 and the list reports only 12, then '12' alone is selected,
      // ticked and stored. The address itself stays as it was.
      const ids = matches.map(({ id }) => String(id));
      this.view.setSelectedMatches(ids);
      this.ticks.replaceMatches(SingleViewType.standard, matches);
      this.stored.keep(ids);
    }
  }
}
