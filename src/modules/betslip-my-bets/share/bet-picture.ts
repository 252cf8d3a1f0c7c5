import { loadCode } from '@modules/shared/services/navigation/load-code';

/** A copy of the element that shows a placed bet, beside the screen, where it becomes a picture. */
export class BetPicture {
  private readonly holder = document.createElement('div');
  private readonly wrapper = document.createElement('div');

  constructor(element: HTMLElement, wrapperClasses: readonly string[]) {
    const copy = element.cloneNode(true) as HTMLElement;
    copy.querySelector('preloader')?.remove();
    copy.style.borderRadius = 'unset';
    copy.style.marginBottom = '0';
    this.wrapper.classList.add(...wrapperClasses);
    this.wrapper.append(copy);
    this.holder.style.cssText = `position: fixed; top: 100%; left: 0; width: ${element.offsetWidth}px`;
    this.holder.append(this.wrapper);
    document.body.append(this.holder);
  }

  /** Before the first element that the selector finds. Fails when there is none, or the logo can't load. */
  async insertLogo(selector: string): Promise<void> {
    const slot = document.createElement('div');
    slot.className = 'canvas-share-bet__logo-wrapper';
    const logo = document.createElement('span');
    logo.className = 'canvas-share-bet__logo sb-icon-logo';
    slot.append(logo);
    const anchor = this.wrapper.querySelector(selector);
    if (!anchor) {
      throw new Error(`The bet has no ${selector}.`);
    }
    anchor.before(slot);
    const [, address] = /url\("(.+)"\)/.exec(getComputedStyle(logo).backgroundImage) ?? [];
    if (address) {
      const drawing = new Image();
      drawing.src = address;
      await drawing.decode();
    } else if (getComputedStyle(logo, '::before').content === 'none') {
      throw new Error('The brand has no logo.');
    }
  }

  /** As a data URL. */
  async draw(): Promise<string> {
    const { domToJpeg } = await loadCode(() => import('modern-screenshot'));
    this.writeCapitals();
    return domToJpeg(this.wrapper, { scale: devicePixelRatio });
  }

  remove(): void {
    this.holder.remove();
  }

  /** The painter doesn't know the styles of first letters. */
  private writeCapitals(): void {
    const texts = document.createTreeWalker(this.wrapper, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      const text = texts.currentNode as Text;
      const { parentElement: parent, data } = text;
      const isFirst = parent?.firstChild === text && data.trim() !== '';
      if (isFirst && getComputedStyle(parent, '::first-letter').textTransform === 'uppercase') {
        text.data = data.replace(/\S/, (letter) => letter.toUpperCase());
      }
    }
  }
}
