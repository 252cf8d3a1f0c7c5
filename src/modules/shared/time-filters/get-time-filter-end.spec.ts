import { getTimeFilterEnd } from './get-time-filter-end';

it.each([
  ['3', '2026-03-01T15:00:00.000Z'],
  ['3.9', '2026-03-01T15:00:00.000Z'],
  [undefined, undefined],
  ['', undefined],
  ['0', undefined],
  ['-3', undefined],
  ['3h', undefined],
  ['Infinity', undefined],
  ['9e99', undefined],
])('filterByMatchTime=%s ends at %s', (hours, end) => {
  vi.useFakeTimers({ now: new Date('2026-03-01T12:00:00Z') });
  expect(getTimeFilterEnd(hours)?.toISOString()).toBe(end);
  vi.useRealTimers();
});
