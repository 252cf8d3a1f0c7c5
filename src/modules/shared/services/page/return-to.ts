/** How long a page may take to fill. */
const PATIENCE = 5000;
/** In milliseconds: so long after the place was reached, somebody reads there, and matches may come and go around it. */
const SETTLING = 1000;

/** In pixels: so much lower a page may count at first, until the rows at its end are drawn. */
const PLAY = 200;

/**
 * Scrolls to a place as soon as the page is long enough, and again where the page was cut short for a moment while it
 * filled, unless the user does something or it is aborted before. One that has become shorter stays where it is: the odds
 * that somebody reads by then must not move away.
 */
export function returnTo(top: number): AbortController {
  let end = performance.now() + PATIENCE;
  const stop = new AbortController();
  for (const event of ['pointerdown', 'wheel', 'keydown']) {
    addEventListener(event, () => stop.abort(), { signal: stop.signal, capture: true, passive: true });
  }
  let reached = 0;
  const step = (): void => {
    if (stop.signal.aborted || performance.now() > end) {
      stop.abort();
      return;
    }
    const { scrollHeight, clientHeight } = document.documentElement;
    const nearest = Math.min(top, scrollHeight - clientHeight);
    if (nearest !== reached && nearest >= top - PLAY) {
      scrollTo({ top: nearest, behavior: 'instant' });
      end = Math.min(end, performance.now() + SETTLING);
    }
    reached = nearest;
    requestAnimationFrame(step);
  };
  step();
  return stop;
}
