import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { announceMatchesList } from '@modules/matches-container/engine/announce-matches-list';
import { isListReady } from '@modules/matches-container/engine/is-list-ready';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MatchRowComponent } from '@modules/matches-container/match-row/match-row.component';
import { MatchesLoadingComponent } from '@modules/matches-container/matches-loading/matches-loading.component';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { SingleEventNavigationManager } from '@modules/matches-container/single-event-navigation/single-event-navigation-manager';
import { FavouritesToggleButtonV2Component } from '@modules/matches-container/widgets/favourites/favourites-toggle-button-v2.component';
import { LeagueToggleComponent } from '@modules/matches-container/widgets/league-toggle/league-toggle.component';
import { MarketBarComponent } from '@modules/matches-container/widgets/market-bar/market-bar.component';
import { SingleMatchViewParentType } from '@modules/shared/enums/single-match-view-parent-type.enum';
import { filter, map } from 'rxjs';
import { BetBuilderListUpdater } from './bet-builder-list-updater';

/** The matches of one league for which the bet builder exists, day by day. */
@Component({
  selector: 'bet-builder-list',
  imports: [
    FavouritesToggleButtonV2Component,
    LeagueToggleComponent,
    MarketBarComponent,
    MatchesLoadingComponent,
    MatchRowComponent,
  ],
  templateUrl: './bet-builder-list.component.html',
  styleUrl: '../matches-container/prematches-list/prematches-list-container.component.scss',
  providers: [provideMatchesEngine(), SingleEventNavigationManager, BetBuilderListUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetBuilderListComponent {
  private readonly selectors = inject(MatchesDataSelectors);
  private readonly updater = inject(BetBuilderListUpdater);
  private readonly leagueId$ = inject(ActivatedRoute).params.pipe(
    map(({ id }) => Number(id)),
    filter(Boolean),
  );
  private readonly leagueId = toSignal(this.leagueId$);
  private readonly isReady = isListReady();
  private readonly list = toSignal(
    this.selectors
      .getMatchesGroupedByLeagueAndSortedByDateAndSortedByGroupOrderOrAlphabeticallyAndFilteredByBgBetBuilderExists()
      .pipe(map(([days]) => ({ days, leagueId: this.updater.loadedLeagueId }))),
  );

  /** While another league loads, the engine keeps the matches of the former one. */
  protected readonly isLoading = computed(() => !(this.isReady() && this.list()?.leagueId === this.leagueId()));
  protected readonly days = computed(() => this.list()?.days);
  protected readonly firstMatch = computed(() => this.days()?.[0]?.[0]);
  protected readonly matches = toSignal(this.selectors.getMatches());
  protected readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  protected readonly columns = toSignal(this.selectors.getPrimaryColumn());
  protected readonly parentViewType = SingleMatchViewParentType.betBuilder;

  constructor() {
    announceMatchesList();
    this.updater.init();
    this.leagueId$.pipe(takeUntilDestroyed()).subscribe((id) => this.updater.leagues$.next([id]));
  }
}
