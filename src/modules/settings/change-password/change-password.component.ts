import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A new password. */
@Component({
  selector: 'change-password',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangePasswordComponent {}
