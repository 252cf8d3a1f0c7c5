import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  input,
  OnInit,
  Signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Params, RouterLink } from '@angular/router';
import { SingleMatchViewParentType } from '@modules/shared/enums/single-match-view-parent-type.enum';
import { formatDateFigures } from '@modules/shared/helpers/date-figures';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { standStill } from '@modules/shared/helpers/stand-still';
import { restWhileUndrawn } from '@modules/shared/helpers/undrawn-rows';
import { MatchPeriodTypeComponent } from '@modules/shared/match-labels/match-period-type.component';
import { MatchTimeComponent } from '@modules/shared/match-labels/match-time.component';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';
import { PageService } from '@modules/shared/services/page/page.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { MatchVisuStreamHelper } from '@modules/visualizations/match-visu-stream-helper.service';
import { MatchesDataSelectors } from '../selectors/matches-data-selectors';
import { OddsButtonsSettings } from '../widgets/odds-buttons/odds-buttons-settings';
import { OddsButtonsComponent } from '../widgets/odds-buttons/odds-buttons.component';
import { MatchRowScoreComponent } from './match-row-score.component';

const ODDS_OF_COLUMN: OddsButtonsSettings = { isOnlyRate: true };
const ODDS_OF_FIRST_MARKET: OddsButtonsSettings = { isOnlyRate: true, selectFirstMarket: true };
const CAPTIONED_ODDS: OddsButtonsSettings = { isOnlyRate: true, isPrimaryColumnConfigInside: true };

/** One match of a list. It stands in a screen that provides an engine, which keeps it current. */
@Component({
  selector: 'match-row',
  imports: [
    MatchPeriodTypeComponent,
    MatchRowScoreComponent,
    MatchTimeComponent,
    OddsButtonsComponent,
    RouterLink,
    UrlTreePipe,
    ZvkIconComponent,
  ],
  templateUrl: './match-row.component.html',
  styleUrl: './match-row.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchRowComponent implements OnInit {
  readonly match = input.required<MatchApi2>();
  readonly primaryMarkets = input<readonly MarketApi2[]>();
  /** The list's chosen column. */
  readonly col1PrimaryColumnConfig = input<PrimaryColumn>();
  readonly parentViewType = input<SingleMatchViewParentType>();
  readonly queryParams = input<Params>();
  /** Leads elsewhere than to the match page. */
  readonly customLink = input<string>();
  /** For a list that stays open beside what its rows lead to: the back button then leaves both at once. */
  readonly replacesPage = input(false, { transform: booleanAttribute });
  readonly showLeague = input(false, { transform: booleanAttribute });
  /** For a list without headings: the league follows its sport, and each of the odds bears its column's caption. */
  readonly standsAlone = input(false, { transform: booleanAttribute });
  /** With `isTop10Group` the row shows the match's first market, whatever column is chosen. */
  readonly settings = input<{ readonly isTop10Group?: boolean }>();

  // Set by some lists; they change nothing in a row.
  readonly col2PrimaryColumnConfig = input<PrimaryColumn>();
  readonly col3PrimaryColumnConfig = input<PrimaryColumn>();
  readonly maxMarketsLength = input<number>();
  readonly showSportsGroupInfo = input(true);
  readonly showSportsGroupInfoEsport = input(false);
  readonly isTerminalLeagueListView = input(false);

  private readonly selectors = inject(MatchesDataSelectors);
  private readonly injector = inject(Injector);
  private readonly visuStreams = inject(MatchVisuStreamHelper);
  private readonly isEsportPage = inject(PageService).subPage === 'esport';

  protected matchSocket!: Signal<MatchApi2 | undefined>;
  protected matchStats!: Signal<MatchStatsApi2 | undefined>;
  protected matchLink!: Signal<string | undefined>;
  protected hasTvStream!: Signal<boolean | undefined>;

  protected readonly period = computed(() => this.matchStats()?.periodOrderNumeral);
  protected readonly hasVizu = computed(() => {
    const match = this.match();
    return this.visuStreams.hasMatchStatscoreVisu(match) || this.visuStreams.hasMatchBcVisu(match);
  });
  protected readonly hasTwitch = computed(() => this.visuStreams.hasMatchTwitch(this.match()));
  protected readonly hasYouTube = computed(() => this.visuStreams.hasMatchYouTube(this.match()));
  protected readonly oddsSettings = computed(() => {
    if (this.standsAlone()) {
      return CAPTIONED_ODDS;
    }
    return this.settings()?.isTop10Group ? ODDS_OF_FIRST_MARKET : ODDS_OF_COLUMN;
  });
  /** Who goes on from the e-sport section stays in it. */
  protected readonly linkParams = computed(() =>
    this.isEsportPage ? { ...this.queryParams(), fromEsport: 'true' } : this.queryParams(),
  );
  protected readonly startHour = computed(() => formatDateFigures(this.match().date, 'HH:mm'));
  protected readonly startDay = computed(() => formatDateFigures(this.match().date, 'dd.MM'));
  private readonly startTime = computed(() => Date.parse(this.match().date));

  constructor() {
    restWhileUndrawn();
    standStill();
  }

  /** The live values follow the first match that the row is given. */
  ngOnInit(): void {
    const match = this.match();
    const match$ = this.selectors.getMatchSocket(match);
    const options = { injector: this.injector };
    this.matchSocket = toSignal(match$, options);
    this.hasTvStream = toSignal(match$.pipe(this.selectors.hasTvStream()), options);
    this.matchStats = toSignal(this.selectors.getMatchStatsSocket(match), options);
    this.matchLink = toSignal(this.selectors.getMatchLink(match, undefined, this.parentViewType()), options);
  }

  isAfterStartDate(): boolean {
    return this.startTime() < operatorNow();
  }
}
