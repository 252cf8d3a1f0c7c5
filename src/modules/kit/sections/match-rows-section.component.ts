/*
 * Builds match rows from a table of invented examples. As the component is created, createRow
 * turns each example into a match, optional statistics and at most one market, and hands them to
 * the engine provided at this component. The template draws the rows from the returned objects. A
 * press of the button later sends the engine a market with new odds for the first example.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MarketsGlobalRequester } from '@modules/core/api-repository/markets-global-requester.service';
import { MatchRowComponent } from '@modules/matches-container/match-row/match-row.component';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { MatchJson, MatchStatisticsJson } from '@modules/shared/models/offer-json';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { marketJson, matchJson } from '@testing/offer-records';
import { provideStillEngine, StillEngine } from '@testing/still-engine';

const RESULT = new PrimaryColumn(21, ['1', 'X', '2'], 1, 'Resultado final', false, 1);
const WINNER = new PrimaryColumn(22, ['1', '2'], 1, 'Vencedor', false, 2);
const POINTS = new PrimaryColumn(23, ['', 'Mais', 'Menos'], 1, 'Total de pontos', true, 3);

const STREAMED = { streams: { enabled: true, countries: [], stream_provider: 'youtube' } };
const COMING = { is_live: false, is_pre: true };

interface Example {
  readonly column: PrimaryColumn;
  readonly odds: readonly number[];
  /**
   * Takes its type from the second parameter of matchJson, so whatever that helper accepts as
   * changes can be written into an example.
   */
  readonly match: Parameters<typeof matchJson>[1];
  readonly stats?: Partial<MatchStatisticsJson>;
  readonly sport?: string;
  readonly showLeague?: boolean;
}

/**
 * The order matters: the index becomes part of the match id, from m:kit-0 on, and changeOdds works
 * on the first entry, which therefore needs odds. An entry with an empty odds list gives a row
 * without a market.
 */
const EXAMPLES: readonly Example[] = [
  {
    column: RESULT,
    odds: [1.38, 4.6, 9.25],
    match: { home: ['Estrela do Cerrado'], away: ['Marinheiros'], ...STREAMED, integrations: { livescorepro_id: '1' } },
    stats: { current_minute: 67, total_score: { home: 2, away: 1 } },
  },
  {
    column: RESULT,
    odds: [101, 1001, 1.01],
    match: { home: ['União Atlética Pitanga do Norte'], away: ['Porto Areia'], state: { status: 'suspended' } },
    stats: { current_minute: 88, total_score: { home: 1, away: 3 } },
  },
  {
    column: WINNER,
    odds: [1.9, 1.86],
    match: { home: ['B. Tavares'], away: ['L. Moretti'] },
    stats: { event_type: 'period', current_period: 3, total_score: { home: 1, away: 1 } },
    sport: 'tennis',
  },
  {
    column: POINTS,
    odds: [1.85, 1.95],
    match: { home: ['Tucanos da Serra'], away: ['Baía Basquete'] },
    stats: {
      event_type: 'period',
      current_period: 4,
      remaining_time: '00:12:34',
      total_score: { home: 102, away: 98 },
    },
    sport: 'basketball',
  },
  { column: RESULT, odds: [2.8, 2.05, 3.9], match: { home: ['Ferro del Sur'], away: ['Río Manso'] } },
  {
    column: RESULT,
    odds: [1.92, 3.35, 4.1],
    match: { home: ['Real Buriti'], away: ['Náutico Araçá'], state: COMING, integrations: { bg_betbuilder: true } },
    showLeague: true,
  },
  { column: RESULT, odds: [], match: { home: ['Vila Nova do Tejo'], away: ['Marítimo da Barra'], state: COMING } },
];

/** Match rows as they stand in a list. The odds of the first one change at a press of the button above it. */
@Component({
  selector: 'match-rows-section',
  imports: [MatchRowComponent],
  template: `
    <button type="button" class="btn btn--quiet" (click)="changeOdds()">Mudar as odds</button>
    @for (row of rows; track row.match.id) {
      <match-row
        [match]="row.match"
        [primaryMarkets]="row.markets"
        [col1PrimaryColumnConfig]="row.column"
        [showLeague]="row.showLeague"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      margin: 0 calc(var(--kv-gutter) * -1);
    }
    .btn {
      margin: 0 var(--kv-gutter) var(--kv-s3);
    }
  `,
  providers: [provideStillEngine()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchRowsSectionComponent {
  private readonly engine = inject(StillEngine);
  private readonly names = inject(MarketsGlobalRequester);

  /**
   * Has to stand below engine and names, because createRow uses both while this field is being
   * set.
   */
  protected readonly rows = EXAMPLES.map((example, index) => this.createRow(example, `m:kit-${index}`));

  constructor() {
    // Runs after the field initialisers, so the engine already holds the matches and markets when
    // it receives the columns.
    this.engine.setColumns(RESULT, WINNER, POINTS);
  }

  protected changeOdds(): void {
    const [first] = EXAMPLES;
    // Scales each rate by a factor from 0.9 to just under 1.1 and rounds to two decimals, so 1.38
    // lands between 1.24 and 1.52. It starts from the example's own odds each time, so repeated
    // presses do not drift.
    const odds = first!.odds.map((rate) => Math.round(rate * (90 + Math.random() * 20)) / 100);
    // The market keeps its id, m:kit-0-market, and the array in the row stays as it was; the new
    // odds go out through the engine.
    this.engine.setMarket(this.createMarket(first!, this.rows[0]!.match.id, odds));
  }

  private createRow(example: Example, id: string) {
    const { column, match: changes, sport = 'football', stats, showLeague = false } = example;
    // The example's changes are spread last, so they win over the groups built from the sport.
    const match = MatchApi2.fromJson(matchJson(id, { sports_groups: groups(sport), ...changes }));
    this.engine.setMatch(match);
    // Examples without statistics skip this step, and the engine gets none for their match.
    if (stats) {
      this.engine.setStats(MatchStatsApi2.fromJson({ match_statistics_id: 1, match_id: id, ...stats }));
    }
    // An array of one or none, which serves both the engine and the row's list of markets.
    const markets = example.odds.length > 0 ? [this.createMarket(example, id)] : [];
    markets.forEach((market) => this.engine.setMarket(market));
    return { match, markets, column, showLeague };
  }

  /**
   * Without the third argument the example's own odds are used; changeOdds passes its altered ones
   * there.
   */
  private createMarket({ column, odds }: Example, matchId: string, changedOdds = odds): MarketApi2 {
    const json = marketJson(`${matchId}-market`, matchId, changedOdds, {
      primary_column: column.id,
      line: column.hasLine ? 182.5 : null,
    });
    // The same record is read twice: with its names for the names service, and as the plain market
    // that the caller hands to the engine.
    this.names.updateMarketsDesc([MarketWithNamesApi2.fromJson(json)]);
    return MarketApi2.fromJson(json);
  }
}

/**
 * Forms a chain through parent_id: the sport at the root, 20 below 1 and 300 below 20. Only the
 * root follows the argument.
 */
function groups(sport: string): MatchJson['sports_groups'] {
  return [
    { sports_group_id: 1, parent_id: null, name: sport, label: sport },
    { sports_group_id: 20, parent_id: 1, name: 'Portugal', label: 'portugal' },
    { sports_group_id: 300, parent_id: 20, name: 'Taça do Tejo' },
  ];
}
