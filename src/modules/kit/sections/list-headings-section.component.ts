/*
 * Shows the headings of match lists with invented records. The constructor fills the engine,
 * provided at this component, with three columns and with markets for two matches. A choice in a
 * market chooser comes back to choose, which files the column under the match's id, and the
 * markers beside that chooser receive it from there.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { DisciplinesTabsComponent } from '@modules/matches-container/widgets/disciplines-tabs/disciplines-tabs.component';
import { LeagueToggleComponent } from '@modules/matches-container/widgets/league-toggle/league-toggle.component';
import { MarketChooserComponent } from '@modules/matches-container/widgets/market-chooser/market-chooser.component';
import { PrimaryColumnMarkersComponent } from '@modules/matches-container/widgets/primary-column-markers/primary-column-markers.component';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { marketJson, matchJson } from '@testing/offer-records';
import { provideStillEngine, StillEngine } from '@testing/still-engine';
import { KitExampleComponent } from '../kit-example.component';

/**
 * The ids tie three steps together: createMarket writes one into each market, the chooser reports
 * one, and choose looks the column up by it.
 */
const COLUMNS = [
  new PrimaryColumn(21, ['1', 'X', '2'], 1, 'Resultado final', false, 1),
  new PrimaryColumn(22, ['', 'Mais', 'Menos'], 1, 'Total de gols', true, 2),
  new PrimaryColumn(23, ['Sim', '', 'Não'], 1, 'Ambas marcam', false, 3),
];

const SPORTS = ['Futebol', 'Tênis', 'Basquete', 'Vôlei', 'Tênis de mesa', 'Hóquei no gelo', 'Beisebol'];
/**
 * Pairs with the sport names by position, so a new sport needs an entry at the same place in both
 * lists: 'Basquete' at index 2 takes 'basketball'.
 */
const LABELS = ['football', 'tennis', 'basketball', 'volleyball', 'table-tennis', 'ice-hockey', 'baseball'];

/** What stands above the rows of a list: sports, markets and leagues. */
@Component({
  selector: 'list-headings-section',
  imports: [
    DisciplinesTabsComponent,
    KitExampleComponent,
    LeagueToggleComponent,
    MarketChooserComponent,
    PrimaryColumnMarkersComponent,
  ],
  template: `
    <kit-example class="is-wide" name="esportes">
      <disciplines-tabs [disciplines]="sports" [(activeDiscipline)]="activeSport" />
    </kit-example>
    @for (match of matches; track match.id) {
      <kit-example class="is-wide" [name]="$first ? 'vários mercados' : 'um mercado'">
        <div class="market-bar">
          <market-chooser [matches]="[match]" (primaryColumn)="choose(match.id, $event)" />
          <primary-column-markers [primaryColumnConfig]="columns()[match.id]" />
        </div>
      </kit-example>
    }
    <kit-example class="is-wide" name="esporte">
      <league-toggle level="discipline" icon="football" name="futebol" />
    </kit-example>
    <kit-example class="is-wide" name="liga com região">
      <league-toggle region="brazil" regionName="Brasil" name="Liga do Planalto" />
    </kit-example>
    <kit-example class="is-wide" name="recolhida">
      <league-toggle icon="football" name="Copa Internacional dos Campeões Regionais Sub-20" [collapsed]="true" />
    </kit-example>
  `,
  providers: [provideStillEngine()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListHeadingsSectionComponent {
  /**
   * The index serves as an id and also picks the label; the exclamation mark only quiets the type
   * check and would not supply a label that is lacking.
   */
  protected readonly sports = SPORTS.map((name, id) => new SportsGroupApi2(id, name, null, id, LABELS[id]!));
  protected readonly activeSport = signal<SportsGroupApi2 | null | undefined>(this.sports[0]);

  protected readonly matches = ['m:several', 'm:one'].map((id) => MatchApi2.fromJson(matchJson(id)));
  /**
   * Starts empty, so the markers get undefined for a match until a column has been chosen for it.
   */
  protected readonly columns = signal<Readonly<Record<string, PrimaryColumn | undefined>>>({});

  constructor() {
    const engine = inject(StillEngine);
    const [several, one] = this.matches;
    engine.setColumns(...COLUMNS);
    // The first match gets a market for each column, with ids m:several-21 to m:several-23, while
    // the second gets one for column 21 alone.
    COLUMNS.forEach(({ id }) => engine.setMarket(createMarket(several!, id)));
    engine.setMarket(createMarket(one!, 21));
  }

  protected choose(matchId: string, columnId: number): void {
    // A new object is needed for the signal to notice the change, and the spread keeps the other
    // match's choice. An id that is not among the columns stores undefined.
    this.columns.update((columns) => ({ ...columns, [matchId]: COLUMNS.find(({ id }) => id === columnId) }));
  }
}

function createMarket({ id }: MatchApi2, columnId: number): MarketApi2 {
  return MarketApi2.fromJson(marketJson(`${id}-${columnId}`, id, [1.5, 2.5], { primary_column: columnId }));
}
