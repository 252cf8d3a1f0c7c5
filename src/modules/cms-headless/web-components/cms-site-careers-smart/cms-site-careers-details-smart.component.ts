/*
 * Passes the slug from the address on to a custom element that draws the job.
 */
import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { injectSlugName } from '../inject-slug-name';

/** One of the jobs that the operator offers. */
@Component({
  selector: 'cms-site-careers-details-smart',
  template: '<el-sb-cms-site-careers-details-smart [slugName]="slugName()" />',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsSiteCareersDetailsSmartComponent {
  /**
   * Set in a field, because inject works only while the component is created.
   */
  protected readonly slugName = injectSlugName();
}
