import { ChangeDetectionStrategy, Component, DoCheck, inject } from '@angular/core';
import { closeWhenPressedBeside } from './close-when-pressed-beside';
import { KeyboardType } from '../keyboard-type.enum';
import { TextKeyboardComponent } from './text-keyboard.component';
import { VirtualKeyboardService } from '../virtual-keyboard.service';

type TextField = HTMLInputElement | HTMLTextAreaElement;

const TEXT_FIELDS = 'textarea, input:is([type="text"], [type="password"], [type="search"], [type="tel"], :not([type]))';

/**
 * Nobody has a real keyboard at a shop's machine, so a press on any text field there brings this one, at the foot of the
 * screen. Fields that bear `nosyskeyboard` have theirs beside them.
 */
@Component({
  selector: 'machine-keyboard',
  imports: [TextKeyboardComponent],
  template: `
    @if (isOpen) {
      <text-keyboard />
    }
  `,
  host: { '(document:click)': 'open($event.target)' },
  // The service changes in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class MachineKeyboardComponent implements DoCheck {
  private readonly keyboard = inject(VirtualKeyboardService);
  private field?: TextField;

  constructor() {
    closeWhenPressedBeside(() => this.field);
  }

  protected get isOpen(): boolean {
    return !!this.field && this.keyboard.currentElement === this.field;
  }

  /** A dialog that closes takes its fields along. */
  ngDoCheck(): void {
    if (this.isOpen && !this.field?.isConnected) {
      this.keyboard.hideKeyboard();
    }
  }

  protected open(target: EventTarget | null): void {
    if (isTextField(target) && this.keyboard.currentElement !== target) {
      this.field = target;
      this.keyboard.openText(target, target.type === 'tel' ? KeyboardType.Numeric : KeyboardType.Alpha);
    }
  }
}

function isTextField(target: EventTarget | null): target is TextField {
  return target instanceof HTMLElement && target.matches(TEXT_FIELDS) && !(target as TextField).readOnly;
}
