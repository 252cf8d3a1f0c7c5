import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A new password, or a new PIN for the quick sign-in. */
@Component({
  selector: 'change-password-and-pin',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangePasswordAndPinComponent {}
