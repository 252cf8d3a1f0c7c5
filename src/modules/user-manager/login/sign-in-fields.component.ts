import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** User name and password. The browser completes no names here; password managers know the fields all the same. */
@Component({
  selector: 'sign-in-fields',
  imports: [ReactiveFormsModule, ZvkIconComponent],
  templateUrl: './sign-in-fields.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignInFieldsComponent {
  readonly login = input.required<FormControl<string>>();
  readonly password = input.required<FormControl<string>>();
  protected readonly showPassword = signal(false);

  protected togglePasswordVisibility(): void {
    this.showPassword.update((isShown) => !isShown);
  }
}
