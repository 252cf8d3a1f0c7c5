import { DestroyRef, inject } from '@angular/core';
import { KeyboardService } from '@modules/shared/phone-bridge/keyboard.service';

/** For the constructor of a page with a form: in the phone app its beginning is back in sight once the keyboard hides. */
export function scrollToTopWithoutKeyboard(): void {
  const keyboard = inject(KeyboardService);
  keyboard.automaticScrollToTopOnHiding = true;
  inject(DestroyRef).onDestroy(() => (keyboard.automaticScrollToTopOnHiding = false));
}
