/*
 * Shows the matches of one region, grouped by league. An effect passes the selected id to the
 * updater, while the template reads signals made from the selectors and shows a placeholder until
 * the leagues have a value. The updater and the navigation manager are provided here, so they live
 * and die with the component.
 */
import { ChangeDetectionStrategy, Component, effect, inject, input, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { announceMatchesList } from '@modules/matches-container/lists/announce-matches-list';
import { FoldedGroups } from '@modules/matches-container/lists/folded-groups';
import { listOf } from '@modules/matches-container/lists/list-of';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { LeagueMatchesComponent } from '@modules/matches-container/lists/league-matches.component';
import { MatchesLoadingComponent } from '@modules/matches-container/lists/matches-loading.component';
import { PrematchesListUpdater } from '@modules/matches-container/prematches-list/prematches-list-updater';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { SingleEventNavigationManager } from '@modules/matches-container/single-event-navigation/single-event-navigation-manager';
import { SubscriptionBy } from '@modules/matches-container/updaters/subscription-by.enum';

/** The coming matches of a region. */
@Component({
  selector: 'prematches-list-by-leagues-container',
  imports: [LeagueMatchesComponent, MatchesLoadingComponent],
  template: `
    @if (leagues(); as leagues) {
      <league-matches [matches]="matches()" [leagues]="leagues" [foldedLeagues]="hiddenLeagues" />
    } @else {
      <matches-loading [headings]="2" />
    }
  `,
  styles: ':host { display: block; margin-top: var(--kv-s2); }',
  providers: [provideMatchesEngine(), SingleEventNavigationManager, PrematchesListUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrematchesListByLeaguesContainerComponent {
  /**
   * Passed on as the id of a region, whatever its name says. Undefined, null and 0 start no
   * update.
   */
  readonly selectedLeagueId = input<number | null>();

  private readonly selectors = inject(MatchesDataSelectors);
  private readonly updater = inject(PrematchesListUpdater);

  /**
   * Has to stand below the selectors and the updater: fields are set in order, and this one reads
   * both.
   */
  protected readonly leagues = listOf(
    this.selectedLeagueId,
    this.updater,
    this.selectors.getMatchesGroupedByLeagueSortedByDateAsc(),
  );
  protected readonly matches = toSignal(this.selectors.getMatches());
  /**
   * One object for the component's whole life; a new region id doesn't replace it.
   */
  protected readonly hiddenLeagues = new FoldedGroups();

  constructor() {
    announceMatchesList();
    effect(() => {
      const regionId = this.selectedLeagueId();
      if (regionId) {
        // Without untracked, a signal read inside init would become a dependency of the effect,
        // and its changes would run init again for the same region.
        untracked(() => this.updater.init(regionId, SubscriptionBy.region));
      }
    });
  }
}
