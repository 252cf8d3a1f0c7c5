/*
 * Checks which visualization a match begins with and how the user's presses change it. The handler
 * and the selection helper are real; the fake MatchDetailsHelper passes stream requests to the
 * real repository, whose HTTP calls end in Angular's testing backend. Tests set up the user first,
 * then inject, and read the outcome from selectedVisualizationType$ or from the helper's direct
 * answer.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { match } from '@testing/offer-records';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { of } from 'rxjs';
import { MatchDetailsHelper } from './match-details-helper';
import { MatchDetailsUiHandler } from './match-details-ui-handler';
import { SelectedVisualizationHelper } from './selected-visualization-helper';

const { none, statscore, bcVizu, twitch, youtube, tvStreamBr } = VisualizationType;
const streamOf = (provider: string) => ({ enabled: true, countries: ['BR'], stream_provider: provider });

describe('What can be watched of a match', () => {
  let user: TestUser;
  let isMobileApp: boolean;
  const navigateToLogin = vi.fn();
  const addToQueue = vi.fn();

  beforeEach(() => {
    // The two spies are created once for all tests, so their calls must be wiped, or the count of
    // logins would include those of other tests.
    vi.resetAllMocks();
    // Storage outlives a single test; what one leaves there could change the first choice in the
    // next.
    localStorage.clear();
    isMobileApp = false;
    user = new TestUser();
    TestBed.configureTestingModule({
      providers: [
        MatchDetailsUiHandler,
        SelectedVisualizationHelper,
        provideUser(user),
        provideEdition({ environment: { countriesWithLimitedAccessToStreams: ['PT'] } }),
        provideHttpClient(),
        provideHttpClientTesting(),
        {
          provide: MatchDetailsHelper,
          useFactory: (matches: MatchesRepository) => ({
            isMobileApp,
            // Takes the match out of an array of one, so the caller has to pass an array here and
            // not an observable. Country and sign-in are fixed, whatever the test user is.
            getTvStream: ([{ id }]: [MatchApi2]) => matches.getMatchTvStream(id, 'BR', true),
          }),
          deps: [MatchesRepository],
        },
        { provide: EsportService, useValue: { isFromEsport$: of(false) } },
        { provide: NavigationService, useValue: { navigateToLogin } },
        { provide: RedirectionQueueService, useValue: { addToQueue } },
      ],
    });
  });

  // Stands here and not at the end of the test, so real timers return even when an expectation
  // fails.
  afterEach(() => vi.useRealTimers());

  // A row holds the title, the changes to the match, whether the user is signed in, the provider
  // in the stream answer and the expected type. The first two rows differ only in the sign-in: the
  // same 'br' stream gives TV to the user and the animation to the visitor.
  it.each<[string, Parameters<typeof match>[1], boolean, string | undefined, VisualizationType]>([
    ['the stream for a user in its country', { streams: streamOf('br') }, true, 'br', tvStreamBr],
    ['no TV for a visitor', { streams: streamOf('br') }, false, 'br', bcVizu],
    ['YouTube for everybody', { streams: streamOf('youtube') }, false, 'youtube', youtube],
    ['Twitch', { streams: streamOf('twitch') }, false, 'twitch', twitch],
    ['the statistics before the animation', { integrations: { livescorepro_id: '1' } }, false, undefined, statscore],
    ['no statistics that are for a coming match', { integrations: { scoreframe_id: '1' } }, false, undefined, bcVizu],
    ['nothing', { sports_groups_ids: [2, 20, 300] }, true, undefined, none],
  ])('begins with %s', (_, changes, isSignedIn, provider, type) => {
    if (isSignedIn) {
      user.become({ country_ip: 'BR' });
    }
    const shown = match('bc:1', changes);
    const helper = TestBed.inject(SelectedVisualizationHelper);
    const hasTwitch = shown.streams.stream_provider === 'twitch';
    expect(helper.getMatchVisualizationType(shown, isSignedIn, new MatchTvStreamApi2(provider), hasTwitch)).toBe(type);
  });

  it.each([
    ['is the stream as soon as its request succeeds', undefined, tvStreamBr],
    ['stays what the user has chosen before that', statscore, statscore],
  ])('%s', (_, chosen, expected) => {
    // Must come before the injection and the subscription, so that the delays they start run on
    // the fake clock.
    vi.useFakeTimers();
    user.become({ country_ip: 'BR' });
    const handler = TestBed.inject(MatchDetailsUiHandler);
    // Answers the stream requests that are waiting and takes them off the backend's list, so a
    // later call reaches only requests sent since. With none waiting it does nothing.
    const answer = (status: number, streams: object | null) => {
      TestBed.inject(HttpTestingController)
        .match(({ url }) => url.includes('/tv-streams/'))
        .forEach((request) => request.flush(streams, { status, statusText: 'answer' }));
      // Lets short delays after the answer run out before the test looks at the result.
      vi.advanceTimersByTime(100);
    };
    // Connects the two services: each automatic choice of the helper goes to the handler, where it
    // meets the user's own.
    TestBed.inject(SelectedVisualizationHelper)
      .getSelectedVisualizationType(of(match('bc:1', { streams: streamOf('br') })))
      .subscribe((type) => handler.toggleOnShowTvTwitch(type));
    // A failed request does not block the page: the animation is selected while the stream is
    // still unknown.
    answer(503, null);
    expect(handler.selectedVisualizationType$.value).toBe(bcVizu);
    if (chosen !== undefined) {
      // The press falls between the failure and the success, so the later stream has a user's
      // choice that it must not override.
      handler.toggleShowTvTwitch(chosen);
    }
    // Gives the retry time to go out, since the next answer can only reach a request that is
    // waiting.
    vi.advanceTimersByTime(2000);
    answer(200, [{ provider: 'br', urls: { hls: { url: 'https://video.example/1.m3u8' } } }]);
    expect(handler.selectedVisualizationType$.value).toBe(expected);
  });

  it('is off for every match after a second press, until the next one', () => {
    const handler = TestBed.inject(MatchDetailsUiHandler);
    const helper = TestBed.inject(SelectedVisualizationHelper);
    // Selects the statistics without a press, so the press that follows on the same type counts as
    // the second and switches them off.
    handler.toggleOnShowTvTwitch(statscore);
    handler.toggleShowTvTwitch(statscore);
    expect([handler.selectedVisualizationType$.value, helper.isVisuOff()]).toEqual([none, true]);
    // The user is a visitor, so TV leads to the login and the selection stays none. The press
    // still lifts the general switch-off, which is why the second value turns false.
    handler.toggleShowTvTwitch(tvStreamBr);
    expect([handler.selectedVisualizationType$.value, helper.isVisuOff()]).toEqual([none, false]);
    expect(navigateToLogin).toHaveBeenCalledTimes(1);
    // YouTube needs no sign-in, so the same visitor gets it at once.
    handler.toggleShowTvTwitch(youtube);
    expect(handler.selectedVisualizationType$.value).toBe(youtube);
  });

  it('switches the statistics and the stream of e-sports each by itself', () => {
    const handler = TestBed.inject(MatchDetailsUiHandler);
    // Presses one button with the current selection, as a template would pass it, and returns
    // whether statistics and stream are now visible, in that order.
    const press = (button: 'toggleDisplayingAbiosStats' | 'toggleDisplayingAbiosTwitch') => {
      const { selectedVisualizationType$: selected$ } = handler;
      handler[button](selected$.value);
      // Either can be visible in two ways: as the selected type, or through its force flag beside
      // the other one. The test checks only what is visible, not which of the two ways the handler
      // took.
      return [
        selected$.value === statscore || handler.forceShowAbiosStats,
        selected$.value === twitch || (selected$.value === statscore && handler.forceShowAbiosStream),
      ];
    };
    // The six presses end with both off, where they began. The second round would fail if a force
    // flag were left over from the first.
    for (let round = 0; round < 2; round++) {
      expect(press('toggleDisplayingAbiosStats')).toEqual([true, false]);
      expect(press('toggleDisplayingAbiosTwitch')).toEqual([true, true]);
      expect(press('toggleDisplayingAbiosStats')).toEqual([false, true]);
      expect(press('toggleDisplayingAbiosStats')).toEqual([true, true]);
      expect(press('toggleDisplayingAbiosTwitch')).toEqual([true, false]);
      expect(press('toggleDisplayingAbiosStats')).toEqual([false, false]);
    }
  });

  it('needs a verified account in some countries', () => {
    // PT is the country that the environment above lists as limited; the account is signed in but
    // not verified.
    user.become({ country_ip: 'PT', verified: false });
    const handler = TestBed.inject(MatchDetailsUiHandler);
    // The automatic way is refused as well as the press below: both end at the statistics instead
    // of YouTube.
    handler.toggleOnShowTvTwitch(youtube);
    expect(handler.selectedVisualizationType$.value).toBe(statscore);
    handler.toggleShowTvTwitch(youtube);
    expect(handler.selectedVisualizationType$.value).toBe(statscore);
    // Holds if either of the two calls has put the modal into the queue.
    expect(addToQueue).toHaveBeenCalledWith('restricted-streams', 'modal', {}, {});
  });
});
