/* eslint-disable @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import { KeyboardType } from './keyboard-type.enum';
import type { VirtualKeyboardInputComponent } from './virtual-keyboard-input.component';

/** Which field the app's own keyboard writes into. Until there is one, the device's own writes into all of them. */
@Injectable({ providedIn: 'root' })
export class VirtualKeyboardService {
  currentKeyboardType?: KeyboardType;
  currentElement?: VirtualKeyboardInputComponent;
  /** A field is being typed. */
  focused = false;

  isInputTotalStake(): boolean {
    return false;
  }

  hideKeyboard(): void {}

  close(): void {
    this.hideKeyboard();
  }
}
