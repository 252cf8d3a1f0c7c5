import type { JSHandle, Locator } from 'playwright-core';

/**
 * Presses an element in the first picture in which it has moved, or what stands at its former place by then: nobody could
 * do so sooner. Resolves as soon as it waits for that; `isDone` tells when it has pressed.
 */
export function pressOnceMoved(
  element: Locator,
  place: 'former' | 'new',
): Promise<JSHandle<{ readonly isDone: Promise<void> }>> {
  return element.evaluateHandle((moving, where) => {
    const centre = () => {
      const { x, y, width, height } = moving.getBoundingClientRect();
      return [x + width / 2, y + height / 2] as const;
    };
    const nextPicture = () => new Promise(requestAnimationFrame);
    const former = centre();
    const press = async () => {
      while (centre()[1] === former[1]) {
        await nextPicture();
      }
      await nextPicture();
      const target = document.elementFromPoint(...(where === 'former' ? former : centre()))!;
      target.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
      target.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }));
    };
    return { isDone: press() };
  }, place);
}
