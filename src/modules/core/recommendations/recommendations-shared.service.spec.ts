/*
 * Runs the real service and its helpers against stubbed repositories, a stubbed visibility and a
 * fake clock. Each test calls setUp for fresh stubs, subscribes through follow, then changes what
 * the stubs answer and moves the clock, the app's activity or the refresh signal to set off new
 * look-ups. A reader from follow hands over what came since its last reading, so the expectations
 * depend on the order of readings: [] means that nothing was emitted, [[]] that one empty list
 * was.
 */
import { TestBed } from '@angular/core/testing';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupCountApi2 } from '@modules/shared/models/sports-group-count-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { BehaviorSubject, defer, Observable, of, Subject, throwError } from 'rxjs';
import { Recommendation } from '../api-providers/recommendation';
import { MatchesRepository } from '../api-repository/matches-repository.service';
import { OfferRefreshService } from '../api-repository/offer-refresh.service';
import { RecommendationsRepository } from '../api-repository/recommendations-repository.service';
import { SportsGroupsRepository } from '../api-repository/sports-groups-repository.service';
import { VisibilityService } from '../visibility/visibility.service';
import { RecommendationsShared } from './recommendations-shared.service';
import { RecommendedCompetition } from './recommended-competition';

const offline = () => throwError(() => new Error('offline'));
const entry = (subjectId: number | string, category: string, subcategory = '') =>
  new Recommendation(subjectId, category, subcategory, 'regular', 1);

/**
 * League 404 is unknown at first and "stream" is neither league nor match, so the group "gone"
 * resolves to nothing and has to drop out. The top matches stand in reverse of the order in which
 * the look-up answers, which shows that the operator's order wins.
 */
const GROUPS = new Map([
  ['2026', [entry(9, 'league'), entry(404, 'league')]],
  ['gone', [entry(404, 'league'), entry('x', 'stream')]],
  ['top', [entry('bc:2', 'event'), entry('bc:1', 'event'), entry('', 'event')]],
  ['', [entry(9, 'league'), entry('bc:1', 'event'), entry(7, 'league'), entry('x', 'stream')]],
]);
/**
 * League 7 is also in the regular groups, so lists that join both kinds must drop its second
 * mention.
 */
const ESPORT = new Map([['', [entry(8, 'league'), entry(7, 'league')]]]);

const matchOf = (id: string, isVisible = true) => ({ id, state: { isVisible } }) as MatchApi2;

/** What each stream gave: ids in place of records. */
function follow(stream$: Observable<unknown>): () => unknown {
  // Emptied by each reading, since splice removes what it returns.
  const values: unknown[] = [];
  stream$.subscribe((value) => values.push(idsOf(value)));
  return () => values.splice(0);
}

/**
 * Nested lists keep their shape, so groups stay distinguishable. A plain id such as 9 has no id of
 * its own and is returned as it is, which lets streams of ids and streams of records share one
 * reader.
 */
function idsOf(value: unknown): unknown {
  if (Array.isArray(value)) {
    return value.map(idsOf);
  }
  return value instanceof RecommendedCompetition
    ? (value.league ?? value.match)?.id
    : ((value as { id?: unknown }).id ?? value);
}

