import { ParallaxElement } from './parallax-scroll-base';

/** As visible as the part of it that lies below the top of the window. */
export class OpacityParallaxElement implements ParallaxElement {
  private readonly height: number;
  private level = 0;

  constructor(private readonly element: HTMLElement) {
    this.height = element.getBoundingClientRect().height;
    element.style.opacity = '';
  }

  hasChanged(): boolean {
    const previous = this.level;
    this.level = Math.min(Math.max(this.element.getBoundingClientRect().bottom / this.height, 0), 1);
    return this.level !== previous;
  }

  animate(): void {
    this.element.style.opacity = String(this.level);
  }
}
