import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { PasswordInputComponent } from '@modules/shared/forms/password-input.component';

/** Whoever knows the old password gives a new one, twice. */
@Component({
  selector: 'password-fields',
  imports: [PasswordInputComponent],
  templateUrl: './password-fields.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordFieldsComponent {
  readonly controls = input.required<ReturnType<typeof createPasswordControls>>();
  readonly newPasswordLabel = input.required<string>();
}

/** The server alone judges what stands in them. */
export function createPasswordControls() {
  const create = () => new FormControl('', { nonNullable: true });
  return { old_password: create(), new_password: create(), new_password_repeat: create() };
}
