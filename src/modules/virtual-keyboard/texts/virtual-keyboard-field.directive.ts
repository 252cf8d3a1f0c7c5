import { booleanAttribute, DestroyRef, Directive, DOCUMENT, ElementRef, inject, input, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { closeWhenPressedBeside } from './close-when-pressed-beside';
import { KeyboardType } from '../keyboard-type.enum';
import { VirtualKeyboardService } from '../virtual-keyboard.service';

/**
 * A text field that the app's own keyboard types into: a press opens it, a press beside both closes it. The device shows
 * none, but what a hand scanner or a real keyboard types arrives as ever, also after the keyboard has gone.
 */
@Directive({
  selector: 'input[nosyskeyboard]',
  host: { '[attr.inputmode]': "nosyskeyboard() ? 'none' : null", '(click)': 'open()' },
})
export class VirtualKeyboardFieldDirective implements OnInit {
  /** Bound to false, the field keeps the device's keyboard. */
  readonly nosyskeyboard = input(true, { transform: (value: unknown) => value !== false });
  readonly keyboardType = input(KeyboardType.Alpha);
  /** The keyboard comes with the field. */
  readonly opensAtOnce = input(false, { transform: booleanAttribute });

  private readonly keyboard = inject(VirtualKeyboardService);
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private wasOpen = false;

  constructor() {
    const document = inject(DOCUMENT);
    closeWhenPressedBeside(() => this.field);
    this.keyboard.onKeyboardHidden$.pipe(takeUntilDestroyed()).subscribe(() => {
      if (this.wasOpen && document.activeElement === document.body) {
        this.field.focus({ preventScroll: true });
      }
      this.wasOpen = false;
    });
    inject(DestroyRef).onDestroy(() => {
      if (this.isOpen()) {
        this.keyboard.hideKeyboard();
      }
    });
  }

  ngOnInit(): void {
    if (this.opensAtOnce()) {
      this.open();
    }
  }

  protected open(): void {
    if (!this.nosyskeyboard() || this.isOpen()) {
      return;
    }
    this.keyboard.openText(this.field, this.keyboardType());
    this.wasOpen = true;
  }

  private isOpen(): boolean {
    return this.keyboard.currentElement === this.field;
  }
}
