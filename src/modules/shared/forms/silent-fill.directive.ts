import { Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NgControl } from '@angular/forms';
import { filter, fromEvent, merge } from 'rxjs';

/**
 * A field that password managers fill. Some do it without an event, so the form reads it once more when it is sent, or
 * when something else in it is typed.
 */
@Directive({ selector: 'input:not([type=checkbox])[formControl], input:not([type=checkbox])[formControlName]' })
export class SilentFillDirective {
  constructor() {
    const field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    const control = inject(NgControl);
    // On their way down: the form hears of a value before it hears that it is sent.
    merge(...['input', 'submit'].map((name) => fromEvent(document, name, { capture: true })))
      .pipe(
        // Not what another of these fields tells.
        filter(({ isTrusted, target }) => isTrusted && target !== field && !!field.form?.contains(target as Node)),
        filter(() => field.value !== String(control.value ?? '')),
        takeUntilDestroyed(),
      )
      .subscribe(() => field.dispatchEvent(new Event('input', { bubbles: true })));
  }
}
