import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cms-main-slider-wrapper',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsMainSliderWrapperComponent {}
