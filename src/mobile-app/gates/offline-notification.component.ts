import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'offline-notification',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfflineNotificationComponent {}
