import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { injectSlugName } from '../inject-slug-name';

/** A landing page for the visitors who come from a search engine. */
@Component({
  selector: 'landings-seo-configurable-standard-view',
  template: '<el-sb-landings-seo-configurable-standard-view [slugName]="slugName()" />',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LandingsSeoConfigurableStandardViewComponent {
  protected readonly slugName = injectSlugName();
}
