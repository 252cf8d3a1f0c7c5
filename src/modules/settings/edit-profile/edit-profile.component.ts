import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PagePlaceholderComponent } from '@modules/shared/placeholder/page-placeholder.component';

/** Changes what the user may change. */
@Component({
  selector: 'edit-profile',
  imports: [PagePlaceholderComponent],
  template: '<page-placeholder />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditProfileComponent {}
