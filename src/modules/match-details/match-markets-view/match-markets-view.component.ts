/*
 * Turns the markets of a match into tabs and into the rows of the chosen tab, which can be
 * narrowed to pinned markets and are drawn in steps. An effect passes the `markets` input to the
 * selectors, whose streams come back as signals, and computed values derive the rest. The choice
 * itself lives in the UI handler: choosing a tab pushes its rows there, and the active group is
 * read back from their first market. No choice means the markets of all groups.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { MarketsDescRequester } from '@modules/matches-container/engine/markets-desc-requester.service';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { ScrollIntoStickyElementDirective } from '@modules/shared/directives/scroll-into-sticky-element.directive';
import { SingleMatchViewParentType } from '@modules/shared/enums/single-match-view-parent-type.enum';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { FilterChipDirective } from '@modules/shared/sb-controls/filter-chip.directive';
import { LinkActiveService } from '@modules/shared/services/page/link-active.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { shareReplay, Subject, take } from 'rxjs';
import { BetBoosterWidgetApi2Component } from './bet-booster-widget-api2.component';
import { keyOfRow } from './keep-same-groups';
import { MarketsBarComponent } from './markets-bar.component';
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
  imports: [
    BetBoosterWidgetApi2Component,
    FilterChipDirective,
    MarketsBarComponent,
    MatchMarketsRowComponent,
    NoContentComponent,
    PreloaderComponent,
    ScrollIntoStickyElementDirective,
    ZvkIconComponent,
  ],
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
  readonly betBoosterWidgetContainerRef = viewChild<ElementRef<Element>>('betBooster');

  /**
   * This and the UI handler come from the component's own providers, so two views on one page keep
   * separate markets and separate chosen tabs.
   */
  private readonly selectors = inject(MatchMarketsViewDataSelectors);
  private readonly engine = inject(MatchesDataSelectors);
  private readonly names = inject(MarketsDescRequester);
  private readonly playerBets = inject(PlayerBetsService);
  private readonly router = inject(Router);
  protected readonly isMobileApp = inject(MobileGuardService).isMobileApp;
  protected readonly uiHandler = inject(MatchMarketsViewUiHandler);
  protected readonly settings = new MatchMarketsViewSettings();
  protected readonly keyOfRow = keyOfRow;
  /** The markets of another tab begin at their first one. */
  protected readonly tabChosen$ = new Subject<void>();

  /**
   * Both `groups` and `rowsOfGroups` subscribe to this stream. Sharing it lets the grouping and
   * sorting run once for the two, and the replay gives the later subscriber the current result.
   */
  private readonly groups$ = this.selectors
    .getMarketsGroupedByMarketGroup()
    .pipe(
      this.selectors.sortMarketsGroupByPositionOrAlphabetically(),
      this.selectors.sortMarketsByPositionOrAlphabeticallyOrLineAsc(),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  protected readonly groups = toSignal(this.groups$, { initialValue: [] });
  /**
   * It has no initial value on purpose of its readers: undefined means that nothing has been
   * grouped yet, and the effect that picks the default tab waits for that to end.
   */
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
  protected readonly isLoaded = toSignal(this.engine.isMarketsLoaded());
  /**
   * With `requireSync` the signal has no undefined in its type, but the stream has to emit during
   * the subscription, or `toSignal` throws.
   */
  private readonly groupsNames = toSignal(this.names.marketsGroupsDescById$, { requireSync: true });
  protected readonly marketsNames = toSignal(this.names.marketsDescById$, { requireSync: true });
  private readonly activeRows = toSignal(this.uiHandler.toggleActiveMarketGroupedByLabel$, { requireSync: true });

  protected readonly hasPlayerBets = toSignal(this.playerBets.isPlayerBetsWidgetAvailable$, { requireSync: true });
  protected readonly showsPlayerBets = toSignal(this.playerBets.isMatchPlayerBetsActive$, { requireSync: true });
  protected readonly isBetbuilderOpen = toSignal(inject(LinkActiveService).isBetbuilderLinkActive$);

  protected readonly allMarkets = computed(() => this.groups().flat());
  /**
   * Undefined both when nothing is chosen and when the chosen rows are an empty list, so readers
   * treat the two alike.
   */
  protected readonly activeGroup = computed(() => this.activeRows()?.[0]?.markets[0]?.marketGroup);
  /**
   * A tab counts as empty only when its count is exactly 0. While the counts haven't come yet, or
   * lack the group, the comparison with undefined is false and the tab isn't marked.
   */
  protected readonly tabs = computed(() =>
    this.groups().map((markets) => {
      const { id } = markets[0]!.marketGroup;
      const active = this.activeGroup();
      return {
        id,
        markets,
        name: this.groupsNames().get(id)?.name,
        isActive: !this.hideMarkets() && !!active && active.id === id,
        isEmpty: this.visibleInGroups()?.get(id) === 0,
      };
    }),
  );
  /** All markets of the chosen tab have closed, or the chosen tab is no more. */
  protected readonly isTabOver = computed(() => {
    // With group 5 chosen and only tabs 3 and 7 left, each id differs and the result is true. It
    // is also true with no tabs at all, since `every` holds for an empty list. One filled tab 5
    // makes it false.
    const active = this.activeGroup();
    return !!active && this.tabs().every(({ id, isEmpty }) => id !== active.id || isEmpty);
  });
  /**
   * Only the id is taken from the stored choice; the rows come from the latest groups. Markets
   * that open later therefore appear without the tab being chosen again.
   */
  private readonly rowsOfTab = computed(() => {
    const active = this.activeGroup();
    return (this.rowsOfGroups() ?? [])
      .filter(([row]) => !active || row?.markets[0]?.marketGroup.id === active.id)
      .flat();
  });
  /**
   * The first market answers for its whole row, so a row is shown or hidden as one.
   */
  protected readonly rows = computed(() =>
    this.rowsOfTab().filter(({ markets }) => this.uiHandler.isMarketVisible(markets[0]!)),
  );
  /** Only pinned markets may be shown, and all of them have closed. */
  protected readonly arePinsOver = computed(() => this.rowsOfTab().length > 0 && this.rows().length === 0);

  private readonly drawnSteps = drawInSteps(computed(() => Math.ceil(this.rows().length / ROWS_IN_A_STEP)));
  /**
   * For 23 rows there are 3 steps: the first shows 10 rows, the second 20, and the third asks for
   * 30 and gets all 23, as `slice` stops at the end.
   */
  protected readonly drawnRows = computed(() => this.rows().slice(0, this.drawnSteps() * ROWS_IN_A_STEP));

  constructor() {
    effect(() => this.selectors.setMarkets(this.markets()));
    // The id is a computed value of its own so that a new record of the same match, which has an
    // equal id, doesn't run the effect below and throw away the user's tab.
    const matchId = computed(() => this.match().id);
    effect(() => {
      matchId();
      this.uiHandler.resetActiveMarkets();
    });
    // A plain variable, not a signal. Once it is true, the next run of the effect stops at it
    // before reading any signal, so the effect loses its dependencies and the default is never
    // chosen again, even for another match.
    let hasDefault = false;
    effect(() => {
      // While the markets are hidden the default has to wait, and the flag stays false until they
      // show.
      if (!hasDefault && !this.hideMarkets() && this.rowsOfGroups()) {
        hasDefault = true;
        this.chooseFirstTab();
      }
    });
    effect(() => {
      const active = this.activeGroup();
      const markets = this.allMarkets().filter(({ marketGroup }) => !active || marketGroup.id === active.id);
      // Only the group and its markets should start this effect. Without `untracked`, signals read
      // inside the favourites service would become its dependencies too.
      untracked(() => this.uiHandler.reportOpenedMarkets(markets));
    });
  }

  /**
   * Of the given markets only the group of the first one matters for finding the rows. Without an
   * argument the rows are undefined, which stands for all groups, and the labels of all markets
   * are reported.
   */
  protected choose(markets?: readonly MarketApi2[]): void {
    const groupId = markets?.[0]?.marketGroup.id;
    const rows = markets && this.rowsOfGroups()?.find(([row]) => row?.markets[0]?.marketGroup.id === groupId);
    this.uiHandler.toggleActiveMarketsGroupedByLabel(rows, markets ?? this.allMarkets());
  }

  /** The markets come back in place of what the host shows instead. */
  protected inactivateWidget(): void {
    if (this.hideMarkets()) {
      this.playerBets.setPlayerBetsActive(false);
      this.openMatchPage();
    }
  }

  protected toggleMatchPlayerBets(): void {
    // Read before the toggle below, so it still tells the state that the user is leaving.
    if (this.showsPlayerBets()) {
      this.openMatchPage();
    }
    this.playerBets.toggleMatchPlayerBets();
  }

  protected toggleBetbuilder(): void {
    // If player bets cover the open bet builder, the click goes to the other branch: it turns them
    // off and navigates to the builder instead of leaving it.
    if (this.isBetbuilderOpen() && !this.showsPlayerBets()) {
      this.openMatchPage();
    } else {
      this.playerBets.setPlayerBetsActive(false);
      void this.router.navigate(['/br/betbuilder/match', this.match().id]);
    }
  }

  /** From the bet builder. Any other host is the match's page already. */
  private openMatchPage(): void {
    if (this.isBetbuilderOpen()) {
      // One link is enough: without `take(1)` a later value of the stream would navigate again.
      this.engine
        .getMatchLink(this.match(), undefined, SingleMatchViewParentType.prematch)
        .pipe(take(1))
        .subscribe((link) => void this.router.navigateByUrl(link));
    }
  }

  /**
   * Keeps a choice that already exists. If tab 1 has no visible markets and tab 2 has some, tab 2
   * is chosen; if all are empty, the first; with no tabs, all groups.
   */
  private chooseFirstTab(): void {
    if (!this.activeGroup()) {
      const [first] = this.tabs();
      this.choose((this.tabs().find(({ isEmpty }) => !isEmpty) ?? first)?.markets);
    }
  }
}
