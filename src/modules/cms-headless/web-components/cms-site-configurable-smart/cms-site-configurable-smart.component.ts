/*
 * Passes the slug from the address on to a custom element and asks for the whole width while the
 * page is created.
 */
import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { injectWholeWidth } from '@modules/main-site-container/inject-whole-width';
import { injectSlugName } from '../inject-slug-name';

/** A landing page of the editors. */
@Component({
  selector: 'cms-site-configurable-smart',
  template: '<el-sb-cms-site-configurable-smart [slugName]="slugName()" />',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsSiteConfigurableSmartComponent {
  protected readonly slugName = injectSlugName();

  /**
   * Called here because the constructor is still an injection context.
   */
  constructor() {
    injectWholeWidth();
  }
}
