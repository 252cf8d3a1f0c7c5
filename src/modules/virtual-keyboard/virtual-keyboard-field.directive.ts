import { booleanAttribute, DestroyRef, Directive, DOCUMENT, ElementRef, inject, input, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent } from 'rxjs';
import { KeyboardType } from './keyboard-type.enum';
import { VirtualKeyboardService } from './virtual-keyboard.service';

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
    // Captured, so that the press that has brought the field isn't one beside it.
    fromEvent(document, 'click', { capture: true })
      .pipe(
        filter(({ target }) => this.isOpen() && target !== this.field && !isKey(target)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.keyboard.hideKeyboard());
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
    if (this.keyboard.currentElement) {
      this.keyboard.hideKeyboard();
    }
    this.keyboard.currentKeyboardType = this.keyboardType();
    this.keyboard.onFocus(this.field);
    this.wasOpen = true;
    this.field.focus({ preventScroll: true });
  }

  private isOpen(): boolean {
    return this.keyboard.currentElement === this.field;
  }
}

function isKey(target: EventTarget | null): boolean {
  return target instanceof Element && target.closest('text-keyboard') !== null;
}
