import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FoldedGroups } from './folded-groups';
import { MatchRowComponent } from '../match-row/match-row.component';
import { Matches, MatchesGroups } from '../selectors/match-groups';
import { MatchesDataSelectors } from '../selectors/matches-data-selectors';
import { FavouritesToggleButtonV2Component } from '../widgets/favourites/favourites-toggle-button-v2.component';
import { LeagueToggleComponent } from '../widgets/league-toggle/league-toggle.component';
import { MarketBarComponent } from '../widgets/market-bar/market-bar.component';

/** Matches of several leagues, league by league under one market, with the odds of the engine around it. */
@Component({
  selector: 'league-matches',
  imports: [FavouritesToggleButtonV2Component, LeagueToggleComponent, MarketBarComponent, MatchRowComponent],
  template: `
    @let column = columns()?.[key()];
    <market-bar [matches]="matches()" [key]="key()" />
    @for (matches of leagues(); track matches[0]!.league.id) {
      @let league = matches[0]!.league;
      @let region = matches[0]!.region;
      <league-toggle
        [region]="region.label"
        [regionName]="region.name"
        [name]="league.name"
        [collapsed]="foldedLeagues().has(league.id)"
        (collapsedChange)="foldedLeagues().toggle(league.id)"
      >
        <favourites-toggle-button-v2 [leagueId]="league.id" [name]="league.name" />
      </league-toggle>
      @if (!foldedLeagues().has(league.id)) {
        @for (match of matches; track match.id) {
          <match-row [match]="match" [primaryMarkets]="markets().get(match.id)" [col1PrimaryColumnConfig]="column" />
        }
      }
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeagueMatchesComponent {
  /** All that the choice of the market counts, also those that aren't listed. */
  readonly matches = input<Matches>();
  readonly leagues = input<MatchesGroups>();
  /** Under which the engine keeps the chosen market. */
  readonly key = input(0);
  /** The owner keeps them while the list is away. */
  readonly foldedLeagues = input.required<FoldedGroups>();

  private readonly selectors = inject(MatchesDataSelectors);

  protected readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  protected readonly columns = toSignal(this.selectors.getPrimaryColumn());
}
