// Runs before the scripts of a page, and notes how long odds take from the websocket to the screen, and which frames
// were long. The page is told nothing of it.
{
  /** Milliseconds between two samples: each asks for frames, and the page may do without some of them. */
  const pace = 500;

  const elements = new Map();
  const delays = [];
  const longFrames = [];
  let nextSample = 0;

  window.probe = {
    delays,
    longFrames,
    /** The selections whose odds the buttons show, in the order of the page. Those far from the screen may wait. */
    watch(ids) {
      const buttons = document.querySelectorAll('.odds:not(.is-line, .no-draw, .no-odds)');
      ids.forEach((id, index) => {
        if (buttons[index].checkVisibility({ contentVisibilityAuto: true })) {
          elements.set(id, buttons[index]);
        }
      });
    },
  };

  window.WebSocket = class extends WebSocket {
    constructor(...args) {
      super(...args);
      this.addEventListener('message', takeSample);
    }
  };

  new PerformanceObserver((list) =>
    longFrames.push(...list.getEntries().map(({ startTime, duration }) => ({ startTime, duration }))),
  ).observe({ type: 'long-animation-frame' });

  function takeSample({ data }) {
    const arrival = performance.now();
    if (elements.size === 0 || arrival < nextSample) {
      return;
    }
    const record = JSON.parse(data);
    // Matches of the first generation bring the markets of their columns along.
    const selections = [record, ...(record.primaryMarkets ?? [])].flatMap((market) => market.selections ?? []);
    for (const { id: number, selection_id: id = number, rate } of selections) {
      const element = elements.get(id);
      const text = element?.textContent;
      if (element && text.trim() !== String(rate.decimal)) {
        nextSample = arrival + pace;
        awaitChange(element, text, arrival);
        return;
      }
    }
  }

  /** Whatever comes next: the odds may change again before they are drawn. */
  function awaitChange(element, text, arrival) {
    // The page may write the odds later in the same frame.
    requestAnimationFrame(() =>
      setTimeout(() => {
        if (element.textContent === text) {
          awaitChange(element, text, arrival);
        } else {
          delays.push(performance.now() - arrival);
        }
      }),
    );
  }
}
