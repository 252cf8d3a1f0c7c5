/*
 * Binds a form control of the parent to the virtual keyboard's input and shows the currency behind
 * it. The field keeps no amount of its own: what is typed goes straight into that control, and
 * three events tell the parent when the input is entered, typed in and left.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { SelectionId } from '@modules/betslip/classes/betslip-bet';
import { StakeKind } from '@modules/virtual-keyboard/keyboard-target';
import { VirtualKeyboardInputComponent } from '@modules/virtual-keyboard/stakes/virtual-keyboard-input.component';

/** A stake of the betslip, or what it is to win, with the currency behind it. */
@Component({
  selector: 'stake-field',
  imports: [ReactiveFormsModule, VirtualKeyboardInputComponent],
  template: `
    <virtual-keyboard-input
      [kind]="kind()"
      [name]="name()"
      [title]="title()"
      [showCurrency]="false"
      [selectionId]="selectionId()"
      [systemIndex]="systemIndex()"
      [formControl]="control()"
      (focus)="opened.emit()"
      (keyup)="typed.emit()"
      (blur)="left.emit()"
    />
    <span>{{ currency() }}</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--kv-s2);
    }

    virtual-keyboard-input {
      flex: none;
    }

    span {
      min-width: 28px;
      font: var(--kv-type-small);
      color: var(--kv-ink-3);
    }
  `,
  // The title is no text for the user.
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StakeFieldComponent {
  /**
   * Owned by the parent, so its value and its disabled state apply here without further inputs.
   */
  readonly control = input.required<FormControl<string>>();
  readonly kind = input.required<StakeKind>();
  readonly name = input('');
  readonly title = input('');
  /**
   * Like systemIndex, it is undefined unless the parent sets it, and is passed on to the
   * keyboard's input unchanged.
   */
  readonly selectionId = input<SelectionId>();
  readonly systemIndex = input<number>();

  /**
   * The three outputs carry no value; the parent reads the amount from the control it passed in.
   */
  readonly opened = output();
  readonly typed = output();
  readonly left = output();

  /**
   * Only the reader is taken here. The template calls it when rendering, so the currency isn't
   * fixed at creation.
   */
  protected readonly currency = inject(BetslipSettingsService).currency;
}
