import { Directive, ElementRef, inject } from '@angular/core';
import { readLimit } from './read-limit';

/** A field for the amount of a limit. It shows what will be saved while it is typed: "2.000" becomes "2000". */
@Directive({ selector: 'input[limitAmount]' })
export class LimitAmountDirective {
  constructor() {
    const field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    const read = () => {
      const text = readLimit(field.value);
      if (text !== field.value) {
        const behindCaret = field.value.length - (field.selectionEnd ?? field.value.length);
        field.value = text;
        const caret = Math.max(0, text.length - behindCaret);
        field.setSelectionRange(caret, caret);
      }
    };
    // Before the form reads the value.
    field.addEventListener('input', read, { capture: true });
  }
}
