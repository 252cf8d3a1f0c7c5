import { CUSTOM_ELEMENTS_SCHEMA, ChangeDetectionStrategy, Component } from '@angular/core';

/**
 * The places of the two dialogs that the web-components bundle draws. They stand apart from the frame, where the
 * schema for unknown elements would hide every forgotten import.
 */
@Component({
  selector: 'bundle-elements',
  template: `
    <el-sb-modal-primary-column-select></el-sb-modal-primary-column-select>
    <el-sb-modal-outlet></el-sb-modal-outlet>
  `,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BundleElementsComponent {}
