/** How far, how slowly and whither an element of the app's landing page moves while the page scrolls. */
export interface ParallaxSettings {
  /** The way, in heights of the element. */
  readonly scale: number;
  /** Seconds that the element takes to follow. */
  readonly delay: number;
  readonly orientation: 'left' | 'right' | 'up' | 'down';
}

const HorizontalDirection: Readonly<Record<string, number>> = { left: 1, right: -1 };
const VerticalDirection: Readonly<Record<string, number>> = { up: 1, down: -1 };

export class MobileAppLandingParallax {
  private readonly elementHeight: number;
  private readonly translationRange: number;
  private symmetricAdjust = 0;
  private translation = 0;

  constructor(
    private readonly settings: ParallaxSettings,
    private readonly element: HTMLElement,
  ) {
    this.elementHeight = element.getBoundingClientRect().height;
    this.translationRange = this.elementHeight * settings.scale;
    Object.assign(element.style, { willChange: '', transform: '', transition: '' });
  }

  /** Whether the element must move. Half of its way lies before the middle of the viewport, half behind it. */
  hasChanged(viewportHeight: number): boolean {
    const { bottom } = this.element.getBoundingClientRect();
    const unitAdjust = Math.min(Math.max(bottom / (viewportHeight + this.elementHeight), 0), 1);
    const { symmetricAdjust: previousAdjust, translation: previousTranslation } = this;
    this.symmetricAdjust = unitAdjust - 0.5;
    if (this.symmetricAdjust === previousAdjust) {
      return false;
    }
    this.translation = Math.round(this.symmetricAdjust * this.translationRange);
    return this.translation !== previousTranslation;
  }

  animate(): void {
    const { delay, orientation } = this.settings;
    const { style } = this.element;
    const x = (HorizontalDirection[orientation] ?? 0) * this.translation;
    const y = (VerticalDirection[orientation] ?? 0) * this.translation;
    style.willChange ||= 'transform';
    style.transition ||= `transform ${delay}s cubic-bezier(0,0,0,1)`;
    style.transform = `translate3d(${x}px, ${y}px, 0)`;
  }
}

export function createParallaxElements(
  elements: readonly HTMLElement[] | undefined,
  settings: ParallaxSettings,
): MobileAppLandingParallax[] {
  return (elements ?? []).map((element) => new MobileAppLandingParallax(settings, element));
}
