import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { ZvkIconComponent } from '../zvk-icon/zvk-icon.component';
import { SilentFillDirective } from './silent-fill.directive';

/** A field for a password, with the eye that shows what was typed. */
@Component({
  selector: 'password-input',
  imports: [ReactiveFormsModule, SilentFillDirective, ZvkIconComponent],
  templateUrl: './password-input.component.html',
  host: { class: 'input-group', style: 'display: block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordInputComponent {
  readonly control = input.required<FormControl<string>>();
  /** The id of the field itself, for its label. */
  readonly fieldId = input.required<string>();
  readonly placeholder = input('');
  readonly autocomplete = input<'current-password' | 'new-password'>('current-password');
  /** For a field without a label. */
  readonly name = input<string>();
  readonly marker = input<string>();
  protected readonly showPassword = signal(false);

  protected togglePasswordPreview(): void {
    this.showPassword.update((isShown) => !isShown);
  }
}
