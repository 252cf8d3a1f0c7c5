import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'mobile-app-access-restrictions',
  template: '<ng-content />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileAppAccessRestrictionsComponent {}
