import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'notification',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationComponent {}
