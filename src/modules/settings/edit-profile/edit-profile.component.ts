import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Changes what the user may change. */
@Component({
  selector: 'edit-profile',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditProfileComponent {}
