import { createParallaxElements, ParallaxSettings } from './mobile-app-landing-parallax';

describe('an element of the landing page', () => {
  const place = (orientation: ParallaxSettings['orientation']) => {
    const element = document.createElement('i');
    let bottom = 0;
    element.getBoundingClientRect = () => ({ height: 200, bottom }) as DOMRect;
    const [parallax] = createParallaxElements([element], { scale: 0.8, delay: 2.5, orientation });
    const scrollTo = (newBottom: number) => {
      bottom = newBottom;
      return parallax!.hasChanged(800);
    };
    return { element, parallax: parallax!, scrollTo };
  };

  it('moves only when scrolling shifts it by a whole pixel', () => {
    const { scrollTo } = place('right');
    expect([500, 1200, 1200, 2000, 999, 500].map(scrollTo)).toEqual([false, true, false, false, false, true]);
  });

  it.each([
    ['left', '80px, 0px'],
    ['right', '-80px, 0px'],
    ['up', '0px, 80px'],
    ['down', '0px, -80px'],
  ] as const)('that moves %s is shifted by %s', (orientation, shift) => {
    const { element, parallax, scrollTo } = place(orientation);
    scrollTo(1200);
    parallax.animate();
    expect(element.style.transform).toBe(`translate3d(${shift}, 0)`);
    expect(element.style.transition).toBe('transform 2.5s cubic-bezier(0,0,0,1)');
  });
});
