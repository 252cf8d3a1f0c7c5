import { Directive, DOCUMENT, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { EMPTY, filter, fromEvent, merge } from 'rxjs';

/**
 * The field for codes. A hand scanner types wherever the focus is and ends with Enter, which presses the button that has it.
 * So each press in the dialog gives the focus to the field, and so does the first character that is typed beside it.
 */
@Directive({
  selector: 'input[scannerField]',
  host: {
    type: 'text',
    autocapitalize: 'characters',
    autocomplete: 'off',
    autocorrect: 'off',
    spellcheck: 'false',
    cdkFocusInitial: '',
  },
})
export class ScannerFieldDirective {
  constructor() {
    const document = inject(DOCUMENT);
    const field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    // A phone's keyboard would cover half of the dialog. Captured: a question that the press opens gives the focus back here.
    const presses$ = MobileGuardService.isMobile() ? EMPTY : fromEvent(document, 'click', { capture: true });
    const characters$ = fromEvent<KeyboardEvent>(document, 'keydown').pipe(
      filter(({ key }) => key.length === 1 && key !== ' '),
    );
    merge(presses$, characters$)
      .pipe(
        filter(({ target }) => target instanceof Node && !!field.closest('[role=dialog]')?.contains(target)),
        takeUntilDestroyed(),
      )
      .subscribe(() => field.focus({ preventScroll: true }));
  }
}
