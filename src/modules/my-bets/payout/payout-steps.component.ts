/*
 * Shows one of two steps, chosen by `isBooked` alone: first the amount with a button that emits
 * `confirmed`, then the booked amount with a button that emits `closed`. It holds no state and
 * sends nothing itself, so the parent has to do the booking and set `isBooked` before the second
 * step appears.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** Asks a cashier whether the money is ready, and after the booking says how much to hand over. */
@Component({
  selector: 'payout-steps',
  template: `
    @if (isBooked()) {
      <p>
        {{ bookedText() }} <b>{{ bookedAmount() }} {{ currency() }}</b>
      </p>
      <div class="sb-modal__action">
        <button type="button" class="btn btn--big btn--main" (click)="closed.emit()">{{ closeText() }}</button>
      </div>
    } @else {
      <p>
        Para o pagamento <b>{{ amount() }} {{ currency() }}</b> (Prepare o dinheiro, mas não pague ainda)
      </p>
      <div class="sb-modal__action">
        <button type="button" class="btn btn--big btn--main" [disabled]="isSending()" (click)="confirmed.emit()">
          pagamento
        </button>
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    b {
      display: block;
      margin: var(--kv-s2) 0;
      font: var(--kv-type-score);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PayoutStepsComponent {
  readonly amount = input.required<string>();
  /**
   * Has to be bound from the start like every required input, though the template reads it only
   * once `isBooked` is true.
   */
  readonly bookedAmount = input.required<string>();
  readonly currency = input.required<string | null | undefined>();
  readonly bookedText = input.required<string>();
  readonly closeText = input.required<string>();
  /**
   * Disables the first step's button, so that a second press can't emit `confirmed` again while
   * the parent is still sending.
   */
  readonly isSending = input.required<boolean>();
  readonly isBooked = input.required<boolean>();

  readonly confirmed = output();
  readonly closed = output();
}
