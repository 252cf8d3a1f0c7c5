/*
 * Checks with fake time both ways in which a list can be complete.
 */
import { MatchesListRenderService } from './matches-list-render.service';

describe('a list is complete', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  // Sixty reports, 50 apart, end at 500 + 59 * 50 = 3450, and 100 of quiet give 3550. The first
  // one, at 500, has called off the limit of 2000.
  it.each([
    ['100 ms after its last odds button', Array.from({ length: 60 }, (_, index) => 500 + index * 50), 3550],
    ['2000 ms after it began, without odds', [], 2000],
  ])('%s', (_, reports, expected) => {
    const service = new MatchesListRenderService();
    const start = Date.now();
    const completed: number[] = [];
    service.onRenderRateButtonLast().subscribe(() => completed.push(Date.now() - start));
    for (const time of reports) {
      setTimeout(() => service.renderRateButton(Math.random()), time);
    }
    vi.advanceTimersByTime(5000);
    expect(completed).toEqual([expected]);
  });
});
