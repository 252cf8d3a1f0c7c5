import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'mobile-top',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileTopComponent {}
