/*
 * Checks how often `returnTo` scrolls while a faked page changes its height every 100 ms.
 */
import { returnTo } from './return-to';

it.each([
  ['goes to the place once the page is long enough', [2800], 1],
  ['leaves a page alone that has become shorter', [2500], 0],
  ['goes on to it when the rows at the end of the page have their heights', [2700, 2800], 2],
  ['goes there again when the page was cut short for a moment', [2800, 2500, 2800], 2],
  ['stays when matches come and go around somebody who reads there', [...Array(12).fill(2800), 2720, 2800], 1],
])('%s', (_, heights, times) => {
  vi.useFakeTimers();
  const scrollTo = vi.fn();
  vi.stubGlobal('scrollTo', scrollTo);
  vi.spyOn(document.documentElement, 'clientHeight', 'get').mockReturnValue(800);
  const scrollHeight = vi.spyOn(document.documentElement, 'scrollHeight', 'get').mockReturnValue(800);

  // With a view of 800 px, place 2000 needs a height of 2800. 2700 gives 1900, within the 200 px
  // of play, and scrolls; 2500 gives 1700 and doesn't. Twelve steps of 100 ms outlast the settling
  // second, so the later 2720 moves nothing.
  returnTo(2000);
  vi.advanceTimersByTime(1000);
  expect(scrollTo).not.toHaveBeenCalled();
  for (const height of heights) {
    scrollHeight.mockReturnValue(height);
    vi.advanceTimersByTime(100);
  }
  vi.advanceTimersByTime(10_000);
  expect(scrollTo).toHaveBeenCalledTimes(times);

  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});
