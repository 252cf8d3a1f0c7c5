import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cms-footer-wrapper',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsFooterWrapperComponent {}
