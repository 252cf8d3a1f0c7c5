import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'pwa-notification',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PwaNotificationComponent {}
