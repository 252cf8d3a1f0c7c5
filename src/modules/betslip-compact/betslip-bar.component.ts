/*
 * Draws a button with the number of picks and, once known, their odds; a click toggles the
 * betslip. The odds are shown in the user's chosen format, and their length in that format decides
 * how far the text shrinks. The size classes add up: the longest odds carry all three.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { RateApi2 } from '@modules/shared/models/rate-api2';
import { RateFormat } from '@modules/shared/models/rate-format';
import { RateFormatTransformPipe } from '@modules/shared/pipes/rate-format-transform.pipe';

export interface ClosedBetslip {
  readonly count: number;
  /** Nothing until the odds of all are known. */
  readonly rate?: Pick<RateApi2, RateFormat>;
}

/** The way into the closed betslip: how many picks there are, and their odds. */
@Component({
  selector: 'betslip-bar',
  imports: [RateFormatTransformPipe],
  template: `
    <button
      type="button"
      class="betslip-bar"
      aria-label="Bilhete de aposta"
      [class.is-small]="length() > 6"
      [class.is-extra-small]="length() > 8"
      [class.is-limited]="length() > 10"
      (click)="panel.toggle()"
    >
      <span class="betslip-bar__counter">{{ picks().count }}</span>
      @if (picks().rate; as rate) {
        <span class="betslip-bar__odds">{{ rate | rateFormatTransform: rateType() }}</span>
      }
    </button>
  `,
  styleUrl: './betslip-bar.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipBarComponent {
  readonly picks = input.required<ClosedBetslip>();

  protected readonly panel = inject(ToggleService);
  /**
   * `requireSync` makes this throw unless the format is there on subscribing, so the template
   * never meets an undefined one.
   */
  protected readonly rateType = toSignal(inject(RateService).type, { requireSync: true });
  /** Of the odds, in characters. */
  protected readonly length = computed(() => {
    // Decimal odds of 1234.5 read `1234.50`, 7 characters, so only `is-small` applies. Any other
    // format is measured by the fractional text. Without odds the defaults give 4 characters or
    // none, and no class.
    const { decimal = 0, fractional = '' } = this.picks().rate ?? {};
    return (this.rateType() === 'decimal' ? decimal.toFixed(2) : fractional).length;
  });
}
