/*
 * Drives TopDisplayRequests from outside: the tests send messages through
 * window.onTerminalMessage, then look at the display's state, the bets, or the answers caught by
 * window.TerminalSendMessage. In each test start has to come before receive, because it sets up
 * the injector and creates the service, whose constructor begins to listen. The real
 * TopDisplayService stands between, so its reading and writing of envelopes is covered as well.
 */
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipSelectionsApi2Service } from '@modules/betslip/services/picks/betslip-selections-api2.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { TopDisplaySelectedAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { DisplayStorageService } from './display-storage.service';
import { TopDisplayRequests } from './top-display-requests.service';
import { topDisplayRoutes } from './top-display.routes';

const { carousel, couponSummary, iframeSrc, lottery, tv2, visualization } = TopDisplaySelectedAction;

describe('TopDisplayRequests', () => {
  // Shared by all tests and emptied in place before each.
  const answers: string[] = [];
  /** The other screen's message, as the host delivers it. */
  const receive = (action: string, data?: unknown) => {
    const message = JSON.stringify({ action, data });
    // The message is text inside the text of data, which is inside the text of the envelope, and
    // that is turned into text once more before it is escaped. A layer less, and the reader would
    // unpack the wrong thing.
    const envelope = JSON.stringify({ uuid: crypto.randomUUID(), data: JSON.stringify({ message }) });
    window.onTerminalMessage?.(1, escape(JSON.stringify(envelope)));
  };
  const start = (topDisplayDefault?: string) => {
    TestBed.configureTestingModule({
      providers: [
        provideEdition({ environment: { terminal: { topDisplayDefault } } }),
        provideSettings({}),
        provideUser(new TestUser()),
        { provide: LocalStorageService, useClass: DisplayStorageService },
      ],
    });
    // Injecting the service is what makes it listen, so tests that need neither result call start,
    // too.
    return { requests: TestBed.inject(TopDisplayRequests), display: TestBed.inject(TopDisplayService) };
  };

  beforeEach(() => {
    answers.length = 0;
    // Answers leave escaped; they are kept in legible form, so that a test can search them for a
    // word.
    window.TerminalSendMessage = (_source, text) => answers.push(unescape(text));
  });
  afterEach(() => {
    // Otherwise the pretended host would outlast the test.
    delete window.TerminalSendMessage;
  });

  it('shows what the main screen asks for, and what it showed before where an address is missing', () => {
    const { requests, display } = start();
    receive('match', { match: { id: 1, livescoreproId: 5 } });
    expect([display.selectedAction, display.match?.id]).toEqual([visualization, 1]);
    // Without a livescoreproId or scoreframeId the former match stays, hence id 1 again below.
    receive('match', { match: { id: 2 } });
    expect([display.selectedAction, display.match?.id]).toEqual([visualization, 1]);
    receive('lottery', 'https://lottery.example/');
    receive('iframeSrc', { iframeSrc: 'https://game.example/' });
    expect([display.selectedAction, display.iframeSrc]).toEqual([iframeSrc, 'https://game.example/']);
    // No address this time: the one from the first lottery message comes back, although a game's
    // has been shown in between.
    receive('lottery');
    expect([display.selectedAction, display.iframeSrc]).toEqual([lottery, 'https://lottery.example/']);
    // A boost alone is stored, but the lottery stays on the screen.
    receive('couponSummary', { couponRateBoostData: { nextRateBoostValuePercent: 5 } });
    expect([display.selectedAction, requests.couponData]).toEqual([
      lottery,
      { couponRateBoostData: { nextRateBoostValuePercent: 5 } },
    ]);
    receive('couponSummary', { couponData: { bets: [] } });
    expect(display.selectedAction).toBe(couponSummary);
    // One answer for each of the seven messages so far.
    expect(answers).toHaveLength(7);

    // A match message without a match gets no answer, so the count stays at seven.
    receive('match');
    expect(answers).toHaveLength(7);
    // No default was given to start, so this ends at the carousel, with match and address cleared.
    receive('video');
    expect([display.selectedAction, display.match, display.iframeSrc]).toEqual([carousel, null, null]);
  });

  it('goes back to what the edition wants', () => {
    const { display } = start('tv2');
    receive('video');
    expect(display.selectedAction).toBe(tv2);
  });

  it('lets go of the picks that the customer has removed, and leaves those on the device alone', () => {
    // Put there before start and compared at the end, to show that the device's own betslip was
    // not written over.
    const stored = JSON.stringify({ bets: [{ id: 'the customer’s' }] });
    localStorage.setItem('betslip', stored);
    start();
    addBets(bet('11', 2), bet('12', 3));
    const ids = () => TestBed.inject(BetsService).getSelectionsIds();
    receive('changeSelection', { selectionsIds: { 11: true, 12: true } });
    // Two ids before and two after: the number hasn't fallen, so 12 stays in the list although it
    // is missing here.
    receive('changeSelection', { selectionsIds: { 11: true, 13: true } });
    expect(ids()).toEqual(['11', '12']);
    // Now two become one. Of the former 11 and 13 only 11 is missing, so it is deleted; 12 was not
    // in the former record and stays.
    receive('changeSelection', { selectionsIds: { 13: true } });
    expect(ids()).toEqual(['12']);
    expect(TestBed.inject(BetslipService).changeSelection.value).toEqual({ 13: true });
    // Selections are never answered, hence the empty list.
    expect([answers, localStorage.getItem('betslip')]).toEqual([[], stored]);
    localStorage.removeItem('betslip');
  });

  it('marks the odds that the customer has picked', () => {
    start();
    const { providers = [] } = topDisplayRoutes.find(({ path }) => path === 'tv')!;
    // The providers of the real route, in an injector of their own below the root one, as the
    // router would make it. So the test fails if the route stops replacing the service.
    const page = createEnvironmentInjector(providers, TestBed.inject(EnvironmentInjector));
    let marked: readonly string[] = [];
    page
      .get(BetslipSelectionsApi2Service)
      .getActiveSelections()
      .subscribe((ids) => (marked = ids));
    receive('changeSelection', { selectionsIds: { 'bc:11': true } });
    expect(marked).toEqual(['bc:11']);
    receive('changeSelection', { selectionsIds: {} });
    expect(marked).toEqual([]);
    page.destroy();
  });

  it('tells the main screen what a game says to it, once', () => {
    start();
    const say = (data: unknown) => window.dispatchEvent(new MessageEvent('message', { data }));
    // Nobody listens yet, so this one is lost.
    say({ toScreen: 'lower', type: 'LEAP_A', content: 'early' });
    receive('startLeapCommunication');
    // The second request must not add a second listener; if it did, the message below would be
    // sent twice.
    receive('startLeapCommunication');
    // Both requests were answered themselves, and those answers must not be counted.
    answers.length = 0;
    say({ toScreen: 'lower', type: 'LEAP_A', content: 'yes' });
    // This one and the next two must be ignored: the wrong screen, a type without the LEAP_
    // beginning, and bare text instead of an object.
    say({ toScreen: 'upper', type: 'LEAP_A', content: 'no' });
    say({ toScreen: 'lower', type: 'OTHER', content: 'no' });
    say('LEAP_');
    expect(answers).toHaveLength(1);
    expect(answers[0]).toContain('leapMessageLower');
  });
});
