/*
 * Passes the slug from the address on to a custom element, which draws the page; the component
 * itself loads nothing and keeps no other state.
 */
import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { injectSlugName } from '../inject-slug-name';

/** A landing page for the visitors whom a partner sends. */
@Component({
  selector: 'landings-affiliate-configurable-standard-view',
  template: '<el-sb-landings-affiliate-configurable-standard-view [slugName]="slugName()" />',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LandingsAffiliateConfigurableStandardViewComponent {
  protected readonly slugName = injectSlugName();
}
