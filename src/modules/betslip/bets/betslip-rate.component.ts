import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { RateFormatTransformPipe } from '@modules/shared/pipes/rate-format-transform.pipe';
import { map, merge } from 'rxjs';
import { BetsService } from '../services/picks/bets.service';
import { UserService } from '../services/user.service';

/** The odds whose change the user has seen. Each tab of the betslip shows the same odds in a cell of its own. */
const seenRates = new WeakSet<Rate>();

/** The odds of a pick. A mark tells of their last change, for a moment or for as long as the betslip speaks of it. */
@Component({
  selector: 'betslip-rate',
  imports: [RateFormatTransformPipe],
  template: '{{ rate() | rateFormatTransform: rateType() }}',
  styleUrl: './betslip-rate.component.scss',
  host: {
    '[class.is-increased-betslip]': 'isMarkVisible() && mark().isIncreased',
    '[class.is-decreased-betslip]': 'isMarkVisible() && mark().isDecreased',
    '(animationend)': 'onMarkPlayed()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipRateComponent {
  private readonly bets = inject(BetsService);
  private readonly user = inject(UserService);
  private readonly errors = inject(ErrorsService);

  readonly selection = input.required<Selection>();

  protected readonly rateType = toSignal(inject(RateService).type, { requireSync: true });
  /** A free bet multiplies the odds of a single bet. */
  private readonly multiplier = toSignal(
    merge(this.bets.betsChanged, this.user.multiplierChanged).pipe(
      map(() => (this.bets.canShowSingleMultiplierBonus() ? this.user.multiplier : 1)),
    ),
    { requireSync: true },
  );
  private readonly areChangesTold = toSignal(this.errors.errorsChanged.pipe(map(() => this.isRatesChangedVisible())), {
    initialValue: this.isRatesChangedVisible(),
  });
  protected readonly rate = computed(() => {
    const { rate } = this.selection();
    return this.multiplier() === 1 ? rate : { ...rate, decimal: rate.decimal * this.multiplier() };
  });
  /** The odds that tell how they have moved last. */
  protected readonly mark = linkedSignal<Rate, Rate>({
    source: () => this.selection().rate,
    // News of the market without other odds leave a mark that is still to be seen.
    computation: (rate, former) =>
      rate.isIncreased || rate.isDecreased || !former || seenRates.has(former.value) ? rate : former.value,
  });
  private readonly isMarkSeen = linkedSignal(() => seenRates.has(this.mark()));
  protected readonly isMarkVisible = computed(() => !this.isMarkSeen() || this.areChangesTold());

  constructor() {
    inject(DestroyRef).onDestroy(() => seenRates.add(this.mark()));
  }

  protected onMarkPlayed(): void {
    seenRates.add(this.mark());
    this.isMarkSeen.set(true);
  }

  private isRatesChangedVisible(): boolean {
    return this.errors.getError(EError.RatesChanged).visible;
  }
}
