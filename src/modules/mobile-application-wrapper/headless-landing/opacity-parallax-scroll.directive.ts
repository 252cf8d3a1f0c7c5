/*
 * Ties the fading of its own host element to the scroll loop of the base class.
 */
import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';
import { OpacityParallaxElement } from './opacity-parallax-element';
import { ParallaxScrollBase } from './parallax-scroll-base';

/** Its element fades as it leaves the page at the top. */
@Directive({ selector: '[opacityParallaxScroll]' })
export class OpacityParallaxScrollDirective extends ParallaxScrollBase {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    super();
    // The element measures its height when it is created, so this has to wait until the host is
    // rendered.
    afterNextRender(() => this.start());
  }

  protected createElements(): OpacityParallaxElement[] {
    return [new OpacityParallaxElement(this.host)];
  }
}
