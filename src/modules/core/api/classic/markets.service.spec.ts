/*
 * Checks how long MarketsService reuses single markets and whole answers, by looking at which
 * requests leave. Each test answers the requests by hand and moves a fake clock, which also sets
 * the `Date.now()` that the ages of markets are reckoned from.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Market } from '@modules/shared/models/market';
import { MarketsService } from './markets.service';

let service: MarketsService;
let http: HttpTestingController;

beforeEach(() => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
  service = TestBed.inject(MarketsService);
  http = TestBed.inject(HttpTestingController);
});
afterEach(() => vi.useRealTimers());

/** The ids in the order in which the markets come; only those of `requested` may be asked for. */
function load(ids: readonly number[], requested: readonly number[]): unknown[] {
  const loaded: unknown[] = [];
  service.getMarketsByIds(ids).subscribe((markets) => loaded.push(...markets.map(({ id }) => id)));
  if (requested.length > 0) {
    const request = http.expectOne(({ params }) => params.get('markets_list_ids') === requested.join());
    request.flush(requested.map((id) => new Market({ id })));
  }
  http.verify();
  return loaded;
}

it('asks only for markets that have not come lately', () => {
  load([2], [2]);
  vi.advanceTimersByTime(3000);
  // Market 2 is 3000 ms old and still fresh, so it stands behind the two that had to be loaded.
  expect(load([1, 2, 3], [1, 3])).toEqual([1, 3, 2]);
  expect(load([1, 2, 3], [])).toEqual([1, 2, 3]);
  vi.advanceTimersByTime(5000);
  // At 8000 ms market 1 is exactly 5000 ms old, which already counts as too old.
  expect(load([1, 2], [1, 2])).toEqual([1, 2]);
});

it('shares the answer for the same ids for ten seconds', () => {
  load([2], [2]);
  vi.advanceTimersByTime(9999);
  load([2], []);
  // The kept answer stored market 2 anew at 9999 ms, so its 5000 ms count from there.
  vi.advanceTimersByTime(5001);
  load([2], [2]);
});

it('asks once for a single market, and again only after a failure', async () => {
  const ask = () => service.getMarketById(7);
  const answer = () => http.expectOne(({ url }) => url.endsWith('/markets/7'));
  const failed = ask();
  expect(await ask()).toBeNull();
  answer().flush('', { status: 500, statusText: 'Down' });
  await expect(failed).rejects.toContain('500');

  const market = new Market({ id: 7 });
  const loaded = ask();
  answer().flush(market);
  expect([await loaded, await ask()]).toEqual([market, market]);
  http.verify();
});
