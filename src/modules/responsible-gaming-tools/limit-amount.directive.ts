import { Directive, DOCUMENT, ElementRef, inject } from '@angular/core';
import { changeLimit, readLimit, WrittenLimit } from './read-limit';

/** A field for the amount of a limit. It shows what will be saved while it is typed: "2.000" becomes "2000". */
@Directive({ selector: 'input[limitAmount]' })
export class LimitAmountDirective {
  constructor() {
    const document = inject(DOCUMENT);
    const field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    let limit: WrittenLimit | undefined;
    const read = () => {
      const caret = field.selectionEnd ?? field.value.length;
      limit = limit ? changeLimit(limit, field.value, caret) : readLimit(field.value);
      const { amount } = limit;
      if (amount !== field.value) {
        const newCaret = Math.max(0, amount.length - (field.value.length - caret));
        field.value = amount;
        field.setSelectionRange(newCaret, newCaret);
      }
    };
    field.addEventListener('focus', () => (limit ??= { amount: field.value }));
    field.addEventListener('blur', () => {
      // Who only looks into another window goes on writing.
      if (document.activeElement !== field) {
        limit = undefined;
      }
    });
    // Before the form reads the value.
    field.addEventListener('input', read, { capture: true });
  }
}
