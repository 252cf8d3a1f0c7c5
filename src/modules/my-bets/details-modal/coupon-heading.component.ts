/*
 * Draws the logo and a close button at the top of a coupon and reports a click on that button
 * through an output. It neither knows the dialog around it nor closes it; the parent has to bind
 * the event.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** The top of a coupon: the brand and the way out. */
@Component({
  selector: 'coupon-heading',
  imports: [ZvkIconComponent],
  template: `
    <div class="sb-heading">
      <span class="sb-icon sb-icon-logo"></span>
      <button
        type="button"
        class="btn btn-close btn-close--basic"
        data-e2e="close_button"
        aria-label="Fechar"
        (click)="closed.emit()"
      >
        <zvk-icon name="close" />
      </button>
    </div>
  `,
  styles: `
    .sb-heading {
      padding-left: var(--kv-gutter);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CouponHeadingComponent {
  readonly closed = output();
}
