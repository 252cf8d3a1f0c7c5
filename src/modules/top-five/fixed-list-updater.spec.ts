import { TestBed } from '@angular/core/testing';
import { Loader } from '@modules/core/loading/loader';
import { MatchesDataProvider } from '@modules/matches-container/engine/matches-data-provider';
import { CommonUpdater } from '@modules/matches-container/updaters/common-updater';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { match } from '@testing/offer-records';
import { BehaviorSubject, NEVER, Observable, Subject } from 'rxjs';
import { FixedListUpdater } from './fixed-list-updater';

class Updater extends FixedListUpdater {
  protected override requestPackage = () => NEVER;
}

it('asks for new matches when a sport has run out of them, and each minute while there are none at all', () => {
  vi.useFakeTimers();
  const matches$ = new Subject<readonly MatchApi2[]>();
  const isLoaded$ = new BehaviorSubject(false);
  const retry = vi.fn();
  const ignore = () => undefined;
  TestBed.configureTestingModule({
    providers: [
      Updater,
      { provide: Loader, useValue: { followWithChannels: () => NEVER, retry } },
      {
        provide: DataStorage,
        useValue: {
          subscribeMatchesBy: ignore,
          setAddMarketFilter: ignore,
          setAddMatchFilter: ignore,
          setupFromPackages: ignore,
          init: ignore,
        },
      },
      { provide: MatchesDataProvider, useValue: { getMatches: () => matches$, isDataLoaded: () => isLoaded$ } },
      { provide: CommonUpdater, useValue: { whileActive: (stream$: Observable<unknown>) => stream$ } },
    ],
  });
  TestBed.inject(Updater).init();
  /** "1 4 4": a match of football and two of tennis. */
  const requestsFor = (sports: string): number => {
    // Calls left from earlier steps are dropped, so each count covers its own step alone.
    retry.mockClear();
    matches$.next((sports.match(/\d/g) ?? []).map((id) => match(id, { sports_groups_ids: [Number(id), 0, 0] })));
    // Two and a half minutes let the repeats show: with no matches at all, one call at once and
    // one after each full minute make 3.
    vi.advanceTimersByTime(150_000);
    return retry.mock.calls.length;
  };
  // An empty list asks for nothing yet, because the updater ignores matches until the data is
  // reported as loaded.
  expect(requestsFor('')).toBe(0);
  isLoaded$.next(true);
  expect(['1 4 4', '1 4', '1', '1 4', '4 5', '4 5 1', '', '1'].map(requestsFor)).toEqual([0, 0, 1, 0, 1, 0, 3, 0]);
  vi.useRealTimers();
});
