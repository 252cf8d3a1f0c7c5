import { Directive, ElementRef, inject, input } from '@angular/core';

/** Gives a part of the page a name for `scrollToSectionById`. */
@Directive({ selector: '[markElementWithId]' })
export class MarkElementWithIdDirective {
  readonly markElementWithId = input.required<string>();

  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
}
