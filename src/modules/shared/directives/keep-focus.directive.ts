import { Directive, ElementRef, inject } from '@angular/core';

/** The keyboard goes round inside this element. Dialogs with frames in them need `DialogFocus`. */
@Directive({
  selector: '[keepFocus]',
  host: { '(keydown.tab)': 'goOn($event, 1)', '(keydown.shift.tab)': 'goOn($event, -1)' },
})
export class KeepFocusDirective {
  private readonly box = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected goOn(event: Event, step: 1 | -1): void {
    focusNext(event, tabStops(this.box), step);
  }
}

/** What the keyboard can reach inside the box. */
export function tabStops(box: Element | null): HTMLElement[] {
  const candidates = box?.querySelectorAll<HTMLElement>('a[href], button, input, select, textarea, [tabindex]') ?? [];
  return Array.from(candidates).filter(
    (element) =>
      element.tabIndex >= 0 &&
      !element.matches(':disabled') &&
      element.getClientRects().length > 0 &&
      getComputedStyle(element).visibility === 'visible',
  );
}

/** Leads the keyboard from one stop to the next, and from the last one to the first. */
export function focusNext(event: Event, stops: readonly HTMLElement[], step: 1 | -1): void {
  if (!event.defaultPrevented) {
    event.preventDefault();
    const place = stops.findIndex((stop) => stop === document.activeElement);
    stops.at((Math.max(place, step < 0 ? 0 : -1) + step) % stops.length)?.focus();
  }
}
