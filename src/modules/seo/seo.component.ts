import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'seo',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeoComponent {}
