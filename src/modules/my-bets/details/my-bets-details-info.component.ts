/*
 * Shows the sums of a bet and its ticket number, with further figures behind a button. The sums
 * follow both the bet and the chosen rate format, the details the bet alone. As computed values
 * are lazy, the details aren't worked out before the user first opens them.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SummaryHelper } from '@modules/betslip-my-bets/placed-bet/summary-helper';
import { RateService } from '@modules/core/api/rate/rate.service';
import type { MyBet } from '@modules/shared/models/my-bet';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { detailsOf, sumsOf } from './bet-figures';
import { BetFiguresComponent } from './bet-figures.component';

/** The sums of a bet, and its details on request. */
@Component({
  selector: 'my-bets-details-info',
  imports: [BetFiguresComponent, ZvkIconComponent],
  template: `
    <bet-figures [figures]="sums()" />
    <div class="more">
      <p>número do bilhete: {{ myBet().id }}</p>
      <button
        type="button"
        [class.is-open]="!isCollapsed()"
        [attr.aria-expanded]="!isCollapsed()"
        (click)="toggleCollapse()"
      >
        mais informações <zvk-icon name="chevron-down" />
      </button>
    </div>
    @if (!isCollapsed()) {
      <bet-figures [figures]="details()" />
    }
  `,
  styleUrl: './my-bets-details-info.component.scss',
  host: { class: 'panel' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsInfoComponent {
  readonly myBet = input.required<MyBet>();

  private readonly summary = new SummaryHelper();
  /**
   * The rate type must be there on subscribing, or creating the component throws. In return the
   * signal has no undefined phase that sumsOf would have to handle.
   */
  private readonly rateType = toSignal(inject(RateService).type, { requireSync: true });
  /**
   * Kept apart from the bet, so a newer version of it leaves the details open or shut as they
   * were.
   */
  protected readonly isCollapsed = signal(true);
  protected readonly sums = computed(() => sumsOf(this.myBet(), this.summary.of(this.myBet()), this.rateType()));
  protected readonly details = computed(() => detailsOf(this.myBet()));

  protected toggleCollapse(): void {
    this.isCollapsed.update((isCollapsed) => !isCollapsed);
  }
}
