import { contentChildren, Directive, ElementRef, inject } from '@angular/core';
import { MarkElementWithIdDirective } from './mark-element-with-id.directive';

/** Scrolls to the marked parts inside its element: each comes to where the element itself begins at rest. */
@Directive({ selector: '[scrollToSectionById]', exportAs: 'scrollToSectionById' })
export class ScrollToSectionByIdDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly sections = contentChildren(MarkElementWithIdDirective, { descendants: true });

  scrollTo(name: string): void {
    const section = this.sections().find(({ markElementWithId }) => markElementWithId() === name);
    if (section) {
      const top = section.element.getBoundingClientRect().top - this.host.getBoundingClientRect().top;
      window.scrollTo({ top: top - parseFloat(getComputedStyle(this.host).paddingTop), behavior: 'smooth' });
    }
  }
}
