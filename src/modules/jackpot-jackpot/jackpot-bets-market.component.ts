/*
 * Lays out the possible results of one event in three columns and lets the user pick several of
 * them. The picks are a two-way model: a click replaces the array, the parent receives it, and the
 * buttons take their state from it. The position in that array is the line number, so order
 * matters.
 */
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { formatDate } from '@modules/shared/helpers/date';
import { JackpotMarket, JackpotSelection } from './jackpot';
import { sortIntoColumns } from './jackpot-rules';

/** One event of a pool. Its picks are numbered in the order in which they were made. */
@Component({
  selector: 'jackpot-bets-market',
  template: `
    @for (column of columns(); track column.title) {
      <div class="column">
        <h3>{{ column.title }}</h3>
        <p>{{ column.text }}</p>
        @for (selection of column.selections; track selection.id) {
          @let line = picks().indexOf(selection) + 1;
          <button
            type="button"
            class="odds"
            [attr.aria-pressed]="line > 0"
            [class]="line > 0 ? 'line-' + line : ''"
            [class.is-active]="line > 0"
            (click)="toggle(selection)"
          >
            {{ selection.name }}
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: var(--kv-s2);
      padding: var(--kv-s3) var(--kv-gutter);
      border-bottom: 1px solid var(--kv-line);
      background: var(--kv-paper);
    }
    .column {
      display: grid;
      align-content: start;
      gap: var(--kv-s1);
    }
    h3 {
      font: var(--kv-type-small);
      color: var(--kv-ink-2);
    }
    p {
      font: var(--kv-type-name);
    }
    .odds {
      width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JackpotBetsMarketComponent {
  readonly jackpotMarket = input.required<JackpotMarket>();
  readonly marketTypeName = input('');
  /**
   * Holds the very objects of the market's selections. They are found by identity, so a copy with
   * the same id would not count as picked.
   */
  readonly picks = model<readonly JackpotSelection[]>([]);

  protected readonly columns = computed(() => {
    const { match } = this.jackpotMarket();
    const { home, draw, away } = sortIntoColumns(this.jackpotMarket(), this.marketTypeName());
    // The titles are the keys by which the template tracks the columns. The space at the end of
    // the last one keeps it different from the first.
    return [
      { title: 'ganhos', text: match.participants.home, selections: home },
      { title: 'empate', text: formatDate(match.date, 'dd.MM.yyyy HH:mm'), selections: draw },
      { title: 'ganhos ', text: match.participants.away, selections: away },
    ];
  });

  protected toggle(selection: JackpotSelection): void {
    this.picks.update((picks) =>
      picks.includes(selection) ? picks.filter((pick) => pick !== selection) : [...picks, selection],
    );
  }
}
