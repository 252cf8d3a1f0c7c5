import { ChangeDetectionStrategy, Component, computed, effect, inject, input, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { announceMatchesList } from '@modules/matches-container/engine/announce-matches-list';
import { FoldedGroups } from '@modules/matches-container/engine/folded-groups';
import { isListReady } from '@modules/matches-container/engine/is-list-ready';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MatchRowComponent } from '@modules/matches-container/match-row/match-row.component';
import { MatchesLoadingComponent } from '@modules/matches-container/matches-loading/matches-loading.component';
import { PrematchesListUpdater } from '@modules/matches-container/prematches-list/prematches-list-updater';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { SingleEventNavigationManager } from '@modules/matches-container/single-event-navigation/single-event-navigation-manager';
import { SubscriptionBy } from '@modules/matches-container/updaters/subscription-by.enum';
import { FavouritesToggleButtonV2Component } from '@modules/matches-container/widgets/favourites/favourites-toggle-button-v2.component';
import { LeagueToggleComponent } from '@modules/matches-container/widgets/league-toggle/league-toggle.component';
import { MarketBarComponent } from '@modules/matches-container/widgets/market-bar/market-bar.component';
import { map } from 'rxjs';

/** The coming matches of a region, league by league, under one market. */
@Component({
  selector: 'prematches-list-by-leagues-container',
  imports: [
    FavouritesToggleButtonV2Component,
    LeagueToggleComponent,
    MarketBarComponent,
    MatchRowComponent,
    MatchesLoadingComponent,
  ],
  templateUrl: './prematches-list-by-leagues-container.component.html',
  styleUrl: './prematches-list-by-leagues-container.component.scss',
  providers: [provideMatchesEngine(), SingleEventNavigationManager, PrematchesListUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrematchesListByLeaguesContainerComponent {
  readonly selectedLeagueId = input<number | null>();

  private readonly selectors = inject(MatchesDataSelectors);
  private readonly updater = inject(PrematchesListUpdater);
  private readonly isReady = isListReady();
  private readonly list = toSignal(
    this.selectors
      .getMatchesGroupedByLeagueSortedByDateAsc()
      .pipe(map((leagues) => ({ leagues, regionId: this.updater.loadedLeagueId }))),
  );

  /** While another region loads, the engine keeps the matches of the former one. */
  protected readonly isLoading = computed(() => !(this.isReady() && this.list()?.regionId === this.selectedLeagueId()));
  protected readonly leagues = computed(() =>
    (this.list()?.leagues ?? []).flatMap((matches) => {
      const [first] = matches;
      return first ? [{ league: first.league, region: first.region, matches }] : [];
    }),
  );
  protected readonly matches = toSignal(this.selectors.getMatches());
  protected readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  protected readonly columns = toSignal(this.selectors.getPrimaryColumn());
  protected readonly hiddenLeagues = new FoldedGroups();

  constructor() {
    announceMatchesList();
    effect(() => {
      const regionId = this.selectedLeagueId();
      if (regionId) {
        untracked(() => this.updater.init(regionId, SubscriptionBy.region));
      }
    });
  }
}
