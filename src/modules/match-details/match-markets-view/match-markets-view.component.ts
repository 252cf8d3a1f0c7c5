import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { MarketsDescRequester } from '@modules/matches-container/engine/markets-desc-requester.service';
import { FavouriteMarketsService } from '@modules/markets-list/favourite-markets.service';
import { CenterElementDirective } from '@modules/shared/directives/center-element.directive';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { shareReplay } from 'rxjs';
import { keyOfRow } from './keep-same-groups';
import { MatchMarketsRowComponent } from './match-markets-row.component';
import { MatchMarketsViewController } from './match-markets-view-controller';
import { MatchMarketsViewDataSelectors } from './match-markets-view-data-selectors';
import { MatchMarketsViewSettings } from './match-markets-view-settings';
import { MatchMarketsViewUiHandler } from './match-markets-view-ui-handler';

/** So many titles can a slow phone draw at once. */
const ROWS_IN_A_STEP = 10;

/** All markets of a match: a tab for each group, and the rows of the chosen one. */
@Component({
  selector: 'match-markets-view',
  imports: [CenterElementDirective, MatchMarketsRowComponent, NoContentComponent, PreloaderComponent, ZvkIconComponent],
  templateUrl: './match-markets-view.component.html',
  styleUrl: './match-markets-view.component.scss',
  providers: [MatchMarketsViewController, MatchMarketsViewDataSelectors, MatchMarketsViewUiHandler],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchMarketsViewComponent {
  /** The bets on single players stand in place of the markets. */
  readonly hideMarkets = input(false);
  readonly match = input.required<MatchApi2>();
  /** The latest record of the match. */
  readonly matchSocket = input<MatchApi2>();
  readonly matchStats = input<MatchStatsApi2>();
  readonly markets = input<readonly MarketApi2[]>([]);

  /** Swipes that begin in it don't lead to another match. */
  readonly betBoosterWidgetContainerRef?: Element;

  private readonly selectors = inject(MatchMarketsViewDataSelectors);
  protected readonly uiHandler = inject(MatchMarketsViewUiHandler);
  protected readonly uiFavorite = inject(FavouriteMarketsService);
  protected readonly settings = new MatchMarketsViewSettings();
  protected readonly keyOfRow = keyOfRow;

  private readonly groups$ = this.selectors
    .getMarketsGroupedByMarketGroup()
    .pipe(
      this.selectors.sortMarketsGroupByPositionOrAlphabetically(),
      this.selectors.sortMarketsByPositionOrAlphabeticallyOrLineAsc(),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  protected readonly groups = toSignal(this.groups$, { initialValue: [] });
  private readonly rowsOfGroups = toSignal(
    this.groups$.pipe(this.selectors.getMarketsGroupedByMarketGroupAndByLabel()),
  );
  private readonly visibleInGroups = toSignal(
    this.selectors.getMarkets().pipe(this.selectors.countVisibleMarketsInMarketGroups()),
  );
  protected readonly visibleCount = toSignal(
    this.selectors.getMarkets().pipe(this.selectors.countAllVisibleMarkets()),
    { initialValue: 0 },
  );
  protected readonly isLoaded = toSignal(inject(MatchesDataSelectors).isMarketsLoaded());
  private readonly groupsNames = toSignal(inject(MarketsDescRequester).marketsGroupsDescById$, { requireSync: true });
  private readonly activeRows = toSignal(this.uiHandler.toggleActiveMarketGroupedByLabel$, { requireSync: true });

  protected readonly activeGroup = computed(() => this.activeRows()?.[0]?.markets[0]?.marketGroup);
  protected readonly tabs = computed(() =>
    this.groups().map((markets) => {
      const { id } = markets[0]!.marketGroup;
      return { id, markets, name: this.groupsNames().get(id)?.name, isEmpty: this.visibleInGroups()?.get(id) === 0 };
    }),
  );
  protected readonly rows = computed(() => {
    const active = this.activeGroup();
    return (this.rowsOfGroups() ?? [])
      .filter(([row]) => !active || row?.markets[0]?.marketGroup.id === active.id)
      .flat()
      .filter(({ markets }) => this.uiHandler.isMarketVisible(markets[0]!));
  });

  private readonly drawnSteps = drawInSteps(computed(() => Math.ceil(this.rows().length / ROWS_IN_A_STEP)));
  protected readonly drawnRows = computed(() => this.rows().slice(0, this.drawnSteps() * ROWS_IN_A_STEP));

  constructor() {
    effect(() => this.selectors.setMarkets(this.markets()));
    effect(() => {
      this.match();
      this.uiHandler.resetActiveMarkets();
    });
    let hasDefault = false;
    effect(() => {
      if (this.hideMarkets()) {
        hasDefault = false;
      } else if (!hasDefault && this.rowsOfGroups()) {
        hasDefault = true;
        this.chooseFirstTab();
      }
    });
  }

  protected choose(markets?: readonly MarketApi2[]): void {
    const groupId = markets?.[0]?.marketGroup.id;
    const rows = markets && this.rowsOfGroups()?.find(([row]) => row?.markets[0]?.marketGroup.id === groupId);
    this.uiHandler.toggleActiveMarketsGroupedByLabel(rows, markets ?? this.groups().flat());
  }

  private chooseFirstTab(): void {
    if (!this.activeGroup()) {
      this.choose(this.groups()[0]);
    }
  }
}
