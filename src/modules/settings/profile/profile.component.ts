import { ChangeDetectionStrategy, Component } from '@angular/core';

/** What the operator knows of the user. */
@Component({
  selector: 'profile',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileComponent {}
