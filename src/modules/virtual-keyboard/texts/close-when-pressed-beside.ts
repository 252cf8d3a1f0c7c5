import { DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent } from 'rxjs';
import { VirtualKeyboardService } from '../virtual-keyboard.service';

/** For the constructor of what opens a text keyboard: a press beside the field and the keys takes the keyboard away. */
export function closeWhenPressedBeside(field: () => HTMLElement | undefined): void {
  const keyboard = inject(VirtualKeyboardService);
  // Captured, so that the press that has brought the field isn't one beside it.
  fromEvent(inject(DOCUMENT), 'click', { capture: true })
    .pipe(
      filter(({ target }) => {
        const typed: unknown = keyboard.currentElement;
        return !!typed && typed === field() && typed !== target && !isKey(target);
      }),
      takeUntilDestroyed(),
    )
    .subscribe(() => keyboard.hideKeyboard());
}

function isKey(target: EventTarget | null): boolean {
  return target instanceof Element && target.closest('text-keyboard') !== null;
}
