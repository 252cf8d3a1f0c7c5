import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { keyOfRow } from '@modules/match-details/match-markets-view/keep-same-groups';
import { MatchMarketsRowComponent } from '@modules/match-details/match-markets-view/match-markets-row.component';
import { MatchMarketsViewController } from '@modules/match-details/match-markets-view/match-markets-view-controller';
import { MatchMarketsViewDataSelectors } from '@modules/match-details/match-markets-view/match-markets-view-data-selectors';
import { MatchMarketsViewSettings } from '@modules/match-details/match-markets-view/match-markets-view-settings';
import { MatchMarketsViewUiHandler } from '@modules/match-details/match-markets-view/match-markets-view-ui-handler';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';

const ROWS_IN_A_STEP = 15;

/** All markets of one match in a single list, beside its stream. */
@Component({
  selector: 'watch-and-bet-market-view',
  imports: [MatchMarketsRowComponent],
  template: `
    @if (!showMarkets()) {
      <!-- The lines that the user has chosen stay. -->
    } @else if (matchSocket()?.state?.isClosed) {
      <p class="notice">Desculpa, a oferta está indisponível no momento</p>
    } @else if (matchSocket() && isLoaded()) {
      @for (row of drawnRows(); track keyOfRow(row)) {
        <match-markets-row [match]="match()" [matchSocket]="matchSocket()" [settings]="settings" [marketsGroup]="row" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .notice {
      padding: var(--kv-s6) var(--kv-gutter);
      text-align: center;
      color: var(--kv-ink-2);
    }
  `,
  providers: [MatchMarketsViewController, MatchMarketsViewDataSelectors, MatchMarketsViewUiHandler],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WatchAndBetMarketViewComponent {
  readonly showMarkets = input(true);
  readonly match = input.required<MatchApi2>();
  /** The latest record of the match. */
  readonly matchSocket = input<MatchApi2>();
  readonly markets = input.required<readonly MarketApi2[]>();

  private readonly selectors = inject(MatchMarketsViewDataSelectors);
  protected readonly settings = new MatchMarketsViewSettings();
  protected readonly keyOfRow = keyOfRow;

  protected readonly isLoaded = toSignal(inject(MatchesDataSelectors).isMarketsLoaded());
  private readonly rowsOfGroups = toSignal(
    this.selectors
      .getMarketsGroupedByMarketGroup()
      .pipe(
        this.selectors.sortMarketsGroupByPositionOrAlphabetically(),
        this.selectors.sortMarketsByPositionOrAlphabeticallyOrLineAsc(),
        this.selectors.getMarketsGroupedByMarketGroupAndByLabel(),
      ),
    { initialValue: [] },
  );
  private readonly rows = computed(() => this.rowsOfGroups().flat());
  private readonly drawnSteps = drawInSteps(computed(() => Math.ceil(this.rows().length / ROWS_IN_A_STEP)));
  protected readonly drawnRows = computed(() => this.rows().slice(0, this.drawnSteps() * ROWS_IN_A_STEP));

  constructor() {
    effect(() => this.selectors.setMarkets(this.markets()));
  }
}
