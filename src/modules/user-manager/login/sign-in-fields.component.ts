import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { FormFieldComponent } from '@modules/shared/forms/form-field.component';
import { PasswordInputComponent } from '@modules/shared/forms/password-input.component';
import { SilentFillDirective } from '@modules/shared/forms/silent-fill.directive';

/** User name and password. The browser completes no names here; password managers know the fields all the same. */
@Component({
  selector: 'sign-in-fields',
  imports: [FormFieldComponent, PasswordInputComponent, ReactiveFormsModule, SilentFillDirective],
  templateUrl: './sign-in-fields.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignInFieldsComponent {
  readonly login = input.required<FormControl<string>>();
  readonly password = input.required<FormControl<string>>();
}
