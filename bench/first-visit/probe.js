// Runs before the scripts of a page, and notes what a first visitor sees and waits for.
{
  /** The visit ends so long after the first odds. */
  const stayMs = 5000;
  /** What a task takes beyond this keeps the visitor from using the page. */
  const shortTaskMs = 50;

  let largestPaint = 0;
  let layoutShift = 0;
  let blocked = 0;

  performance.setResourceTimingBufferSize(2000);
  observe('largest-contentful-paint', ({ startTime }) => (largestPaint = startTime));
  observe('layout-shift', ({ value }) => (layoutShift += value));
  observe('longtask', ({ duration }) => (blocked += duration - shortTaskMs));

  window.firstVisit = new Promise((resolve) => {
    requestAnimationFrame(function look(time) {
      if (isSeen(document.querySelector('.odds:not(.no-odds)'))) {
        const end = () => resolve({ scripts: scriptBytesUntil(time), odds: time, largestPaint, layoutShift, blocked });
        setTimeout(end, stayMs);
      } else {
        requestAnimationFrame(look);
      }
    });
  });

  function observe(type, take) {
    new PerformanceObserver((list) => list.getEntries().forEach(take)).observe({ type, buffered: true });
  }

  /** In the window, and not covered by anything. */
  function isSeen(element) {
    const { x, y, width, height } = element?.getBoundingClientRect() ?? {};
    return width > 0 && element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  }

  /** Compressed, with those that were still on their way. */
  function scriptBytesUntil(time) {
    return performance
      .getEntriesByType('resource')
      .filter(({ name, responseStart }) => new URL(name).pathname.endsWith('.js') && responseStart < time)
      .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);
  }
}
