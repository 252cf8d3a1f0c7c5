import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { MatchesListComponent } from '@modules/matches-list/matches-list.component';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { SidebarSportsCheckboxDataControllerService } from '@modules/sidebar-sports/sidebar-sports-checkbox-data-controller.service';
import { defer, switchMap } from 'rxjs';

/** The coming matches of several leagues, in the first generation of the offer. */
@Component({
  selector: 'selected-leagues',
  imports: [MatchesListComponent],
  template: `
    @if (leaguesIds().length > 0) {
      <matches-list sortBy="promoted-leagues-cms" isFilteredView [filterByLeagues]="leaguesIds()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectedLeaguesComponent {
  readonly leaguesIds = input.required<readonly number[]>();

  constructor() {
    const sportsGroups = inject(SportsGroupsService);
    const ticks = inject(SidebarSportsCheckboxDataControllerService);
    toObservable(this.leaguesIds)
      .pipe(
        switchMap((ids) => defer(() => sportsGroups.getData([], ids)).pipe(catchToEmpty())),
        takeUntilDestroyed(),
      )
      .subscribe((leagues) => ticks.replaceLeagues(leagues.filter((league) => league !== undefined)));
  }
}
