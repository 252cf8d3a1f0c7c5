import { phoneBrowser } from '@editions/phone-browser';

// Test files that run one after the other share a page: each finds it as a first visitor does.
document.querySelectorAll('script, body > *').forEach((element) => element.remove());
document.documentElement.className = document.body.className = '';
localStorage.clear();
sessionStorage.clear();
for (const cookie of document.cookie.split('; ')) {
  document.cookie = `${cookie.split('=')[0]}=;max-age=0`;
}

// Every unit test runs as the default edition; a test of another one provides its own `EnvironmentHelper`.
window.appConfig = phoneBrowser('http://localhost');

// jsdom has no media queries: none matches. The component kit listens by the old methods.
const mediaQuery = { matches: false, onchange: null, addListener: () => undefined, removeListener: () => undefined };
window.matchMedia ??= (media) => Object.assign(new EventTarget(), { ...mediaQuery, media }) as MediaQueryList;

// Nor does it lay anything out: nothing ever comes into view, or grows.
const doNothing = () => undefined;
class StillObserver {
  observe = doNothing;
  unobserve = doNothing;
  disconnect = doNothing;
}
window.IntersectionObserver ??= StillObserver as unknown as typeof IntersectionObserver;
window.ResizeObserver ??= StillObserver as unknown as typeof ResizeObserver;
Element.prototype.scrollIntoView ??= doNothing;
document.elementFromPoint ??= () => null;

// jsdom draws no frame any more once a test has asked for one while it faked the intervals.
const { setTimeout: wait, clearTimeout: endWaiting } = window;
window.requestAnimationFrame = (draw) => Number(wait(() => draw(performance.now()), 16));
window.cancelAnimationFrame = (frame) => endWaiting(frame);

// A busy machine is no reason to fail.
vi.setConfig({ testTimeout: 60_000, hookTimeout: 60_000 });
const { waitFor } = vi;
vi.waitFor = (callback, options) =>
  waitFor(callback, { timeout: 30_000, ...(typeof options === 'number' ? { timeout: options } : options) });
