import { TestBed } from '@angular/core/testing';
import { MarketsDescRequester } from '@modules/matches-container/engine/markets-desc-requester.service';
import { market, marketNames } from '@testing/offer-records';
import { BehaviorSubject } from 'rxjs';
import { MatchMarketsViewController } from './match-markets-view-controller';
import { MatchMarketsViewDataSelectors } from './match-markets-view-data-selectors';

afterEach(() => vi.useRealTimers());

it('waits a moment until all markets have names, then shows the others without one that has none', () => {
  vi.useFakeTimers();
  const namesOf = (...ids: string[]) => new Map(ids.map((id) => [id, marketNames(id, 'bc:1', [], { label: id })]));
  const names$ = new BehaviorSubject(namesOf('a'));
  TestBed.configureTestingModule({
    providers: [
      MatchMarketsViewController,
      MatchMarketsViewDataSelectors,
      { provide: MarketsDescRequester, useValue: { marketsDescById$: names$ } },
    ],
  });
  const selectors = TestBed.inject(MatchMarketsViewDataSelectors);
  const setMarkets = (...ids: string[]) => selectors.setMarkets(ids.map((id) => market(id, 'bc:1')));
  const rows: string[] = [];
  selectors
    .getMarketsGroupedByMarketGroup()
    .pipe(
      selectors.sortMarketsByPositionOrAlphabeticallyOrLineAsc(),
      selectors.getMarketsGroupedByMarketGroupAndByLabel(),
    )
    .subscribe((groups) =>
      rows.push(
        groups
          .flat()
          .map(({ label }) => label)
          .join(' '),
      ),
    );
  setMarkets('a', 'b');
  vi.advanceTimersByTime(1000);
  expect(rows).toEqual([]);
  names$.next(namesOf('a', 'b'));
  expect(rows.at(-1)).toBe('a b');

  vi.advanceTimersByTime(10_000);
  setMarkets('a', 'b', 'c', 'd');
  expect(rows.at(-1)).toBe('a b');
  names$.next(namesOf('a', 'b', 'd'));
  expect(rows.at(-1)).toBe('a b d');
});
