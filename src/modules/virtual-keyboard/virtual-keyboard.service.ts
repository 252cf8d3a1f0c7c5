import { Injectable } from '@angular/core';
import { KeyboardType } from './keyboard-type.enum';
import type { VirtualKeyboardInputComponent } from './virtual-keyboard-input.component';

/** Which stake field is being typed. Until the app has a keyboard of its own, the device's writes into it. */
@Injectable({ providedIn: 'root' })
export class VirtualKeyboardService {
  currentKeyboardType?: KeyboardType;
  currentElement?: VirtualKeyboardInputComponent;
  /** A field is being typed. */
  focused = false;

  isInputTotalStake(): boolean {
    return this.currentElement?.name() === 'totalStake';
  }

  hideKeyboard(): void {
    this.currentElement?.blur();
  }

  close(): void {
    this.hideKeyboard();
  }
}
