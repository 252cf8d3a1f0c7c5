import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, Input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RateService } from '@modules/core/api/rate/rate.service';
import { SingleMatchViewParentType } from '@modules/shared/enums/single-match-view-parent-type.enum';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { RateApi2 } from '@modules/shared/models/rate-api2';
import { SelectionApi2 } from '@modules/shared/models/selection-api2';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';
import { PressedOffer } from '@modules/shared/services/page/pressed-offer';
import { defer, EMPTY, Observable, shareReplay } from 'rxjs';
import { MarketsDescRequester } from '../../engine/markets-desc-requester.service';
import { MatchesDataSelectors } from '../../selectors/matches-data-selectors';
import { hasVersusColumn } from './has-versus-column';
import { isNameOfOtherLine } from './is-name-of-other-line';
import { namePlaces } from './name-places';
import { OddsButtonsDataController } from './odds-buttons-data.controller';
import { OddsButtonsSettings } from './odds-buttons-settings';
import { placeSelections } from './place-selections';
import { SelectionNamePipe } from './selection-name.pipe';

/**
 * The live odds of one market. A press on one of them puts its selection into the betslip, or takes it out.
 * What is marked with `all-markets-selector` stands behind them.
 */
@Component({
  selector: 'odds-buttons',
  imports: [AsyncPipe, RouterLink, SelectionNamePipe, UrlTreePipe],
  templateUrl: './odds-buttons.component.html',
  providers: [OddsButtonsDataController],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OddsButtonsComponent {
  private readonly controller = inject(OddsButtonsDataController);
  private readonly selectors = inject(MatchesDataSelectors);
  private readonly pressedOffer = inject(PressedOffer);
  private readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;

  @Input() match?: MatchApi2;
  /** The kind of match page to which a match without such a market leads. */
  @Input() parentViewType?: SingleMatchViewParentType;

  @Input() set settings(settings: OddsButtonsSettings | undefined) {
    this.controller.setSettings(settings);
    this.display.set(settings ?? this.display());
  }

  /** The latest record of the match. */
  @Input() set matchSocket(match: MatchApi2 | undefined) {
    this.controller.setMatchSocket(match);
  }

  @Input() set primaryMarkets(markets: readonly MarketApi2[] | undefined) {
    this.controller.setPrimaryMarkets(markets);
  }

  /** The market to show when the settings' type is `market`. */
  @Input() set market(market: MarketApi2 | undefined) {
    this.controller.setSelectedMarket(market);
  }

  /** Templates hand over null for a column that isn't loaded yet. */
  @Input() set primaryColumnConfig(column: PrimaryColumn | null | undefined) {
    this.controller.setPrimaryColumnConfig(column ?? undefined);
  }

  protected readonly display = signal<OddsButtonsSettings>({});
  protected readonly shownMarket = toSignal(this.controller.getMarket());
  protected readonly column = toSignal(this.controller.getPrimaryColumnConfigForMarket());
  protected readonly rates = toSignal(this.controller.getSelectionRateChanges(), { requireSync: true });
  protected readonly states = toSignal(this.controller.getSelectionsStates(), { requireSync: true });
  private readonly takesNoBets = toSignal(this.controller.getIsSuspended(), { initialValue: false });
  /** Bets of the first generation's edition are on its own markets, never on these. */
  protected readonly isSuspended = computed(() => !this.isApi2Enabled || this.takesNoBets());
  protected readonly activeSelections = toSignal<readonly string[], readonly string[]>(
    this.controller.getActiveSelections(),
    {
      initialValue: [],
    },
  );
  private readonly descriptions = toSignal(inject(MarketsDescRequester).marketsDescById$, { requireSync: true });
  /** The names of a line that has moved follow a moment later. Until then nobody could tell what the odds stand for. */
  protected readonly hasFormerNames = computed(() => {
    const market = this.shownMarket();
    const described = this.display().isSelectionNameInside && market && this.descriptions().get(market.id);
    return !!described && isNameOfOtherLine(described, market.line);
  });
  private readonly rateFormat = toSignal(inject(RateService).type, { requireSync: true });

  protected readonly hasVersus = computed(() => {
    const column = this.column();
    return !!column && hasVersusColumn(column);
  });
  /** Nothing stands for a selection that the market lacks. */
  protected readonly places = computed<readonly (SelectionApi2 | undefined)[]>(() => {
    const selections = this.shownMarket()?.selections ?? [];
    const column = this.column();
    if (this.hasVersus()) {
      return selections.slice(0, selections.length < 2 ? 0 : 2);
    }
    return column ? placeSelections(selections, column) : selections;
  });
  private readonly names = computed(() => {
    const market = this.shownMarket();
    const column = this.column();
    return this.match && market && column ? namePlaces(this.match, market, column) : [];
  });
  protected readonly matchLink$: Observable<string> = defer(() =>
    this.match ? this.selectors.getMatchLink(this.match, undefined, this.parentViewType) : EMPTY,
  );

  /** Until then the link keeps its place, but nobody is led away from odds that are on their way. */
  protected readonly areMarketsKnown$: Observable<boolean> = defer(() =>
    this.match ? this.selectors.getMarketsKnown(this.match) : EMPTY,
  ).pipe(shareReplay({ bufferSize: 1, refCount: true }));

  protected press(selection: SelectionApi2 | undefined): void {
    if (selection) {
      this.pressedOffer.begin(this.offerOf(selection));
    }
  }

  toggleSelection(selection: SelectionApi2 | undefined, rate: RateApi2 | undefined, click: MouseEvent): void {
    if (this.match && selection && rate && this.pressedOffer.hasChosen(click, this.offerOf(selection))) {
      this.controller.toggleSelection(selection, rate, this.match);
    }
  }

  /** With another line the same selection is another one. */
  private offerOf({ id }: SelectionApi2): string {
    return `${id} ${this.shownMarket()?.line}`;
  }

  rateAnimationEnd(selectionId: string): void {
    this.controller.rateChangedAnimationEnd(selectionId);
  }

  /** Only for odds that stand alone. */
  protected labelOf(place: number, odds: string): string | null {
    const name = this.display().isOnlyRate && this.names()[place];
    return name ? `${name}: ${odds}` : null;
  }

  protected rateText(rate: RateApi2 | undefined): string {
    return rate ? String(rate[this.rateFormat()] ?? rate.decimal) : '';
  }
}
