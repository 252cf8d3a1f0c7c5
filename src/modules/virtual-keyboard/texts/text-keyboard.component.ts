import { ChangeDetectionStrategy, ChangeDetectorRef, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { KeyboardType } from '../keyboard-type.enum';
import { VirtualKeyboardService } from '../virtual-keyboard.service';

const LETTERS = ['qwertyuiop', 'asdfghjklç', 'zxcvbnm'].map((row) => [...row]);
const DIGITS = ['1234567890', '@#$%&*-+()', '._/:;,!?'].map((row) => [...row]);
const SIGNS = ['[]{}<>^~`´', '|\\=€£¥§°º', '"\'“”¿¡'].map((row) => [...row]);
const PIN_PAD = ['123', '456', '789'].map((row) => [...row]);

/**
 * Letters, digits and signs for the text fields of machines and cashiers. It stands at the end of the dialog whose fields
 * bear `nosyskeyboard`, so it never covers them.
 */
@Component({
  selector: 'text-keyboard',
  imports: [ZvkIconComponent],
  templateUrl: './text-keyboard.component.html',
  styleUrl: './text-keyboard.component.scss',
  // The service changes in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class TextKeyboardComponent {
  protected readonly keyboard = inject(VirtualKeyboardService);
  protected readonly KeyboardType = KeyboardType;
  private readonly showsSigns = signal(false);

  constructor() {
    const view = inject(ChangeDetectorRef);
    this.keyboard.onKeyboardHidden$.pipe(takeUntilDestroyed()).subscribe(() => {
      this.showsSigns.set(false);
      view.markForCheck();
    });
  }

  protected get isOpen(): boolean {
    return this.keyboard.isText;
  }

  protected get isPinPad(): boolean {
    return this.keyboard.currentKeyboardType === KeyboardType.Pinpad;
  }

  protected get rows(): readonly (readonly string[])[] {
    if (this.isPinPad) {
      return PIN_PAD;
    }
    if (this.keyboard.currentKeyboardType === KeyboardType.Alpha) {
      return LETTERS;
    }
    return this.showsSigns() ? SIGNS : DIGITS;
  }

  /** What the key beside the last row leads to: upper case, or the other page of signs. */
  protected get sideKey(): string {
    return this.showsSigns() ? '123' : '{ }';
  }

  protected turnPage(): void {
    this.showsSigns.update((shows) => !shows);
  }

  protected switchType(): void {
    const isAlpha = this.keyboard.currentKeyboardType === KeyboardType.Alpha;
    this.keyboard.currentKeyboardType = isAlpha ? KeyboardType.Numeric : KeyboardType.Alpha;
    this.keyboard.switched = true;
    this.showsSigns.set(false);
  }
}
