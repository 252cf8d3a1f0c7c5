import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectHasBreadcrumbBar } from '@store/router.selector';
import { BreadcrumbBarComponent } from './breadcrumb-bar.component';
import { BreadcrumbTypes } from './breadcrumb-types.enum';

/** The place of the bar with the way to the page. The bar itself loads with the first page that has one. */
@Component({
  selector: 'breadcrumb',
  imports: [BreadcrumbBarComponent],
  template: `
    @defer (when hasBar()) {
      <breadcrumb-bar [modalBreadcrumb]="modalBreadcrumb()" />
    } @loading {
      <div class="place"></div>
    }
  `,
  styles: `
    .place {
      height: calc(var(--kv-touch) + 1px);
      background: var(--kv-paper);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BreadcrumbComponent {
  readonly hideBackButton = input(false);
  readonly type = input(BreadcrumbTypes.DEFAULT);
  /** The path alone, as it stands in a dialog. */
  readonly modalBreadcrumb = input(false);

  protected readonly hasBar = inject(Store).selectSignal(selectHasBreadcrumbBar);
}
