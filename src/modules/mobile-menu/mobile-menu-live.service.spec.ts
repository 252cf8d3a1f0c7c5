/*
 * Feeds the service from a stubbed list of sports, a stubbed answer of matches and a subject in
 * place of the socket, and compares the sport ids it publishes. start builds the service with one
 * answer; tell then sends a changed match. Since the sports arrive through a promise, each test
 * waits before it relies on the outcome.
 */
import { TestBed } from '@angular/core/testing';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { Observable, of, Subject, throwError } from 'rxjs';
import { MobileMenuLiveService } from './mobile-menu-live.service';

describe('the sports with live matches', () => {
  const sport = (id: number, live = 1) => new SportsGroup({ id, name: `Sport ${id}`, count: { live, prematch: 0 } });
  // The fields come last, so a test can override any default, such as isVisible.
  const match = (id: number, sportId: number, fields: Partial<Match> = {}) =>
    new Match({ id, isLive: true, isVisible: true, group: sport(sportId), ...fields });
  const matchUpdater = new Subject<{ match: Match }>();
  const subscribeChannel = vi.fn();

  const start = (answer: Observable<Match[]>) => {
    const matchesSubscription = vi.fn(() => answer);
    TestBed.configureTestingModule({
      providers: [
        {
          provide: SportsGroupsService,
          useValue: { getData: async () => [sport(30), sport(4), sport(22), sport(5, 0)] },
        },
        { provide: MatchesService, useValue: { matchesSubscription, subscribeChannel, matchUpdater } },
      ],
    });
    const { packages } = TestBed.inject(MobileMenuLiveService);
    const ids = () => packages.value.map(({ sportsGroup }) => sportsGroup.id);
    return { ids, matchesSubscription };
  };
  const tell = (changed: Match) => matchUpdater.next({ match: changed });

  it('stand in the order of their ids and follow the socket', async () => {
    const { ids, matchesSubscription } = start(
      of([match(1, 30), match(2, 4), match(3, 22), match(4, 30), match(5, 77)]),
    );
    // Sport 77 isn't among the loaded sports, so match 5 adds nothing.
    await vi.waitFor(() => expect(ids()).toEqual([4, 22, 30]));
    // Sport 5 has no live matches and isn't asked for; the others keep the order in which they
    // were loaded.
    expect(matchesSubscription).toHaveBeenCalledWith([30, 4, 22], true, '', '', 'matches_1');
    expect(subscribeChannel).toHaveBeenCalledExactlyOnceWith('matches', 1, { isLive: true });

    // None of these three changes the list: the first match isn't live, the second has a negative
    // sport id, and sport 4 is already there.
    tell(match(6, 9, { isLive: false }));
    tell(match(7, -1));
    tell(match(2, 4));
    expect(ids()).toEqual([4, 22, 30]);
    tell(match(8, 9));
    tell(match(2, 4, { isVisible: false }));
    // Sport 4 had a single match and goes with it. Sport 9 stands last, because later arrivals are
    // appended, not sorted in.
    expect(ids()).toEqual([22, 30, 9]);

    // Of a sport with several matches nobody knows whether others are left.
    tell(match(1, 30, { isVisible: false }));
    tell(match(4, 30, { isVisible: false }));
    expect(ids()).toEqual([22, 30, 9]);
  });

  it('are none when the matches cannot be loaded', async () => {
    const { ids, matchesSubscription } = start(throwError(() => new Error('500')));
    await vi.waitFor(() => expect(matchesSubscription).toHaveBeenCalled());
    // Without a first list the service doesn't follow the socket, so even a visible live match
    // adds nothing.
    tell(match(1, 30));
    expect(ids()).toEqual([]);
  });
});
