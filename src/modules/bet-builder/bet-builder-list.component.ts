/*
 * Turns the league id in the address into a list of match days. The id takes two ways: through the
 * updater, which loads the league's matches into the engine, and as a signal into `listOf`,
 * together with the updater and the days that the selectors deliver. The engine and the updater
 * are provided here, so each list has its own.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { announceMatchesList } from '@modules/matches-container/lists/announce-matches-list';
import { listOf } from '@modules/matches-container/lists/list-of';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { LeagueDaysComponent } from '@modules/matches-container/prematches-list/league-days.component';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { SingleEventNavigationManager } from '@modules/matches-container/single-event-navigation/single-event-navigation-manager';
import { SingleMatchViewParentType } from '@modules/shared/enums/single-match-view-parent-type.enum';
import { filter, map } from 'rxjs';
import { BetBuilderListUpdater } from './bet-builder-list-updater';

/** The matches of one league for which the bet builder exists. */
@Component({
  selector: 'bet-builder-list',
  imports: [LeagueDaysComponent],
  template: '<league-days [days]="days()" [collapsible]="false" [parentViewType]="parentViewType" />',
  styles: ':host { display: block; }',
  providers: [provideMatchesEngine(), SingleEventNavigationManager, BetBuilderListUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetBuilderListComponent {
  private readonly updater = inject(BetBuilderListUpdater);
  /**
   * The address holds text: `42` becomes 42, while `abc` becomes NaN and is dropped, as 0 is. The
   * updater is thus never asked for a league without a usable id.
   */
  private readonly leagueId$ = inject(ActivatedRoute).params.pipe(
    map(({ id }) => Number(id)),
    filter(Boolean),
  );

  /**
   * The selector groups by league, and just one is requested, so the first group holds its days.
   * No group at all gives an empty list.
   */
  protected readonly days = listOf(
    toSignal(this.leagueId$),
    this.updater,
    inject(MatchesDataSelectors)
      .getMatchesGroupedByLeagueAndSortedByDateAndSortedByGroupOrderOrAlphabeticallyAndFilteredByBgBetBuilderExists()
      .pipe(map(([days = []]) => days)),
  );
  protected readonly parentViewType = SingleMatchViewParentType.betBuilder;

  constructor() {
    announceMatchesList();
    this.updater.init();
    // The page can stay open while the id changes, so each new id is passed on as a request of its
    // own, as a list with one league.
    this.leagueId$.pipe(takeUntilDestroyed()).subscribe((id) => this.updater.leagues$.next([id]));
  }
}
