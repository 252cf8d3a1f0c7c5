import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'user-activity-control',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserActivityControlComponent {}
