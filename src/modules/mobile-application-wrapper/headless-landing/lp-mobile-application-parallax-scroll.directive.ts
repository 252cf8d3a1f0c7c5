/*
 * Feeds three groups of icons, taken from its inputs, into the scroll loop of its base class, each
 * group with its own scale, delay and direction. The loop starts a single time, after the first
 * render in which none of the groups is empty.
 */
import { afterRenderEffect, Directive, ElementRef, input } from '@angular/core';
import { createParallaxElements } from '@modules/shared/services/cms/mobile-app-landing-parallax';
import { ParallaxElement, ParallaxScrollBase } from './parallax-scroll-base';

type Elements = readonly ElementRef<HTMLElement>[];

/** Moves what stands around the heading while the page scrolls, once all of it is there. */
@Directive({ selector: '[lpMobileApplicationParallaxScroll]' })
export class LpMobileApplicationParallaxScrollDirective extends ParallaxScrollBase {
  readonly bigIcons = input.required<Elements>();
  readonly smallIcons = input.required<Elements>();
  readonly backgroundIcons = input.required<Elements>();

  constructor() {
    super();
    const start = afterRenderEffect(() => {
      // The array reads the three inputs before the test begins, so a change in one of them runs
      // the effect again even while another is still empty.
      if ([this.bigIcons(), this.smallIcons(), this.backgroundIcons()].every(({ length }) => length > 0)) {
        // A later change of the lists would otherwise subscribe a second loop to the same scroll
        // events.
        start.destroy();
        this.start();
      }
    });
  }

  protected createElements(): ParallaxElement[] {
    return [
      ...createParallaxElements(unwrap(this.bigIcons()), { scale: 0.8, delay: 2.5, orientation: 'right' }),
      ...createParallaxElements(unwrap(this.smallIcons()), { scale: 1.6, delay: 2, orientation: 'left' }),
      ...createParallaxElements(unwrap(this.backgroundIcons()), { scale: 0.2, delay: 1.5, orientation: 'down' }),
    ];
  }
}

function unwrap(elements: Elements): HTMLElement[] {
  return elements.map(({ nativeElement }) => nativeElement);
}
