/*
 * Brings together an engine, an updater for promoted leagues and a table, for the tab with the top
 * matches. The constructor starts the updater, and one signal takes the grouped matches to the
 * table.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { TopFivePromotedUpdater } from '@modules/top-five/popular/top-five-promoted-updater';
import { OddsTableComponent } from './odds-table.component';

const MATCHES_LIMIT = 5;

/** The next matches of the leagues that the operator recommends, by sport. */
@Component({
  selector: 'tv-top-5',
  imports: [OddsTableComponent],
  template: '<odds-table [disciplines]="disciplines()" />',
  providers: [provideMatchesEngine(), TopFivePromotedUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvTop5Component {
  /**
   * The groups are taken as they come, without the step in promotedFirst() that moves leagues to
   * the top.
   */
  protected readonly disciplines = toSignal(
    inject(MatchesDataSelectors).getMatchesGroupedByDisciplinesAndSortedByGroupOrder(),
    { initialValue: [] },
  );

  constructor() {
    inject(TopFivePromotedUpdater).init(MATCHES_LIMIT);
  }
}
