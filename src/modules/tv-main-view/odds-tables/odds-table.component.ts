/*
 * Turns the matches of its parent into blocks of rows and columns, and chooses between the current
 * answer and the one kept from an earlier turn. Matches come through the input, markets and column
 * settings through the selectors, and latest joins the three. On destruction a finished table goes
 * into LastTables, where the next table of the same tab finds it.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { isAnswering } from '@modules/core/websocket-client/is-answering';
import { isListReady } from '@modules/matches-container/lists/is-list-ready';
import { MatchRowComponent } from '@modules/matches-container/match-row/match-row.component';
import { MatchesGroups } from '@modules/matches-container/selectors/match-groups';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { PrimaryColumnMarkersComponent } from '@modules/matches-container/widgets/primary-column-markers/primary-column-markers.component';
import { injectOldOdds } from '@modules/tv-shared/old-odds';
import { map, timer } from 'rxjs';
import { TvMainViewService } from '../tv-main-view.service';
import { LONGEST_WAIT, TvWrapperComponent } from '../tv-wrapper.component';
import { LastTables, OddsTable } from './last-tables';
import { toOddsBlock } from './odds-block';

/** The next matches of each sport with their odds, moving up the screen. It stands in a table that has an engine. */
@Component({
  selector: 'odds-table',
  imports: [MatchRowComponent, PrimaryColumnMarkersComponent, TvWrapperComponent],
  templateUrl: './odds-table.component.html',
  host: { '[class.has-old-odds]': 'hasOldOdds() || table() === former()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OddsTableComponent {
  readonly disciplines = input<MatchesGroups>([]);

  private readonly offerSocket = inject(EnvironmentHelper).environment.gatewaysUrl.sportsBookWs2;
  private readonly selectors = inject(MatchesDataSelectors);
  /**
   * Read once and kept as a plain value. When the table is destroyed by a change of tab, the
   * signal already names the next one, and the result would be stored under the wrong key.
   */
  private readonly tab = inject(TvMainViewService).activeTab();
  private readonly lastTables = inject(LastTables).byTab;

  protected readonly hasOldOdds = injectOldOdds();
  protected readonly isReady = isListReady();
  /**
   * With requireSync the selector has to emit during the subscription, or toSignal throws.
   */
  private readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  private readonly columns = toSignal(
    toObservable(this.disciplines).pipe(
      map((disciplines) => disciplines.flat()),
      this.selectors.selectDefaultPrimaryColumnConfigs(),
    ),
    { initialValue: [] },
  );
  /**
   * toOddsBlock takes the sport from the first match of a list, so disciplines may be empty but
   * must not contain an empty list.
   */
  private readonly latest = computed((): OddsTable => {
    const markets = this.markets();
    return { blocks: this.disciplines().map((matches) => toOddsBlock(matches, markets, this.columns())), markets };
  });
  /** Of the same turn, when this table has to begin without an answer. */
  protected readonly former = toSignal(timer(LONGEST_WAIT).pipe(map(() => this.lastTables.get(this.tab))));
  /**
   * Until the wait is over former() is undefined, and it stays so if no earlier turn was kept;
   * latest() is shown then, even when it is empty. Once isReady() is true, latest() wins in either
   * case.
   */
  protected readonly table = computed(() => (!this.isReady() && this.former()) || this.latest());

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      // A turn that ended before its list was ready must not replace the good table of an earlier
      // one.
      if (this.isReady()) {
        this.lastTables.set(this.tab, this.latest());
      }
    });
  }

  /** While the network is away the next table would stay empty. */
  protected readonly canMoveOn = async (): Promise<boolean> =>
    this.table().blocks.length === 0 || isAnswering(this.offerSocket);
}
