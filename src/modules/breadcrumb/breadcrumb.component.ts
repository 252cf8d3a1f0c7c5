import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BreadcrumbTypes } from './breadcrumb-types.enum';

@Component({
  selector: 'breadcrumb',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BreadcrumbComponent {
  readonly hideBackButton = input(false);
  readonly type = input(BreadcrumbTypes.DEFAULT);
  /** The path alone, as it stands in a dialog. */
  readonly modalBreadcrumb = input(false);
}
