/*
 * Checks which messages the controller sends to the top display as matches pass through its
 * operator. `openPage` subscribes a subject to that operator and puts a spy in place of `send`,
 * and `actions` lists the action of each message so far. Timers are faked, so a test moves 100 ms
 * on before it expects a picture.
 */
import { TestBed } from '@angular/core/testing';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { match } from '@testing/offer-records';
import { provideUser, TestUser } from '@testing/test-user';
import { Subject } from 'rxjs';
import { MatchDetailsTerminalController } from './match-details-terminal-controller';

describe('MatchDetailsTerminalController', () => {
  // Only this match carries a livescore id, which is what sets it apart from `plain`.
  const live = match('m:1', { integrations: { livescorepro_id: 'lsp-1' } });
  const plain = match('m:2');

  function openPage() {
    TestBed.configureTestingModule({ providers: [MatchDetailsTerminalController, provideUser(new TestUser())] });
    const display = TestBed.inject(TopDisplayService);
    const sent = vi.spyOn(display, 'send').mockReturnValue();
    const match$ = new Subject<MatchApi2>();
    match$.pipe(TestBed.inject(MatchDetailsTerminalController).setVisuOnTopDisplay()).subscribe();
    return { display, match$, actions: () => sent.mock.calls.map(([text]) => JSON.parse(text).action) };
  }

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('shows each match once, again on a screen that has begun anew, and no more when its picture fails', () => {
    const { display, match$, actions } = openPage();
    match$.next(live);
    match$.next(live);
    vi.advanceTimersByTime(100);
    expect(actions()).toEqual(['match']);
    display.setMainDisplayInitialized(true);
    vi.advanceTimersByTime(100);
    expect(actions()).toEqual(['match', 'match']);
    // The event's name contains the match id, so it concerns `live`. The second failure adds no
    // further "default".
    const fail = () => window.dispatchEvent(new Event('widgetStatscore.m:1.error'));
    fail();
    fail();
    expect(actions()).toEqual(['match', 'match', 'default']);
  });

  it('shows nothing of a match without a picture, and sends nothing after the page has closed', () => {
    const { display, match$, actions } = openPage();
    match$.next(plain);
    vi.advanceTimersByTime(100);
    expect(actions()).toEqual([]);
    display.setMainDisplayInitialized(true);
    vi.advanceTimersByTime(100);
    expect(actions()).toEqual(['default']);
    match$.next(live);
    // The page closes before the 100 ms have passed, so no "match" follows; "video" is the last
    // action sent.
    TestBed.resetTestingModule();
    vi.advanceTimersByTime(100);
    expect(actions()).toEqual(['default', 'video']);
  });
});
