import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'mobile-left-menu',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileLeftMenuComponent {}
