/*
 * Checks with fake time what becomes of a press: a pick, an open widget, a sign-in or nothing.
 * `start` builds a new service and writes the events of buttons 1 and 2 into one list, and `hold`
 * plays a whole press against it. The clock moves only where a test moves it, so the milliseconds
 * in the expected lists are exact.
 */
import { TestBed } from '@angular/core/testing';
import { ScenicViewService } from '@modules/main-site-container/scenic-view.service';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideRouterState } from '@store/router-state.providers';
import { BehaviorSubject } from 'rxjs';
import { FastBetWidgetControlService } from './fast-bet-widget-control.service';
import { FastBetWidgetState } from './fast-bet-widget-state';

describe('a press on an odds button', () => {
  const navigateToLogin = vi.fn(async () => true);
  let control: FastBetWidgetControlService;
  let events: string[];

  function start({ signedIn = true, fullScreen = false } = {}): void {
    TestBed.configureTestingModule({
      providers: [
        provideRouterState(),
        { provide: AuthorizationService, useValue: { isLoggedIn: new BehaviorSubject(signedIn) } },
        { provide: NavigationService, useValue: { navigateToLogin } },
      ],
    });
    TestBed.inject(ScenicViewService).selectedFullScreenContainer.set(
      fullScreen ? ScenicViewContainer.first : undefined,
    );
    control = TestBed.inject(FastBetWidgetControlService);
    const start = Date.now();
    events = [];
    for (const id of [1, 2]) {
      control.standardRateClickForId(id).subscribe(() => events.push(`${id} pressed`));
      control
        .fastBetStateForId(id)
        .subscribe((state) => events.push(`${id} ${nameOf(state)} after ${Date.now() - start}`));
    }
  }

  // `willHide` has to be asked first, as a closing widget still counts as initialized. The
  // expectation holds each state to one rule: a moment is there exactly while the widget is open
  // and not closing.
  function nameOf({ isInitialized, willHide, initializedMoment }: FastBetWidgetState): string {
    expect(initializedMoment !== null).toBe(isInitialized && !willHide);
    return willHide ? 'closing' : isInitialized ? 'open' : 'closed';
  }

  function hold(id: number, time: number, releasedOn = id): void {
    control.rateClickDown$.next(id);
    vi.advanceTimersByTime(time);
    // The button's release comes before the document's: the first ends a waiting timer and may
    // yield the pick, the second decides about an early close.
    control.rateClickUp$.next(releasedOn);
    document.dispatchEvent(new MouseEvent('mouseup'));
  }

  beforeEach(() => {
    vi.useFakeTimers();
    navigateToLogin.mockClear();
  });
  afterEach(() => {
    TestBed.resetTestingModule();
    vi.useRealTimers();
  });

  // The rows stand on both sides of the limits. 149 is below 150 and picks; at 499 the release
  // closes the widget, which takes 500 more and ends at 999; at 500 it stays open.
  it.each([
    ['signed in', 0, []],
    ['signed in', 149, ['1 pressed']],
    ['signed in', 150, ['1 open after 150', '1 closing after 150', '1 closed after 650']],
    ['signed in', 499, ['1 open after 150', '1 closing after 499', '1 closed after 999']],
    ['signed in', 500, ['1 open after 150']],
    ['signed out', 100, ['1 pressed']],
    ['signed out', 300, []],
  ])('%s, held for %i ms: %j', (user, time, expected) => {
    start({ signedIn: user === 'signed in' });
    hold(1, time);
    vi.advanceTimersByTime(2000);
    expect(events).toEqual(expected);
    expect(navigateToLogin).not.toHaveBeenCalled();
  });

  it('counts for the button where it began, wherever it ends', () => {
    start();
    hold(1, 100, 2);
    vi.advanceTimersByTime(1000);
    expect(events).toEqual(['1 pressed']);
  });

  it('picks nothing while any widget is open or closing, and again once it has closed', () => {
    start();
    hold(1, 700);
    // The service awaits one release after the opening, and that came at 700, so this one closes
    // nothing.
    document.dispatchEvent(new MouseEvent('mouseup'));
    hold(2, 100);
    // The clock stands at 700 + 100 = 800 and closing lasts until 1300: the press from 800 to 900
    // picks nothing, the one from 1300 does.
    control.fastBetClose$.next(1);
    hold(2, 100);
    vi.advanceTimersByTime(400);
    hold(2, 100);
    expect(events).toEqual(['1 open after 150', '1 closing after 800', '1 closed after 1300', '2 pressed']);
  });

  it('opens the widget at once over the whole screen, or asks to sign in', () => {
    start({ fullScreen: true });
    hold(1, 100);
    vi.advanceTimersByTime(1000);
    expect(events).toEqual(['1 open after 0']);

    // A test module in use cannot be configured again, so the second `start` needs a reset.
    TestBed.resetTestingModule();
    start({ fullScreen: true, signedIn: false });
    hold(1, 100);
    expect(events).toEqual([]);
    expect(navigateToLogin).toHaveBeenCalledOnce();
  });
});
