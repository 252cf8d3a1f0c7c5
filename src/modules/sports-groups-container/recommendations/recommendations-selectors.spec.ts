import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupCountApi2 } from '@modules/shared/models/sports-group-count-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { provideRouterState } from '@store/router-state.providers';
import { match } from '@testing/offer-records';
import { BehaviorSubject, defer, Observable, of, Subject, throwError } from 'rxjs';
import { PromotedCompetitionController } from './promoted-competition.controller';
import { RecommendationsSelectors } from './recommendations-selectors';

const league = (id: number, prematch: number) =>
  new SportsGroupWithCountApi2(id, `Liga ${id}`, new SportsGroupCountApi2(prematch), 2, 1, '');
/**
 * These matches all have the id "a", yet two of them in league 9 count as two, so the count goes
 * by entries and not by ids.
 */
const matchIn = (id: number) => match('a', { sports_groups_ids: [1, 20, id], state: { is_live: false, is_pre: true } });

/**
 * Both classes are provided by the component, so the test reaches the same controller that the
 * selectors listen to.
 */
@Component({ template: '', providers: [PromotedCompetitionController, RecommendationsSelectors] })
class ScreenComponent {
  readonly controller = inject(PromotedCompetitionController);
  readonly selectors = inject(RecommendationsSelectors);
}

