import { Directive, ElementRef, inject } from '@angular/core';
import { readLimit } from './read-limit';

/** A field for the amount of a limit. It shows what will be saved while it is typed: "2.000" becomes "2000". */
@Directive({ selector: 'input[limitAmount]' })
export class LimitAmountDirective {
  constructor() {
    const field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    // Not where it stood there before, or was typed as a comma: one digit too many would make thousands of it.
    let isPointTyped = false;
    const read = (event: Event) => {
      const key = event instanceof InputEvent && event.data?.length === 1 ? event.data : '';
      if (/[.,]/.test(key)) {
        isPointTyped = key === '.';
      }
      const text = readLimit(field.value, !key || isPointTyped);
      if (text !== field.value) {
        const behindCaret = field.value.length - (field.selectionEnd ?? field.value.length);
        field.value = text;
        const caret = Math.max(0, text.length - behindCaret);
        field.setSelectionRange(caret, caret);
      }
    };
    field.addEventListener('focus', () => (isPointTyped = false));
    // Before the form reads the value.
    field.addEventListener('input', read, { capture: true });
  }
}