/** The look-ups answer in the order of the ids. The functions can be told to fail. */
function setUp() {
  // Serves both as the numbers of the leagues and as the list of those that exist: a test deletes
  // a key to take a league out of the offer, or sets a new number to change it.
  const counts = new Map([7, 8, 9].map((id) => [id, id]));
  // Two steps lead from a league to its sport: league 9 has parent 19, which has parent 119, which
  // has none and carries the label "s119".
  const league = (id: number) =>
    new SportsGroupWithCountApi2(id, `Liga ${id}`, new SportsGroupCountApi2(counts.get(id)!), id + 10, 1, '');
  const parent = (id: number) => new SportsGroupWithCountApi2(id, '', null, id < 100 ? id + 100 : null, 1, `s${id}`);

  const active$ = new BehaviorSubject(true);
  const refresh$ = new Subject<void>();
  // Called through defer, thus once for each subscription and not once for each stream built. A
  // retry therefore meets whatever the mock is set to by then, and the number of calls is the
  // number of real requests.
  const request = vi.fn<() => Observable<typeof GROUPS>>(() => of(GROUPS));
  const findMatches = vi.fn<(ids: string[]) => Observable<MatchApi2[]>>((ids) =>
    of([...ids].sort().map((id) => matchOf(id))),
  );
  // Ids above 10 are parents, except 404, which like the small ids is a league only while counts
  // has it; others are left out of the answer. The second parameter is declared so that a test can
  // read it from the recorded calls.
  const findGroups = vi.fn((ids: number[], _fresh = false) =>
    of(ids.toSorted().flatMap((id) => (id > 10 && id !== 404 ? parent(id) : counts.has(id) ? league(id) : []))),
  );
  TestBed.configureTestingModule({
    providers: [
      { provide: OfferRefreshService, useValue: { refresh$, offerRefresh$: refresh$ } },
      { provide: VisibilityService, useValue: { isAppActive: () => active$ } },
      {
        provide: RecommendationsRepository,
        useValue: {
          getRecommendationsBySubcategory: () => defer(request),
          getEsportRecommendationsBySubcategory: () => of(ESPORT),
        },
      },
      { provide: MatchesRepository, useValue: { getMatchesByIds: findMatches } },
      { provide: SportsGroupsRepository, useValue: { getSportsGroupsByIds: findGroups } },
    ],
  });
  // The time passes while the app is inactive, so timers that fall due in between run in the
  // background, before the return is announced.
  const stayAway = (milliseconds: number) => {
    active$.next(false);
    vi.advanceTimersByTime(milliseconds);
    active$.next(true);
  };
  return {
    shared: TestBed.inject(RecommendationsShared),
    counts,
    refresh$,
    request,
    findMatches,
    findGroups,
    stayAway,
  };
}

