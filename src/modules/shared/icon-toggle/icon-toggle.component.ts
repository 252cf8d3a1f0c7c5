/*
 * Draws a button with one icon, shows it as pressed or not, and reports clicks to the parent. It
 * holds no state of its own.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ZvkIconComponent } from '../zvk-icon/zvk-icon.component';

/** An icon that turns something on and off. */
@Component({
  selector: 'icon-toggle',
  imports: [ZvkIconComponent],
  template: `
    <button
      type="button"
      class="btn-icon icon-state-toggle"
      [attr.aria-label]="label()"
      [attr.aria-pressed]="isActive()"
      [class.is-active]="isActive()"
      [disabled]="disabled()"
      (click)="toggle.emit()"
    >
      <zvk-icon [name]="icon()" />
    </button>
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconToggleComponent {
  readonly icon = input.required<string>();
  readonly label = input.required<string>();
  /**
   * A click doesn't change this: the parent has to pass the new value back after `toggle`.
   */
  readonly isActive = input(false);
  readonly disabled = input(false);

  readonly toggle = output();
}
