import { TestBed } from '@angular/core/testing';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { CLASSIC_OFFER } from '@modules/core/api/classic-offer';
import { UserInfo } from '@modules/shared/models/user-info';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { Observable, of, Subject, take, throwError } from 'rxjs';
import { CarouselService } from './carousel.service';
import { SlideWithMatch } from './slide';

describe('the slides of the content file', () => {
  let user: TestUser & { getInfo?: () => Observable<UserInfo | null> };
  let file$: Observable<unknown>;
  let shown: (readonly SlideWithMatch[])[];

  beforeEach(() => {
    vi.useFakeTimers();
    user = new TestUser();
    shown = [];
  });
  afterEach(() => vi.useRealTimers());

  function follow(api2Enabled: boolean, repository: object = {}, classic: object = {}): void {
    // The service takes the way of the first-generation offer if that is provided, and the
    // repository's otherwise; the flag therefore sets both the environment and the offer.
    TestBed.configureTestingModule({
      providers: [
        provideUser(user),
        provideEdition({ environment: { api2Enabled } }),
        { provide: CmsService, useValue: { getSlider: () => file$ } },
        { provide: MatchesRepository, useValue: repository },
        { provide: CLASSIC_OFFER, useValue: api2Enabled ? undefined : { matches: classic } },
      ],
    });
    TestBed.inject(CarouselService)
      .getSlider()
      .subscribe((slides) => shown.push(slides));
  }

  it('ask who looks at them until that is known, and follow who signs in', () => {
    const role = { userRestrictionType: 'User allowance mode', userRestrictionConfig: { roles: ['vip'] } };
    // The null is no slide and is dropped on reading, so it appears in none of the lists below.
    file$ = of([{ header: 'all' }, null, { header: 'vip', ...role }]);
    let tries = 0;
    user.getInfo = () => {
      tries++;
      // The first request fails and the second one signs in a user with the role that the
      // restricted slide asks for.
      return tries === 1
        ? throwError(() => new Error('offline'))
        : user
            .become({ roles: ['vip'] })
            .getUserInfoData()
            .pipe(take(1));
    };
    follow(true, { getMatchesByIds: () => of([]), getPrimaryMarketsForMatchesIds: () => of([]) });
    vi.advanceTimersByTime(0);
    // As long as nobody knows who is looking, not even the unrestricted slide is shown.
    expect([tries, shown]).toEqual([1, []]);
    vi.advanceTimersByTime(3000);
    const headers = () => shown.at(-1)?.map(({ header }) => header);
    expect([tries, headers()]).toEqual([2, ['all', 'vip']]);
    // The file isn't read anew: the change of user alone filters the same slides again.
    user.become({ login: 'rafael', roles: [] });
    expect(headers()).toEqual(['all']);
  });

  it('are none while the file fails, which is asked for again', () => {
    let isDown = true;
    file$ = new Observable((subscriber) => (isDown ? subscriber.error(new Error('502')) : subscriber.next([{}])));
    user.become();
    follow(false);
    // The failure counts as an empty list, which is emitted once, since no matches are looked up
    // for it.
    expect(shown).toEqual([[]]);
    isDown = false;
    vi.advanceTimersByTime(3000);
    // The slide comes twice although it names no match: once at once, and once from the step that
    // attaches matches.
    expect(shown).toEqual([[], [{}], [{}]]);
  });

  it('stand at once, and without a match that fails', () => {
    const slides = [{ matchId: 'bc:1' }, { matchId: 7 }, {}];
    file$ = of(slides);
    user.become();
    const market = { matchId: 'bc:1', selections: [1, 2, 3, 4] };
    // Stays open without an answer, which holds back the second list while the first one is
    // already there.
    const matches$ = new Subject<unknown>();
    const asked = vi.fn(() => matches$);
    follow(true, { getMatchesByIds: asked, getPrimaryMarketsForMatchesIds: () => of([market]) });
    // The number 7 belongs to the other offer and the last slide has no match, so one id is left
    // to ask for.
    expect(asked).toHaveBeenCalledWith(['bc:1']);
    expect(shown).toEqual([slides]);
    matches$.error(new Error('500'));
    // The markets are requested separately and survive the failure of the matches: the first slide
    // has its market and three of four selections, but no match.
    expect(shown).toEqual([
      slides,
      [{ matchId: 'bc:1', markets: [market], selections: [1, 2, 3] }, { matchId: 7 }, {}],
    ]);
  });

  it('take the matches of the first-generation offer by their numbers', async () => {
    // Of these, '7' and 8 lead to a request; '0' stands for no match, and 'bc:1' is no number.
    file$ = of([{ matchId: '7' }, { matchId: '0' }, { matchId: 'bc:1' }, { matchId: 8 }]);
    user.become();
    const market = { selections: [1, 2, 3, 4] };
    const match = { primaryMarkets: [market] };
    const getMatch = vi.fn((id: number) => (id === 7 ? Promise.resolve(match) : Promise.reject(new Error('500'))));
    follow(false, {}, { getMatch });
    // The asynchronous variant also lets the promises of getMatch settle before the lists are
    // compared.
    await vi.advanceTimersByTimeAsync(0);
    expect(getMatch.mock.calls).toEqual([[7], [8]]);
    // The first list, without matches, is cut off. The text '7' has become the number 7, and the
    // slide with the failed match 8 keeps its place.
    expect(shown.slice(1)).toEqual([
      [
        { matchId: 7, match, markets: [market], selections: [1, 2, 3] },
        { matchId: '0' },
        { matchId: 'bc:1' },
        { matchId: 8 },
      ],
    ]);
  });
});
