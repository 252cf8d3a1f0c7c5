/*
 * Shows the coming matches of recommended leagues, with a loading view until the engine is ready.
 * The updater picks the leagues and their matches, and the selectors group and order what it
 * stored for the list. Whether the list is shown is merely passed on to it.
 */
import { ChangeDetectionStrategy, Component, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { isListReady } from '@modules/matches-container/lists/is-list-ready';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MatchesLoadingComponent } from '@modules/matches-container/lists/matches-loading.component';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { announceToSplash } from '@modules/splash-loader/announce-to-splash';
import { DisciplineMatchesComponent } from '../discipline-matches/discipline-matches.component';
import { TopFivePromotedUpdater } from './top-five-promoted-updater';

/** The next matches of the recommended leagues. */
@Component({
  selector: 'top-five-promoted-container',
  imports: [DisciplineMatchesComponent, MatchesLoadingComponent],
  template: `
    @if (isReady()) {
      <discipline-matches
        [disciplines]="disciplines()"
        [matches]="matches()"
        [leagues]="leagues()"
        [isShown]="isShown()"
      />
    } @else {
      <matches-loading />
    }
  `,
  providers: [provideMatchesEngine(), TopFivePromotedUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TopFivePromotedContainerComponent {
  /**
   * Loading doesn't wait for this: the constructor starts it even if the list is hidden at first.
   */
  readonly isShown = input(true);

  private readonly selectors = inject(MatchesDataSelectors);

  private readonly list = viewChild(DisciplineMatchesComponent);
  protected readonly isReady = isListReady();
  protected readonly disciplines = toSignal(this.selectors.getUniqueDisciplinesSortedByOrder());
  /**
   * No limit is set here or for the leagues, because the updater has already restricted the
   * matches when it built the package.
   */
  protected readonly matches = toSignal(
    this.selectors.getMatchesForActiveDisciplineSortedByLeagueAndDateOrAlphabetically(),
  );
  protected readonly leagues = toSignal(
    this.selectors.getMatchesForActiveDisciplineGroupedByLeagueSortedByGroupOrder(),
  );

  constructor() {
    // Both parts are needed: the list is created only once the engine is ready, and then still has
    // to draw.
    announceToSplash('TopFive', () => this.isReady() && this.list()?.isDrawn());
    // Called without a limit, so the updater keeps its own default of 10.
    inject(TopFivePromotedUpdater).init();
  }
}
