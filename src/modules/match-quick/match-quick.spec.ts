/*
 * Checks where the short link of a match leads when the second API is switched off. The helper
 * open builds the component with stubs whose navigation calls all land in one list, opened, and
 * each test compares that list with what it expects. Routes are changed through params$, as the
 * search above the page would do it. Answers come through promises, so the tests wait for results
 * instead of reading them at once.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { provideEdition } from '@testing/provide-edition';
import { BehaviorSubject, EMPTY, Observable, of, throwError } from 'rxjs';
import { MatchQuickComponent } from './match-quick.component';

const FOOTBALL = 5;
/**
 * The sport's id decides about e-sport: in the table 61 is in the list of disciplines and 5 is
 * not.
 */
const matchOf = (sportId: number, isVisible = true) =>
  new Match({ id: 7001, isVisible, sportsGroups: [new SportsGroup({ id: sportId })] });

let params$: BehaviorSubject<{ matchId: string }>;
/**
 * Holds two shapes: a plain string for navigateByUrl, and a pair of id and query parameters for an
 * opened match.
 */
let opened: unknown[];
const getMatch = vi.fn<(id: number) => Promise<Match | undefined>>();

/** Opened from a page of the app, or from outside. */
function open(matchId: string, isFromApp: boolean, esports$: Observable<readonly number[]> = EMPTY): HTMLElement {
  opened = [];
  params$ = new BehaviorSubject({ matchId });
  const route = {
    params: params$,
    // A getter, because load reads the id from the snapshot: a fixed object would keep the first
    // id after params$ has moved on.
    get snapshot() {
      return { params: params$.value, queryParams: {} };
    },
  };
  TestBed.configureTestingModule({
    providers: [
      provideEdition({ environment: { api2Enabled: false } }),
      { provide: ActivatedRoute, useValue: route },
      {
        provide: Router,
        useValue: {
          // Any object here makes the component treat the match as known, which changes what a
          // failure or a hidden match leads to.
          lastSuccessfulNavigation: () => (isFromApp ? { id: 1 } : null),
          navigateByUrl: (url: string) => opened.push(url),
        },
      },
      { provide: MatchesService, useValue: { getMatch } },
      { provide: MatchesRepository, useValue: {} },
      { provide: EsportService, useValue: { getDisciplinesIds: () => esports$ } },
      {
        provide: SingleMatchViewService,
        useValue: {
          openMatch: ({ id }: Match, extras: { queryParams?: object }) => opened.push([id, extras.queryParams]),
        },
      },
    ],
  });
  // Creating the component is enough to start loading, since params$ gives its current value on
  // subscription.
  return TestBed.createComponent(MatchQuickComponent).nativeElement;
}

// When the disciplines come back empty or fail, the match still opens, merely without the mark. A
// hidden match ends at /404 because these rows come from outside the app.
it.each<[string, string, Match | undefined, Observable<readonly number[]>, unknown]>([
  ['a match', '7001', matchOf(FOOTBALL), of([61]), [7001, undefined]],
  ['one by its other id', 'bc:7001', matchOf(FOOTBALL), EMPTY, [7001, undefined]],
  ['one of e-sport', '7001', matchOf(61), of([61]), [7001, { fromEsport: 'true' }]],
  ['one whose section is unknown', '7001', matchOf(61), throwError(() => new Error('down')), [7001, undefined]],
  ['a hidden one', '7001', matchOf(FOOTBALL, false), of([]), '/404'],
  ['nothing', 'abc', undefined, of([]), '/404'],
])('in the first generation the short link leads to %s', async (_, matchId, match, esports$, expected) => {
  getMatch.mockResolvedValue(match);
  open(matchId, false, esports$);
  await vi.waitFor(() => expect(opened).toEqual([expected]));
  // An id that can't be read reaches the service as NaN, and the matcher treats NaN as equal to
  // itself.
  expect(getMatch).toHaveBeenCalledWith(matchId === 'abc' ? NaN : 7001);
});

it('leads to the match that was chosen last, also when the one before failed or is still on its way', async () => {
  // The promise runs its function at once, so answer is set before anything uses it.
  let answer!: (match: Match) => void;
  const late = new Promise<Match>((resolve) => (answer = resolve));
  // The answers are used up in order: 7003 fails, 7002 hangs, 7001 gets the match.
  getMatch.mockRejectedValueOnce('offline').mockReturnValueOnce(late).mockResolvedValue(matchOf(FOOTBALL));
  const page = open('7003', true);
  await vi.waitFor(() => expect(page.textContent).toContain('Tentar novamente'));
  params$.next({ matchId: '7002' });
  await vi.waitFor(() => expect(page.textContent).toContain('aguarde'));
  params$.next({ matchId: '7001' });
  await vi.waitFor(() => expect(opened).toEqual([[7001, undefined]]));
  // This match is visible and would be opened if its request were still listened to; the length
  // below shows that it was dropped.
  answer(new Match({ id: 7002, isVisible: true, sportsGroups: [] }));
  await late;
  expect(opened).toHaveLength(1);
});

it('leads home from a match that the server no longer knows', async () => {
  // A record without an id counts as not found even when the user comes from inside the app.
  getMatch.mockResolvedValue({} as Match);
  open('7001', true);
  await vi.waitFor(() => expect(opened).toEqual(['/404']));
});
