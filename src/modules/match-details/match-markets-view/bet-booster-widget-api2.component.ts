import { ChangeDetectionStrategy, Component, computed, CUSTOM_ELEMENTS_SCHEMA, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { BetBoosterService } from '@modules/bet-booster-widget/bet-booster.service';
import { BoostedMatchDirective } from '@modules/bet-booster-widget/boosted-match.directive';
import { BetslipSelectionsApi2Service } from '@modules/betslip/services/picks/betslip-selections-api2.service';
import { MatchesDataProvider } from '@modules/matches-container/engine/matches-data-provider';
import { mapInSteps } from '@modules/shared/helpers/map-in-steps';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { combineLatest, map, merge, of, take, throttleTime } from 'rxjs';
import { toBetBoosterMarket } from './bet-booster-markets';

const BOOSTED_SPORTS = ['football', 'tennis', 'basketball', 'ice-hockey', 'baseball', 'table-tennis', 'volleyball'];
/** In milliseconds. The widget reads all markets anew each time. */
const MARKETS_INTERVAL = 1000;
/** Without a key the provider shows nothing to anybody. */
const KEYLESS_INTERVAL = 60_000;
/** So many a slow phone writes in one frame. */
const MARKETS_IN_A_STEP = 100;

/** A market as text, and what it was made of. */
interface WrittenMarket extends Pick<MarketApi2, 'id' | 'line'> {
  readonly text: string;
  readonly sources: Parameters<typeof toBetBoosterMarket>;
}

/** An outside provider's boosted odds for one match. What the user picks there goes into the betslip. */
@Component({
  selector: 'bet-booster-widget-api2',
  imports: [BoostedMatchDirective],
  template: `
    @if (isReady()) {
      <betbooster-widget
        [home]="match().homeEn || match().home.join()"
        [away]="match().awayEn || match().away.join()"
        [date]="match().date"
        [attr.originleague]="match().league.label"
        [attr.sport]="match().discipline.label"
        [attr.sportId]="match().discipline.id"
        [attr.matchId]="match().id"
        [attr.betmarkets]="marketsText()"
        (doSelectBet)="doSelectBet($event)"
      />
    }
  `,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetBoosterWidgetApi2Component {
  readonly match = input.required<MatchApi2>();
  readonly matchStats = input<MatchStatsApi2>();
  readonly markets = input<readonly MarketApi2[]>([]);
  readonly marketsDescById = input<ReadonlyMap<string, MarketWithNamesApi2>>(new Map());

  private readonly betslip = inject(BetslipSelectionsApi2Service);
  private readonly engine = inject(MatchesDataProvider);

  protected readonly isReady = computed(() => BOOSTED_SPORTS.includes(this.match().discipline.label));

  private readonly written = new WeakMap<MarketApi2, WrittenMarket>();
  /** With the odds of now, which the input doesn't follow. */
  private readonly betBoosterMarkets = toSignal(
    combineLatest([
      toObservable(this.markets),
      toObservable(this.marketsDescById),
      this.engine.getMarkets(),
      this.betslip.getActiveSelections(),
    ]).pipe(
      throttleTime(inject(BetBoosterService).apiKey ? MARKETS_INTERVAL : KEYLESS_INTERVAL, undefined, {
        leading: true,
        trailing: true,
      }),
      map(([markets, names, latestMarkets, active]) => {
        const latest = new Map(latestMarkets.map((market) => [market.id, market]));
        return markets.map(({ id }, index) => [latest.get(id) ?? markets[index]!, names.get(id), active] as const);
      }),
      mapInSteps(MARKETS_IN_A_STEP, (list) => list.map((sources) => this.write(...sources))),
    ),
    { initialValue: [] },
  );
  protected readonly marketsText = computed(() => {
    const markets = this.betBoosterMarkets();
    const last = markets.length - 1;
    // The whole may be a megabyte long: it is put together once.
    return last < 0
      ? '[]'
      : markets.map(({ text }, index) => (index ? '' : '[\n') + text + (index === last ? '\n]' : '')).join(',\n');
  });

  /** Most of several hundred markets are as they were a second ago. */
  private write(...sources: Parameters<typeof toBetBoosterMarket>): WrittenMarket {
    const [market] = sources;
    const former = this.written.get(market);
    if (former?.sources.every((source, index) => source === sources[index])) {
      return former;
    }
    const { id, line } = market;
    // As it stands in the list: without the list's own brackets.
    const text = JSON.stringify([toBetBoosterMarket(...sources)], null, 2).slice(2, -2);
    const written = { id, line, text, sources };
    this.written.set(market, written);
    return written;
  }

  /** Takes the ids of a market and of one of its selections. */
  protected doSelectBet(pick: Event): void {
    const [marketId, selectionId] = (pick as CustomEvent<readonly unknown[] | null>).detail ?? [];
    const shown = this.betBoosterMarkets().find(({ id }) => id === marketId);
    const listed = this.markets().find(({ id }) => id === marketId);
    if (!shown || !listed) {
      return;
    }
    merge(this.engine.getMarketUpdateWs(listed.id), of(listed))
      .pipe(take(1))
      .subscribe((market) => {
        const selection = market.selections.find(({ id }) => id === selectionId);
        // The widget learns of a line that has moved a moment later.
        if (selection && market.line === shown.line) {
          const [match, matchStats = null] = [this.match(), this.matchStats()];
          void this.betslip.toggleSelectionFromApi2({ selection, market, match, matchStats });
        }
      });
  }
}
