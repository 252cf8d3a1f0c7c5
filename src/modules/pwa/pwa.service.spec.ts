/*
 * Runs the real PwaService against stubs for remote config, store and analytics, with fake install
 * events sent through the window. Each test builds a service, lets browser, campaign and page
 * changes arrive in a chosen order, and compares the recorded banner values. Banner memory lives
 * in localStorage, so it is emptied before each test.
 */
import { TestBed } from '@angular/core/testing';
import { AnalyticsService } from '@modules/analytics/analytics.service';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { Store } from '@ngrx/store';
import { BehaviorSubject } from 'rxjs';
import { PwaService } from './pwa.service';

describe('the offer to install the app', () => {
  const sendAnalytics = vi.fn();

  beforeEach(() => {
    localStorage.clear();
    sendAnalytics.mockReset();
  });
  afterEach(() => TestBed.resetTestingModule());

  function announce() {
    let answer!: (outcome: string) => Promise<void>;
    const userChoice = new Promise((resolve) => {
      answer = async (outcome) => {
        resolve({ outcome });
        // The service attached its own handler to userChoice during the dispatch, so that one has
        // run by the time this wait ends.
        await userChoice;
      };
    });
    const prompt = vi.fn(async () => undefined);
    // Without cancelable, preventDefault() would have no effect and the check of defaultPrevented
    // below would fail.
    const event = Object.assign(new Event('beforeinstallprompt', { cancelable: true }), { userChoice, prompt });
    window.dispatchEvent(event);
    expect(event.defaultPrevented).toBe(true);
    return { answer, prompt };
  }

  function start(campaign = '7') {
    // The initial false is filtered out by the service, so the campaign is read only once fetch()
    // sends true.
    const fetchedAndActivated$ = new BehaviorSubject(false);
    const subPage = new BehaviorSubject('live');
    TestBed.configureTestingModule({
      providers: [
        { provide: RemoteConfigService, useValue: { fetchedAndActivated$, getValue: () => campaign } },
        { provide: Store, useValue: { select: () => subPage } },
        { provide: AnalyticsService, useValue: { sendAnalytics } },
      ],
    });
    const pwa = TestBed.inject(PwaService);
    const shown: boolean[] = [];
    pwa.showPWABanner$.subscribe((isShown) => shown.push(isShown));
    return { pwa, shown, subPage, fetch: () => fetchedAndActivated$.next(true) };
  }

  it('comes with the next page once browser and campaign are ready, and stands back on the one that offers the app', () => {
    // The early listener on the window works once per load of its module. This has to stay the
    // first announcement in the file, or none would be caught before the service starts.
    announce();
    const { pwa, shown, subPage, fetch } = start();
    fetch();
    // The page "live" came before the campaign was ready, so it was dropped and nothing has been
    // shown yet.
    expect([pwa.pwaAvailable$.value, shown]).toEqual([true, []]);
    subPage.next('pre-matches');
    subPage.next('mobile-app');
    subPage.next('live');
    expect(shown).toEqual([true, false, true]);
  });

  // A text such as "soon" gives NaN and then 0, and 0 is not above the remembered 0.
  it.each(['', 'soon', '0'])('has no banner without a campaign ("%s")', (campaign) => {
    const { shown, subPage, fetch } = start(campaign);
    fetch();
    announce();
    subPage.next('pre-matches');
    expect(shown).toEqual([false]);
  });

  it('comes back after a refusal only with the next campaign', () => {
    const restart = (campaign: string) => {
      // A fresh service is needed, since the answered campaign is read from storage only on
      // construction.
      TestBed.resetTestingModule();
      const run = start(campaign);
      run.fetch();
      announce();
      run.subPage.next('pre-matches');
      return run;
    };
    restart('7').pwa.closePwaNotification();
    expect(localStorage.getItem('showPWANotification')).toBe('7');
    // With 7 remembered, 7 > 7 keeps the banner away and 8 > 7 brings it back.
    expect([restart('7').shown, restart('8').shown]).toEqual([[false], [true]]);
  });

  it.each([
    ['accepted', '7', [['add_pwa_to_homescreen']]],
    ['dismissed', null, []],
  ])('that the user has %s is over', async (outcome, kept, events) => {
    const { pwa, shown, subPage, fetch } = start();
    fetch();
    const { answer, prompt } = announce();
    subPage.next('pre-matches');
    pwa.addToHomeScreen();
    await answer(outcome);
    subPage.next('live');
    pwa.addToHomeScreen();
    // The second addToHomeScreen() finds no event any more, hence one prompt call. The last false
    // comes from the page change.
    expect([pwa.pwaAvailable$.value, shown, prompt.mock.calls.length]).toEqual([false, [true, false, false], 1]);
    expect([localStorage.getItem('showPWANotification'), sendAnalytics.mock.calls]).toEqual([kept, events]);
  });
});
