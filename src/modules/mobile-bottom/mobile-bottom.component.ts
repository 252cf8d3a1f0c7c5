import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'mobile-bottom',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileBottomComponent {}
