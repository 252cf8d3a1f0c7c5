/** How long a page may take to fill. */
const PATIENCE = 5000;

/**
 * Scrolls to a place as soon as the page is long enough, unless the user does something or it is aborted before. One that
 * has become shorter stays where it is: the odds that somebody reads by then must not move away.
 */
export function returnTo(top: number): AbortController {
  const end = performance.now() + PATIENCE;
  const stop = new AbortController();
  for (const event of ['pointerdown', 'wheel', 'keydown']) {
    addEventListener(event, () => stop.abort(), { signal: stop.signal, capture: true, passive: true });
  }
  const step = (): void => {
    const { scrollHeight, clientHeight } = document.documentElement;
    if (stop.signal.aborted || performance.now() > end) {
      stop.abort();
    } else if (scrollHeight - clientHeight >= top) {
      stop.abort();
      scrollTo({ top, behavior: 'instant' });
    } else {
      requestAnimationFrame(step);
    }
  };
  step();
  return stop;
}
