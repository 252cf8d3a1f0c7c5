/*
 * Looks at the point in the middle of each link, button and field, asks the page which elements
 * lie there from top to bottom, and describes the controls whose middle something else takes. The
 * work is done in one call inside the page, so the helpers have to stand within the callback: it
 * is sent over as text and cannot reach names of this module.
 */
import type { Page } from 'playwright-core';

/**
 * The controls in sight that a press doesn't reach, each with what takes it. What scrolls may pass below a bar that can be
 * seen; what stays in its place is never covered.
 */
export function coveredControls(page: Page): Promise<readonly string[]> {
  return page.evaluate(() => {
    const isPainted = (element: Element) => {
      const { backgroundColor, backgroundImage } = getComputedStyle(element);
      return backgroundColor !== 'rgba(0, 0, 0, 0)' || backgroundImage !== 'none' || element.matches('img, iframe');
    };
    const parents = (element: Element | null): Element[] =>
      element ? [element, ...parents(element.parentElement)] : [];
    // The element itself counts as well as its ancestors, so a button inside a fixed bar stays in
    // place like the bar.
    const staysInPlace = (element: Element) =>
      parents(element).some((parent) => ['fixed', 'sticky'].includes(getComputedStyle(parent).position));
    // Looks sideways only, and from the parent upwards. With a scrolling row from 0 to 390, a
    // control whose middle is at 420 is cut off, not covered.
    const isCutOff = (element: Element, x: number) =>
      parents(element.parentElement).some((parent) => {
        const { left, right } = parent.getBoundingClientRect();
        return getComputedStyle(parent).overflowX !== 'visible' && (x < left || x > right);
      });
    const describe = ({ localName, className, textContent }: Element) =>
      `${localName}.${className} "${textContent.trim().slice(0, 30)}"`;

    return [...document.querySelectorAll('a, button, input, select, textarea')].flatMap((control) => {
      const { left, top, width, height } = control.getBoundingClientRect();
      const [x, y] = [left + width / 2, top + height / 2];
      const [hit, ...below] = document.elementsFromPoint(x, y);
      const isSeen =
        control.checkVisibility({ visibilityProperty: true }) && getComputedStyle(control).clipPath === 'none';
      // A middle outside the window hits nothing, and contains is also true for the control
      // itself, so a press on its own icon or text is fine.
      if (!hit || !isSeen || width * height === 0 || control.contains(hit) || isCutOff(control, x)) {
        return [];
      }
      const all = [hit, ...below];
      // A control that is missing from the list, as one without pointer events is, has everything
      // at that point above it.
      const above = all.slice(0, all.includes(control) ? all.indexOf(control) : all.length);
      // Ancestors of the control are left out, since their background is painted behind it.
      const isBehindBar = above.some((element) => !element.contains(control) && isPainted(element));
      return isBehindBar && !staysInPlace(control) ? [] : [`${describe(control)} below ${describe(hit)}`];
    });
  });
}
