/*
 * Checks that the rotation skips a match that has ended by its own record, although the loaded
 * list still names it.
 */
import { TestBed } from '@angular/core/testing';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Loader } from '@modules/core/loading/loader';
import { MatchesListStore } from '@modules/matches-list/matches-list.store';
import { Match } from '@modules/shared/models/match';
import { BehaviorSubject, concat, EMPTY, NEVER, of } from 'rxjs';
import { VisualizationRotation } from './visualization-rotation';

it('passes over matches that end together', () => {
  vi.useFakeTimers();
  const records = [1, 2, 3].map(
    (id) => new BehaviorSubject(new Match({ id, isLive: true, isVisible: true, livescoreproId: `${id}` })),
  );
  // The list tells a little later what has ended.
  const load = () => concat(of(records.map(({ value }) => value)), NEVER);
  TestBed.configureTestingModule({
    providers: [
      VisualizationRotation,
      { provide: MatchesListStore, useValue: { load } },
      { provide: Loader, useValue: { failed$: EMPTY } },
      { provide: MatchesService, useValue: { getMatchSubject: (id: number) => records[id - 1] } },
    ],
  });
  const rotation = TestBed.inject(VisualizationRotation);
  const running = rotation.run({ sports: [], period: 60_000, startFrom: 0 }).subscribe();
  vi.advanceTimersByTime(0);
  // `match` follows the shown id through `toObservable`, which works by an effect, so a tick is
  // needed before it can be read.
  TestBed.tick();
  expect(rotation.match()?.id).toBe(1);
  // Matches 1 and 2 end together. The turn to 2 finds it ended as well, which leads on to 3
  // without waiting for the period.
  records.slice(0, 2).forEach((record) => record.next({ ...record.value, isVisible: false }));
  TestBed.tick();
  expect(rotation.match()?.id).toBe(3);
  running.unsubscribe();
  vi.useRealTimers();
});
