import { ChangeDetectionStrategy, Component, computed, effect, inject, input, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SeoSportsGroupExtraComponent } from '@modules/seo-sports-group-extra/seo-sports-group-extra.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { map } from 'rxjs';
import { announceMatchesList } from '../engine/announce-matches-list';
import { FoldedGroups } from '../engine/folded-groups';
import { isListReady } from '../engine/is-list-ready';
import { provideMatchesEngine } from '../engine/provide-matches-engine';
import { MatchRowComponent } from '../match-row/match-row.component';
import { MatchesLoadingComponent } from '../matches-loading/matches-loading.component';
import { MatchesDataSelectors } from '../selectors/matches-data-selectors';
import { FavouritesToggleButtonV2Component } from '../widgets/favourites/favourites-toggle-button-v2.component';
import { LeagueToggleComponent } from '../widgets/league-toggle/league-toggle.component';
import { MarketBarComponent } from '../widgets/market-bar/market-bar.component';
import { PrematchesListUpdater } from './prematches-list-updater';

/** The coming matches of one league, day by day. */
@Component({
  selector: 'prematches-list-container',
  imports: [
    FavouritesToggleButtonV2Component,
    LeagueToggleComponent,
    MarketBarComponent,
    MatchRowComponent,
    MatchesLoadingComponent,
    PreloaderComponent,
    SeoSportsGroupExtraComponent,
  ],
  templateUrl: './prematches-list-container.component.html',
  styleUrl: './prematches-list-container.component.scss',
  providers: [provideMatchesEngine(), PrematchesListUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrematchesListContainerComponent {
  readonly selectedLeagueId = input<number>();

  private readonly selectors = inject(MatchesDataSelectors);
  private readonly updater = inject(PrematchesListUpdater);
  private readonly isReady = isListReady();
  private readonly list = toSignal(
    this.selectors
      .getMatchesGroupedByLeagueAndSortedByDateAndSortedByGroupOrderOrAlphabetically()
      .pipe(map(([days]) => ({ days, leagueId: this.updater.loadedLeagueId }))),
  );

  /** While another league loads, the engine keeps the matches of the former one. */
  protected readonly isLoading = computed(() => {
    const leagueId = this.selectedLeagueId();
    return !!leagueId && !(this.isReady() && this.list()?.leagueId === leagueId);
  });
  protected readonly days = computed(() => this.list()?.days);
  protected readonly firstMatch = computed(() => this.days()?.[0]?.[0]);
  protected readonly matches = toSignal(this.selectors.getMatches());
  protected readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  protected readonly columns = toSignal(this.selectors.getPrimaryColumn());
  protected readonly foldedLeagues = new FoldedGroups();

  constructor() {
    announceMatchesList();
    effect(() => {
      const leagueId = this.selectedLeagueId();
      if (leagueId) {
        untracked(() => this.updater.init(leagueId));
      }
    });
  }
}
