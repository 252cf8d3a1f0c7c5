import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'mobile-top-navbar-sports-api2',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileTopNavbarSportsApi2Component {}
