/*
 * Checks that an answer which comes too late opens no match. The repository is replaced by one
 * subject per match id, so a test decides when and in which order answers arrive. The match view
 * is replaced by a recorder of opened ids, and the tests compare that record with what should have
 * opened.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { provideEdition } from '@testing/provide-edition';
import { Subject } from 'rxjs';
import { OpenPlacedMatchService } from './open-placed-match.service';

describe('the match of a placed bet', () => {
  const opened: string[] = [];
  let answers: Record<string, Subject<object>>;

  beforeEach(() => {
    // The array is shared by all tests here, so it is emptied in place before each.
    opened.length = 0;
    answers = { a: new Subject(), b: new Subject() };
    // The wildcard route lets the second test navigate to a made-up address.
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', children: [] }]),
        provideEdition({ environment: { api2Enabled: true } }),
        { provide: ToggleService, useValue: { toggle: () => undefined } },
        { provide: MatchesService, useValue: {} },
        { provide: MatchesRepository, useValue: { getMatchById: (id: string) => answers[id] } },
        { provide: SingleMatchViewService, useValue: { openMatchApi2: ({ id }: { id: string }) => opened.push(id) } },
      ],
    });
  });

  // The service is one instance per test, so a second call ends the first search. Each call
  // subscribes at once, as nothing is asked before that.
  const open = (id: string) => TestBed.inject(OpenPlacedMatchService).open(id, false).subscribe();
  const answer = (id: string) => {
    // A match that takes bets: visible, not suspended, with one market. Otherwise `open` would
    // skip it, and an empty record would prove nothing about lateness.
    const state = { isLive: true, isPre: false, isSuspended: false, isVisible: true };
    answers[id]?.next({ id, state, marketsCount: 1, discipline: {}, region: {}, league: {} });
  };

  it('that was pressed last opens, however late the answer for another one comes', () => {
    open('a');
    open('b');
    answer('b');
    // The search for 'a' ended when 'b' was asked for, so this answer has no listener left.
    answer('a');
    expect(opened).toEqual(['b']);
  });

  it('leads nobody back who has gone to another page meanwhile', async () => {
    open('a');
    // Awaited, so that the navigation has happened before the answer comes.
    await TestBed.inject(Router).navigateByUrl('/elsewhere');
    answer('a');
    expect(opened).toEqual([]);
  });
});