describe('the recommended leagues of a screen', () => {
  const countMatches = vi.fn<(...args: unknown[]) => Observable<MatchApi2[]>>();
  let leagues$: BehaviorSubject<SportsGroupWithCountApi2[]>;
  let groups$: BehaviorSubject<unknown[]>;
  let refresh$: Subject<void>;
  let harness: RouterTestingHarness;
  let screen: ScreenComponent;
  let shown: string[];
  let isWorking: boolean | undefined;

  beforeEach(async () => {
    // The clock has to be fixed before a screen opens, since the end of the time filter is
    // reckoned from it: 12:00 and 3 hours give 15:00.
    vi.useFakeTimers({ now: new Date('2026-05-01T12:00:00Z') });
    leagues$ = new BehaviorSubject([league(7, 3), league(8, 0), league(9, 5)]);
    groups$ = new BehaviorSubject<unknown[]>([[], [], []]);
    refresh$ = new Subject();
    // League 5 is not among the recommended ones, so its match adds nothing. Leagues 7 and 8 get
    // no match and drop out, which leaves "9:2".
    countMatches.mockReset().mockReturnValue(of([matchIn(9), matchIn(9), matchIn(5)]));
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', component: ScreenComponent }]),
        provideRouterState(),
        { provide: OfferRefreshService, useValue: { refresh$, offerRefresh$: refresh$ } },
        { provide: SportsGroupsRepository, useValue: {} },
        { provide: MatchesRepository, useValue: { getMatchesPreForSportsGroupsFiltered: countMatches } },
        {
          provide: RecommendationsShared,
          useValue: { promotedRegularLeaguesShared$: leagues$, resolvedAllRecommendedSubcategories$: groups$ },
        },
      ],
    });
    harness = await RouterTestingHarness.create();
  });
  // The faked clock would otherwise stay in place for whatever runs next.
  afterEach(() => vi.useRealTimers());

  // Starts a fresh list of results and subscribes to the flag before the leagues, so that no
  // change of the flag is missed.
  async function open(address: string): Promise<void> {
    screen = await harness.navigateByUrl(address, ScreenComponent);
    shown = [];
    screen.selectors.isTimeFilterWorking().subscribe((value) => (isWorking = value));
    screen.selectors
      .getRegularRecommendationLeaguesOnlyWithTimeFilter()
      .subscribe((leagues) => shown.push(leagues.map(({ id, count }) => `${id}:${count?.prematch}`).join(' ')));
    // Lets the 10 ms pass that a changed filter waits for.
    vi.advanceTimersByTime(10);
  }

  it.each(['', '?filterByMatchTime=abc'])(
    'have coming matches, and ask for none without a filter: %s',
    async (query) => {
      await open(`/br/pre-jogos/${query}`);
      // Without a usable filter the leagues keep their own numbers, league 8 with 0 is left out,
      // and the repository is not called. The text "abc" counts as no filter.
      expect([shown, isWorking, countMatches.mock.calls]).toEqual([['7:3 9:5'], false, []]);
    },
  );

  it('count the matches that pass the filters, whose end stays while the user looks', async () => {
    await open('/br/pre-jogos/?filterByMatchTime=3');
    vi.advanceTimersByTime(60_000);
    // The empty list shows as an empty text and causes no request, which is why only two calls are
    // expected.
    leagues$.next([]);
    leagues$.next([league(9, 6)]);
    vi.advanceTimersByTime(10);
    const end = new Date('2026-05-01T15:00:00Z');
    expect(countMatches.mock.calls).toEqual([
      [[7, 8, 9], end, false],
      [[9], end, false],
    ]);
    // League 9 brought the number 6 the second time, but under a filter the 2 matches found
    // replace it.
    expect(shown).toEqual(['9:2', '', '9:2']);
    // The end moves only with a refresh: at 17:00 the 3 hours reach to 20:00.
    vi.setSystemTime(new Date('2026-05-01T17:00:00Z'));
    refresh$.next();
    vi.advanceTimersByTime(10);
    expect(countMatches).toHaveBeenLastCalledWith([9], new Date('2026-05-01T20:00:00Z'), false);

    // The same route matches again, so the router keeps the component and the subscriptions made
    // in open go on. With the time filter gone the end is null.
    await harness.navigateByUrl('/br/pre-jogos/?filterByTv=true');
    vi.advanceTimersByTime(10);
    expect(countMatches).toHaveBeenLastCalledWith([9], null, true);
  });

  it('are not shown after a failed count, until the offer can be reached', async () => {
    // Each subscription takes the next answer, so the repeated request succeeds. There is none for
    // a third.
    const answers = [throwError(() => new Error('offline')), of([matchIn(9)])];
    countMatches.mockReturnValue(defer(() => answers.shift()!));
    await open('/br/pre-jogos/?filterByTv=true');
    // A failure gives an empty list instead of an error, so the flag falls and the stream lives on
    // for the refresh.
    expect([shown, isWorking]).toEqual([[''], false]);
    refresh$.next();
    expect(shown).toEqual(['', '9:1']);
  });

  it('are those of one sport on its page', async () => {
    await open('/br/pre-jogos/futebol/--/1/(modal:bet-detail/5)?filterByTv=true');
    // League 7 belongs to sport 1 and league 9 to sport 4, while league 8 has no known sport and
    // fits no page.
    const disciplines$ = of({ 7: league(1, 9), 8: undefined, 9: league(4, 9) });
    const ids: number[][] = [];
    leagues$
      .pipe(screen.selectors.getPromotedLeaguesForDiscipline(disciplines$))
      .subscribe((leagues) => ids.push(leagues.map(({ id }) => id)));
    // This address ends in the region's id 2, which is the sport of none of the leagues, so the
    // list becomes empty.
    await harness.navigateByUrl('/br/pre-jogos/futebol/brasil/--/1/2/');
    expect(ids).toEqual([[7], []]);
  });

  it('stand in groups that open and close only when they are pressed', async () => {
    await open('/br/pre-jogos/recommendations/');
    const flags: string[] = [];
    // Every call adds one more subscriber that writes into the same list, so after the second call
    // a change is noted twice.
    const follow = () =>
      screen.selectors.getExpandedPromotedCompetition().subscribe((open) => flags.push(open.map(Number).join('')));
    follow();
    const press = screen.controller.toggleExpandedRecommendationsCompetition$;
    press.next(1);
    groups$.next([[], [], [], []]);
    follow();
    press.next(1);
    // Pressing group 1 closes it, and it stays closed when a fourth group arrives, itself closed.
    // The second subscriber gets the current "1010" at once, then the last press reaches both.
    expect(flags).toEqual(['111', '101', '1010', '1010', '1110', '1110']);
  });

  // The query is no part of the id, and an address that ends with the league's ids opens no match.
  it.each([
    ['/br/pre-jogos/futebol/brasil/serie-a/a-vs-b/--/1/2/3/bc:7?filterByTv=true', 'bc:7'],
    ['/br/pre-jogos/futebol/brasil/serie-a/--/1/2/3/', null],
    ['/br/', null],
  ])('know the match of the address %s', async (address, id) => {
    await open(address);
    let opened: unknown;
    screen.controller.getOpenedMatchIdPre().subscribe((value) => (opened = value));
    expect(opened).toBe(id);
  });
});
