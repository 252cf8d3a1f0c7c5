/*
 * Draws one pool as a row that links to the pool's id, relative to the current route. A clock
 * signal ticks once a minute, and the remaining time is computed again from it and from the pool's
 * closing date. Once that date has passed there is no remaining time, and its place in the row
 * stays empty.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { map, timer } from 'rxjs';
import { Jackpot } from './jackpot';
import { getRemainingTime } from './jackpot-rules';

/**
 * The template shows days and hours only, so a minute is fine enough.
 */
const TICK = 60_000;

/** One pool in the list: what it pays, and how long it is open. */
@Component({
  selector: 'jackpot-tile',
  imports: [DecimalPipe, RouterLink],
  template: `
    @let pool = jackpot();
    <a class="row" [routerLink]="pool.id">
      <dl class="facts">
        <div class="facts__entry">
          <dt>tempo restante</dt>
          <dd>
            @if (remaining(); as time) {
              {{ time.days }} dias {{ time.hours }} horas
            }
          </dd>
        </div>
        <div class="facts__entry">
          <dt>selecionar</dt>
          <dd>{{ pool.marketsCount }} resultados</dd>
        </div>
        <div class="facts__entry is-total">
          <dt>ganhos</dt>
          <dd>{{ pool.winnings | number: '1.2-2' }} {{ currency() }}</dd>
        </div>
      </dl>
    </a>
  `,
  styles: `
    .row {
      display: block;
      padding: var(--kv-s2) var(--kv-gutter);
      border-bottom: 1px solid var(--kv-line);
      background: var(--kv-paper);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JackpotTileComponent {
  readonly jackpot = input.required<Jackpot>();
  readonly currency = input('');

  /**
   * The timer's first value comes asynchronously, so the initial value gives the first rendering a
   * time to count from. `toSignal` ends the timer together with the component.
   */
  private readonly now = toSignal(timer(0, TICK).pipe(map(operatorNow)), { initialValue: operatorNow() });
  protected readonly remaining = computed(() => getRemainingTime(this.jackpot().dateFrom, this.now()));
}
