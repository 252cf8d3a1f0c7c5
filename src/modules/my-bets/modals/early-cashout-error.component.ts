import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Tells that an early cash-out failed, whenever `error` gets a new value. */
@Component({
  selector: 'early-cashout-error',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EarlyCashoutErrorComponent {
  /** The body of the failed answer, whatever came; an empty object where nothing did. */
  readonly error = input<unknown>();
}
