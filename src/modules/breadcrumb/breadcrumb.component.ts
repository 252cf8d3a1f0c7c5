import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LateCode } from '@modules/core/loading/late-code';
import { RuntimeSettingsService } from '@modules/shared/runtime-settings/runtime-settings.service';
import { Store } from '@ngrx/store';
import { selectHasBreadcrumbBar } from '@store/router.selector';
import { BreadcrumbBarComponent } from './breadcrumb-bar.component';
import { BreadcrumbTypes } from './breadcrumb-types.enum';

const barCode = new LateCode(() => import('./breadcrumb-bar.component'));

/** The place of the bar with the way to the page. The bar itself loads with the first page that has one. */
@Component({
  selector: 'breadcrumb',
  imports: [BreadcrumbBarComponent],
  template: `
    <div [class.place]="hasPlace()">
      @defer (when barCode.load(hasBar())) {
        <breadcrumb-bar [modalBreadcrumb]="modalBreadcrumb()" />
      }
    </div>
  `,
  styles: `
    .place {
      min-height: calc(var(--kv-touch) + 1px);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BreadcrumbComponent {
  protected readonly barCode = barCode;

  readonly hideBackButton = input(false);
  readonly type = input(BreadcrumbTypes.DEFAULT);
  /** The path alone, as it stands in a dialog. */
  readonly modalBreadcrumb = input(false);

  protected readonly hasBar = inject(Store).selectSignal(selectHasBreadcrumbBar);
  private readonly isOfferEnabled = toSignal(inject(RuntimeSettingsService).isMatchOfferEnabled());
  /** Also while the bar is being drawn: without it the page would jump up and down. */
  protected readonly hasPlace = computed(() => this.hasBar() && this.isOfferEnabled() !== false);
}
