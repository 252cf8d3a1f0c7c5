import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';

@Component({
  selector: 'mobile-app-access-restrictions',
  template: '<ng-content />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileAppAccessRestrictionsComponent {
  constructor() {
    // Its first use fetches the operator's remote values, which every start needs.
    inject(RemoteConfigService);
  }
}
