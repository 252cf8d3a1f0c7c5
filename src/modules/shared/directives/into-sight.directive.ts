import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** For a message that appears away from the button that was pressed: on a low screen nobody would see it. */
@Directive({ selector: '[intoSight]' })
export class IntoSightDirective {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => element.scrollIntoView({ block: 'nearest' }));
  }
}
