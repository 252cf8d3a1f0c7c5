import { returnTo } from './return-to';

it.each([
  ['goes to the place once the page is long enough', 2800, 1],
  ['leaves a page alone that has become shorter', 2700, 0],
])('%s', (_, height, times) => {
  vi.useFakeTimers();
  const scrollTo = vi.fn();
  vi.stubGlobal('scrollTo', scrollTo);
  vi.spyOn(document.documentElement, 'clientHeight', 'get').mockReturnValue(800);
  const scrollHeight = vi.spyOn(document.documentElement, 'scrollHeight', 'get').mockReturnValue(800);

  returnTo(2000);
  vi.advanceTimersByTime(1000);
  expect(scrollTo).not.toHaveBeenCalled();
  scrollHeight.mockReturnValue(height);
  vi.advanceTimersByTime(10_000);
  expect(scrollTo).toHaveBeenCalledTimes(times);

  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});
