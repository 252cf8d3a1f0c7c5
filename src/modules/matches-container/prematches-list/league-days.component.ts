/*
 * Gathers what the template of a league's list reads. The days are handed in by the parent, while
 * matches, markets and columns are signals made from the streams of MatchesDataSelectors. The
 * component provides no selectors itself, so they have to come from an injector above it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SingleMatchViewParentType } from '@modules/shared/enums/single-match-view-parent-type.enum';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { FoldedGroups } from '../lists/folded-groups';
import { MatchRowComponent } from '../match-row/match-row.component';
import { MatchesLoadingComponent } from '../lists/matches-loading.component';
import { MatchesDataSelectors } from '../selectors/matches-data-selectors';
import { FavouritesToggleButtonV2Component } from '../widgets/favourites/favourites-toggle-button-v2.component';
import { LeagueToggleComponent } from '../widgets/league-toggle/league-toggle.component';
import { MarketBarComponent } from '../widgets/market-bar/market-bar.component';

/** The matches of one league below its name, day by day, with the odds of the engine around it. */
@Component({
  selector: 'league-days',
  imports: [
    FavouritesToggleButtonV2Component,
    LeagueToggleComponent,
    MarketBarComponent,
    MatchRowComponent,
    MatchesLoadingComponent,
  ],
  templateUrl: './league-days.component.html',
  styleUrl: './league-days.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeagueDaysComponent {
  /** Missing while they load. */
  readonly days = input<readonly (readonly MatchApi2[])[]>();
  readonly collapsible = input(true);
  readonly parentViewType = input<SingleMatchViewParentType>();

  private readonly selectors = inject(MatchesDataSelectors);

  /**
   * Undefined while the days load, and also when there is no day or the first one is empty.
   */
  protected readonly firstMatch = computed(() => this.days()?.[0]?.[0]);
  protected readonly matches = toSignal(this.selectors.getMatches());
  /**
   * With requireSync the signal is never undefined, but toSignal throws if the stream has no value
   * at the moment of subscription.
   */
  protected readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  /**
   * Undefined until the stream brings its first value, as with matches above.
   */
  protected readonly columns = toSignal(this.selectors.getPrimaryColumn());
  protected readonly foldedLeagues = new FoldedGroups();
}