describe('recommendations', () => {
  // Has to come before setUp, so that the timers and times used by the service are the fake ones.
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('come in the order of the operator, without what the offer no longer has', () => {
    const { shared, request } = setUp();
    const streams = {
      all: follow(shared.resolvedAllRecommendedSubcategories$),
      withLeagues: follow(shared.allRecommendedLeagueSubcategories$),
      general: follow(shared.resolvedGeneralRecommended$),
      generalEsport: follow(shared.resolvedGeneralEsportRecommended$),
      top: follow(shared.topEventsRecommended$),
      events: follow(shared.eventsRecommended$),
      leagues: follow(shared.promotedLeaguesShared$),
      leaguesIds: follow(shared.leaguesRecommended$),
      regularLeagues: follow(shared.promotedRegularLeaguesShared$),
    };
    // Some streams begin with an empty list before the look-ups are in, so only the last value
    // counts.
    const latest = Object.entries(streams).map(([name, values]) => [name, (values() as unknown[]).at(-1)]);
    // The ids of leagues are read without a look-up, so 404 stays there: 9, 404, 404, 9, 7 and
    // then 8, 7 become 9, 404, 7, 8. The ids of events keep their repetition, as nothing removes
    // it.
    expect(Object.fromEntries(latest)).toEqual({
      all: [[9], ['bc:2', 'bc:1'], [9, 'bc:1', 7]],
      withLeagues: [[9], [9, 'bc:1', 7]],
      general: [9, 'bc:1', 7],
      generalEsport: [8, 7],
      top: ['bc:2', 'bc:1'],
      events: ['bc:2', 'bc:1', 'bc:1'],
      leagues: [9, 7, 8],
      leaguesIds: [9, 404, 7, 8],
      regularLeagues: [9, 7],
    });
    expect(request).toHaveBeenCalledOnce();
  });

  it('are missing only as long as they cannot be loaded', () => {
    const { shared, request, findMatches, findGroups } = setUp();
    request.mockImplementationOnce(offline);
    const general = follow(shared.resolvedGeneralRecommended$);
    expect(general()).toEqual([[]]);

    // A failed look-up of matches and an empty answer for groups both have to lead to another try.
    // Each applies to one call only, so the next round succeeds.
    findMatches.mockImplementationOnce(offline);
    findGroups.mockReturnValueOnce(of([]));
    vi.advanceTimersByTime(5000);
    expect(general()).toEqual([[]]);

    vi.advanceTimersByTime(5000);
    // Both look-ups recover in this step, but one after the other: the leagues come first, and the
    // match then takes its place between them.
    expect(general()).toEqual([
      [9, 7],
      [9, 'bc:1', 7],
    ]);
  });

  it('are looked up three more times, then each time the offer may be reached again', () => {
    const { shared, findMatches, refresh$ } = setUp();
    findMatches.mockImplementation(offline);
    const top = follow(shared.topEventsRecommended$);
    // Far longer than the retries need, so the count of four, the first try and three more, is
    // final until the offer refreshes.
    vi.advanceTimersByTime(600_000);
    expect(findMatches).toHaveBeenCalledTimes(4);
    findMatches.mockReturnValue(of([matchOf('bc:1')]));
    refresh$.next();
    // The failed retries add no further empty lists, and the refresh brings the match without any
    // wait.
    expect(top()).toEqual([[], ['bc:1']]);
  });

  it('have new numbers after a long time away, and readers hear only of changes', () => {
    const { shared, counts, findGroups, stayAway } = setUp();
    const leagues = follow(shared.promotedRegularLeaguesShared$);
    // By then nobody looks any more for the league that has gone.
    vi.advanceTimersByTime(60_000);
    leagues();
    // Forgets the calls so far but keeps the answers.
    findGroups.mockClear();
    counts.set(7, 70);
    // Exactly three minutes are not yet long enough; one millisecond more is.
    stayAway(180_000);
    expect(findGroups).not.toHaveBeenCalled();

    stayAway(180_001);
    expect(findGroups.mock.calls.every(([, fresh]) => fresh)).toBe(true);
    // The ids are the same, but the number of league 7 went from 7 to 70, and the comparison
    // covers the whole records.
    expect(leagues()).toEqual([[9, 7]]);

    // When no group is found at all, readers keep the leagues they have.
    findGroups.mockReturnValue(of([]));
    stayAway(180_001);
    expect(leagues()).toEqual([]);
  });

  it('lose their matches that are over by the next day, whether or not the page was looked at', () => {
    const { shared, findMatches, stayAway } = setUp();
    const top = follow(shared.topEventsRecommended$);
    expect(top()).toEqual([['bc:2', 'bc:1']]);
    // Used up by the first look-up after the return; the answer set below serves the retry five
    // seconds later. Until then the old list stands, so nothing is emitted.
    findMatches.mockImplementationOnce(offline);
    findMatches.mockImplementation(() => of([matchOf('bc:1'), matchOf('bc:2', false)]));
    stayAway(8 * 3_600_000);
    expect(top()).toEqual([]);
    vi.advanceTimersByTime(5000);
    expect(top()).toEqual([['bc:1']]);

    // Here the app stays active and time alone sets off the look-up. Unlike the leagues above,
    // matches that are no longer found do empty the list.
    findMatches.mockImplementation(() => of([]));
    vi.advanceTimersByTime(8 * 3_600_000);
    expect(top()).toEqual([[]]);
  });

  it('know the sport of each league, also after an exchange of leagues', () => {
    const { shared, counts, stayAway } = setUp();
    let disciplines: object = {};
    shared.disciplinesForPromotedLeagues$.subscribe((found) => (disciplines = found));
    expect(disciplines).toMatchObject({ 9: { label: 's119' }, 7: { label: 's117' }, 8: { label: 's118' } });
    // League 404 takes the place of 8, and the absence below is long enough for a new look-up.
    counts.delete(8);
    counts.set(404, 1);
    stayAway(200_000);
    // Whole-number keys are listed in ascending order, whatever the order of the leagues.
    expect(Object.keys(disciplines)).toEqual(['7', '9', '404']);
  });
});
