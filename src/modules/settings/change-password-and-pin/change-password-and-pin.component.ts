import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PagePlaceholderComponent } from '@modules/shared/placeholder/page-placeholder.component';

/** A new password, or a new PIN for the quick sign-in. */
@Component({
  selector: 'change-password-and-pin',
  imports: [PagePlaceholderComponent],
  template: '<page-placeholder />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangePasswordAndPinComponent {}
