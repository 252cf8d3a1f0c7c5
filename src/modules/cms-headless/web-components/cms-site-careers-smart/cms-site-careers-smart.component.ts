import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';

/** The jobs that the operator offers. */
@Component({
  selector: 'cms-site-careers-smart',
  template: '<el-sb-cms-site-careers-smart />',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsSiteCareersSmartComponent {}
