/** A press that moves the strip by less is still a click. */
const CLICK_TOLERANCE = 4;

/** Lets the mouse pull a strip sideways, as a finger does. Answers with what takes it away again. */
export function dragToScroll(strip: HTMLElement, onMove?: () => void): () => void {
  const listeners = new AbortController();
  const { signal } = listeners;
  let lastX: number | undefined;
  let distance = 0;

  const stop = () => (lastX = undefined);
  strip.addEventListener(
    'mousedown',
    ({ clientX }) => {
      lastX = clientX;
      distance = 0;
    },
    { signal },
  );
  strip.addEventListener(
    'mousemove',
    ({ clientX }) => {
      if (lastX !== undefined) {
        distance += Math.abs(clientX - lastX);
        strip.scrollLeft -= clientX - lastX;
        lastX = clientX;
        onMove?.();
      }
    },
    { signal },
  );
  strip.addEventListener('mouseleave', stop, { signal });
  strip.addEventListener('mouseup', stop, { signal });
  // The end of a drag would otherwise choose the tab below the pointer. Clicks by keyboard have no detail.
  strip.addEventListener(
    'click',
    (event) => {
      if (event.detail > 0 && distance > CLICK_TOLERANCE) {
        event.stopPropagation();
      }
    },
    { signal, capture: true },
  );
  return () => listeners.abort();
}
