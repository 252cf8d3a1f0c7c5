import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { drawRowsInSteps } from './draw-rows-in-steps';
import { FoldedGroups } from './folded-groups';
import { MatchRowComponent } from '../match-row/match-row.component';
import { MatchesGroups2 } from '../selectors/match-groups';
import { MatchesDataSelectors } from '../selectors/matches-data-selectors';
import { FavouritesToggleButtonV2Component } from '../widgets/favourites/favourites-toggle-button-v2.component';
import { LeagueToggleComponent } from '../widgets/league-toggle/league-toggle.component';
import { MarketBarComponent } from '../widgets/market-bar/market-bar.component';

/**
 * A list of several sports, each with its own market, its leagues and their matches.
 * The chosen market belongs to the sport, wherever it stands and whatever comes and goes around it.
 */
@Component({
  selector: 'matches-by-discipline',
  imports: [FavouritesToggleButtonV2Component, LeagueToggleComponent, MarketBarComponent, MatchRowComponent],
  templateUrl: './matches-by-discipline.component.html',
  styleUrl: './matches-by-discipline.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchesByDisciplineComponent {
  /** Sports of leagues of matches. */
  readonly disciplines = input.required<MatchesGroups2>();
  readonly showDisciplineHeader = input(true);
  readonly showLeagueHeader = input(true);
  /** Whether the leagues have a heart. */
  readonly hasFavourites = input(true);
  /** The market stands below each league's heading, which names the region, in place of once for the sport. */
  readonly hasMarketsByLeague = input(false);

  private readonly selectors = inject(MatchesDataSelectors);

  protected readonly foldedDisciplines = new FoldedGroups();
  protected readonly foldedLeagues = new FoldedGroups();
  protected readonly blocks = drawRowsInSteps(this.disciplines, this.foldedDisciplines, this.foldedLeagues);
  protected readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  protected readonly columns = toSignal(this.selectors.getPrimaryColumn());
}
