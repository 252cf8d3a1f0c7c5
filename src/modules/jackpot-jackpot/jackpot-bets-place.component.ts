/*
 * Loads the pool named in the route and gathers the picks for its events. Prize, lines and the
 * permission to place a bet are all derived from the pool or the picks. A clock ticks beside them
 * for the remaining time. The picks start empty for each loaded pool and are emptied again when
 * the service reports a placed bet.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, resource } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { map, timer } from 'rxjs';
import { Jackpot, JackpotSelection, JackpotStatus } from './jackpot';
import { JackpotBetsMarketComponent } from './jackpot-bets-market.component';
import { countLines, getRemainingTime } from './jackpot-rules';
import { JackpotService } from './jackpot.service';

/**
 * In milliseconds, so the remaining time is worked out once a second.
 */
const TICK = 1000;

/** One pool: its events, and the stakes that can be placed once each event has a pick. */
@Component({
  selector: 'jackpot-bets-place',
  imports: [DecimalPipe, JackpotBetsMarketComponent],
  templateUrl: './jackpot-bets-place.component.html',
  styles: `
    .stakes {
      display: grid;
      gap: var(--kv-s2);
    }
    small {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JackpotBetsPlaceComponent {
  protected readonly service = inject(JackpotService);
  private readonly id = toSignal(inject(ActivatedRoute).params.pipe(map((params): string => params['id'])));
  /**
   * The timer's first value comes asynchronously even with a delay of 0, so the initial value
   * gives the first rendering a time.
   */
  private readonly now = toSignal(timer(0, TICK).pipe(map(operatorNow)), { initialValue: operatorNow() });

  protected readonly JackpotStatus = JackpotStatus;
  protected readonly currency = resource({ loader: () => this.service.getCurrency() });
  /**
   * Runs again when the id in the route changes; with an undefined id the loader doesn't run.
   */
  protected readonly jackpot = resource({
    params: () => this.id(),
    loader: ({ params: id }) => this.service.getJackpotById(id),
  });
  /**
   * Stakes that win 10,000 and 50,000 give 50,000. The leading 0 is the result without stakes,
   * where Math.max alone would give -Infinity.
   */
  protected readonly maximumPrize = computed(() =>
    Math.max(0, ...(this.jackpot.value()?.stakes ?? []).map(({ winnings }) => winnings)),
  );
  protected readonly remaining = computed(() => getRemainingTime(this.jackpot.value()?.dateFrom ?? '', this.now()));
  /** For each event, in the order of the events. */
  protected readonly picks = linkedSignal(() => withoutPicks(this.jackpot.value()));
  protected readonly lines = computed(() => countLines(this.picks()));
  /**
   * One event without a pick is enough to make this false: picks of lengths 2, 0 and 1 don't allow
   * a bet.
   */
  protected readonly enablePlaceBet = computed(() => this.picks().every(({ length }) => length > 0));

  constructor() {
    this.service.betPlacedSubject
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.picks.set(withoutPicks(this.jackpot.value())));
  }

  protected setPicks(event: number, picks: readonly JackpotSelection[]): void {
    // with() returns a changed copy, which the signal notices. The index must belong to an
    // existing event, or it throws a RangeError.
    this.picks.update((all) => all.with(event, picks));
  }
}

function withoutPicks(jackpot?: Jackpot): (readonly JackpotSelection[])[] {
  // Three events give three empty arrays, so index and event match from the start. Without a pool
  // the result is an empty list.
  return (jackpot?.markets ?? []).map(() => []);
}
