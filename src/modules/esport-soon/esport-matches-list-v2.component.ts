/*
 * Shows esport matches as rows, fed by one of two updaters that ngOnInit picks: the pre-updater
 * for a given region or league, the general one otherwise. The component provides the engine, both
 * updaters and the UI handler itself, so they live as long as it does. The selectors and the UI
 * handler supply streams that become signals here. The matches signal then decides on readiness,
 * on the default column of each game and on the rows, which go through a drawing in steps before
 * they are shown.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { drawRowsInSteps } from '@modules/matches-container/lists/draw-rows-in-steps';
import { FoldedGroups } from '@modules/matches-container/lists/folded-groups';
import { isListReady } from '@modules/matches-container/lists/is-list-ready';
import { MatchesDataProvider } from '@modules/matches-container/engine/matches-data-provider';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MatchRowComponent } from '@modules/matches-container/match-row/match-row.component';
import { MatchesLoadingComponent } from '@modules/matches-container/lists/matches-loading.component';
import { defaultColumn } from '@modules/matches-container/selectors/market-columns';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { DisciplinesTabsComponent } from '@modules/matches-container/widgets/disciplines-tabs/disciplines-tabs.component';
import { MarketBarComponent } from '@modules/matches-container/widgets/market-bar/market-bar.component';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { announceToSplash } from '@modules/splash-loader/announce-to-splash';
import { EsportMatchesListConfig } from './esport-matches-list-config';
import { EsportMatchesListV2PreUpdater } from './esport-matches-list-v2-pre-updater';
import { EsportMatchesListV2UiHandler } from './esport-matches-list-v2-ui-handler';
import { EsportMatchesListV2Updater } from './esport-matches-list-v2-updater';

/** The live and coming matches of all games, or the matches of one region or league. */
@Component({
  selector: 'esport-matches-list-v2',
  imports: [
    DisciplinesTabsComponent,
    MarketBarComponent,
    MatchRowComponent,
    MatchesLoadingComponent,
    NoContentComponent,
    ZvkIconComponent,
  ],
  templateUrl: './esport-matches-list-v2.component.html',
  styles: ':host { display: block; }',
  providers: [
    provideMatchesEngine(),
    EsportMatchesListV2PreUpdater,
    EsportMatchesListV2UiHandler,
    EsportMatchesListV2Updater,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportMatchesListV2Component implements OnInit {
  readonly esportConfig = input.required<EsportMatchesListConfig>();
  /** A region or league. The list keeps to the one that it began with. */
  readonly matchesForLeagueId = input<number | null>();

  private readonly selectors = inject(MatchesDataSelectors);
  private readonly updater = inject(EsportMatchesListV2Updater);
  private readonly preUpdater = inject(EsportMatchesListV2PreUpdater);
  private readonly columnsConfig = toSignal(inject(MatchesDataProvider).getPrimaryColumnsConfig());
  protected readonly uiHandler = inject(EsportMatchesListV2UiHandler);

  private readonly isLoaded = isListReady();
  protected readonly disciplines = toSignal(this.selectors.getUniqueDisciplinesSortedByOrder(true), {
    initialValue: [],
  });
  /**
   * requireSync makes toSignal throw during construction unless the stream emits at once on
   * subscription. In return the signal has a value from the start.
   */
  protected readonly activeDiscipline = toSignal(this.uiHandler.activeDiscipline$, { requireSync: true });
  protected readonly matches = toSignal(this.uiHandler.matches$);
  /**
   * An empty array is truthy, so a loaded list without matches is ready too. Only a missing value,
   * as before the first emission, holds it back.
   */
  protected readonly isReady = computed(() => this.isLoaded() && !!this.matches());
  protected readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  protected readonly columns = toSignal(this.selectors.getPrimaryColumn());

  /** Only then the rows can stand under one market. */
  protected readonly hasOneGame = computed(() => !!this.matchesForLeagueId() || !!this.activeDiscipline());
  /**
   * Falls to 0 while no game is active. That includes a region or league without an active game,
   * although hasOneGame is true there.
   */
  protected readonly marketKey = computed(() => this.activeDiscipline()?.id ?? 0);
  /** The market in which the matches of each game show their odds while all games stand there. */
  protected readonly firstColumns = computed(() => {
    // Until the configuration arrives the columns are an empty list. The map is worked out again
    // when it comes, and whenever the disciplines, matches or markets change.
    const columns = this.columnsConfig() ?? [];
    return new Map(
      this.disciplines().map(({ id }) => {
        // Each game's column is chosen from its own matches: of three matches with the disciplines
        // 1, 1 and 2, game 1 passes two to defaultColumn and game 2 passes one. A game without
        // matches passes an empty list.
        const matches = this.matches()?.filter(({ discipline }) => discipline.id === id) ?? [];
        return [id, defaultColumn(matches, this.markets(), columns)];
      }),
    );
  });

  /**
   * This class never folds anything in it, so one instance can serve for both arguments below.
   */
  private readonly nothingFolded = new FoldedGroups();
  /** To the drawing in steps the list is a single league. */
  private readonly blocks = drawRowsInSteps(
    () => (this.matches()?.length ? [[this.matches()!]] : []),
    this.nothingFolded,
    this.nothingFolded,
  );
  /**
   * Takes the matches out of the single block and league in which they were wrapped. While there
   * is no block the optional chaining ends in an empty array.
   */
  protected readonly rows = computed(() => this.blocks()[0]?.leagues[0]?.matches ?? []);

  constructor() {
    // Passed as a function and not as a value, since nothing is loaded yet during construction and
    // the signal has to be read later.
    announceToSplash('TopFive', () => this.isReady());
  }

  ngOnInit(): void {
    // Inputs are not set yet in the constructor, so the choice waits for ngOnInit. It is made
    // once: a later change of the input does not switch the updater. Besides null and undefined, 0
    // also leads to the general one.
    const sportsGroupId = this.matchesForLeagueId();
    if (sportsGroupId) {
      this.preUpdater.init(sportsGroupId);
    } else {
      this.updater.init();
    }
    this.uiHandler.watchOverEsportsQueryParams();
  }
}
