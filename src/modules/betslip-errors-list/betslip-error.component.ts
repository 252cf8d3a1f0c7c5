import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { EError } from './betslip-error.enum';
import { ErrorsService } from './errors.service';

/** One line that stands while its notice does; without one, for as long as it is there. */
@Component({
  selector: 'betslip-error',
  template: `
    @if (visible) {
      <p class="betslip-error betslip-error-outside"><ng-content /></p>
    }
  `,
  styles: `
    .betslip-error {
      padding: var(--kv-s2) var(--kv-gutter);
      border-bottom: 1px solid var(--kv-line);
      background: var(--kv-note-wash);
      font: var(--kv-type-small);
      color: var(--kv-note);
    }
  `,
  // The notices change in place.
  changeDetection: ChangeDetectionStrategy.Default,
  host: { role: 'status' },
})
export class BetslipErrorComponent {
  private readonly errors = inject(ErrorsService);

  readonly index = input<EError>();

  get visible(): boolean {
    const index = this.index();
    return index === undefined || this.errors.isLineShown(index);
  }
}
