import { Directive, ElementRef, inject } from '@angular/core';
import { cutDecimals } from '@modules/shared/helpers/cut-decimals';

/** A field for the amount of a limit. Whoever means two thousand by "2.000" sees that it stays "2.00". */
@Directive({ selector: 'input[limitAmount]' })
export class LimitAmountDirective {
  constructor() {
    const field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    const cut = () => {
      const text = cutDecimals(field.value);
      if (text !== field.value) {
        field.value = text;
      }
    };
    // Before the form reads the value.
    field.addEventListener('input', cut, { capture: true });
  }
}
