import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { dragToScroll } from './drag-to-scroll';

/** Lets the mouse pull a strip sideways, as a finger does. */
@Directive({ selector: '[dragableHorizontalScroll]' })
export class DragableHorizontalScrollDirective {
  constructor() {
    const stop = dragToScroll(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(stop);
  }
}
