/*
 * Runs the position gate against a stubbed geolocation and a fake clock. The stub only records
 * requests; a test answers the latest one by hand, as a success or a failure, and then reads the
 * gate's three subjects. What the device remembers is set before the gate is created, because its
 * constructor reads it.
 */
import { TestBed } from '@angular/core/testing';
import { GEO_BLOCKING_CONFIG } from './geo-blocking-config';
import { GeoBlockingService } from './geo-blocking.service';

/**
 * A triangle whose slanted side is at longitude 9 where latitude is 1: longitude 1 lies before it
 * and is inside, 20 lies beyond it and is outside.
 */
const area = { type: 'Polygon', coordinates: [[[0, 0] as const, [10, 0] as const, [0, 10] as const]] } as const;
const inside = { longitude: 1, latitude: 1 };
const outside = { longitude: 20, latitude: 1 };

describe('the position gate', () => {
  const requests = vi.fn<Geolocation['getCurrentPosition']>();

  beforeEach(() => {
    // The gate starts its interval in the constructor, so the clock must be faked before any test
    // creates it.
    vi.useFakeTimers();
    vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: requests } });
    vi.spyOn(console, 'error').mockReturnValue();
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    // A mark left over from one test would make the next gate ask for the position by itself and
    // upset the counts.
    localStorage.clear();
    requests.mockReset();
  });

  function start(config = {}) {
    // The test's own settings are spread last, so an empty allow list replaces the triangle.
    const useValue = { allow: [{ features: [{ geometry: area }] }], allowIfDeny: false, ...config };
    TestBed.configureTestingModule({
      providers: [{ provide: GEO_BLOCKING_CONFIG, useValue: { checkLocationInterval: 60000, ...useValue } }],
    });
    const gate = TestBed.inject(GeoBlockingService);
    return {
      gate,
      // The first argument of the recorded call is the success callback and the second the failure
      // callback. Without a request, both helpers do nothing.
      find: (coords: object) => requests.mock.lastCall?.[0]({ coords } as GeolocationPosition),
      fail: () => requests.mock.lastCall?.[1]?.({ code: 1 } as GeolocationPositionError),
      state: () => [gate.blockApp$.value, gate.available$.value, gate.geolocationAvailable$.value],
    };
  }

  it('stays open and asks for nothing where every place is allowed', () => {
    localStorage.setItem('geolocationAvailable', 'true');
    const { gate } = start({ allow: [] });
    // Two full intervals pass, and the remembered success is set as well, yet neither leads to a
    // request.
    vi.advanceTimersByTime(120000);
    expect(gate.blockApp$.value).toBe(false);
    expect(requests).not.toHaveBeenCalled();
  });

  it('is closed until the user has asked for a look, then follows the position', () => {
    // Even with allowIfDeny the gate starts closed: that setting counts once a request has failed,
    // not before one is made.
    const { gate, find, state } = start({ allowIfDeny: true });
    vi.advanceTimersByTime(120000);
    expect(requests).not.toHaveBeenCalled();
    expect(gate.blockApp$.value).toBe(true);

    gate.checkCurrentPosition();
    find(inside);
    expect(state()).toEqual([false, true, true]);

    // The first success lets the interval through, so one minute later the second request goes out
    // unasked.
    vi.advanceTimersByTime(60000);
    expect(requests).toHaveBeenCalledTimes(2);
    find(outside);
    expect(state()).toEqual([true, false, true]);
    expect(localStorage.getItem('geolocationAvailable')).toBe('true');
  });

  it.each([true, false])('asks again every 5 s after a failure, open meanwhile: %s', (allowIfDeny) => {
    localStorage.setItem('geolocationAvailable', 'true');
    const { gate, find, fail, state } = start({ allowIfDeny });
    // The remembered success already made the constructor ask once, so this is the second request.
    gate.checkCurrentPosition();
    expect(requests).toHaveBeenCalledTimes(2);
    fail();
    // Both failures answer the same request. The second replaces the timer of the first, so five
    // seconds later there is one new request, the third, and not two.
    fail();
    // The middle value is still its initial true, because a failure says nothing about whether the
    // place is allowed.
    expect(state()).toEqual([!allowIfDeny, true, false]);
    expect(localStorage.getItem('geolocationAvailable')).toBe('false');

    vi.advanceTimersByTime(5000);
    expect(requests).toHaveBeenCalledTimes(3);
    fail();
    // The success cancels the retry set by the failure just before. Ten seconds have passed by the
    // end, short of the 60-second interval, so the count stays at three.
    find(inside);
    vi.advanceTimersByTime(5000);
    expect(requests).toHaveBeenCalledTimes(3);
  });

  it('holds the page still while it is closed', () => {
    const { gate, find } = start();
    // Dispatching returns false when a listener has prevented a cancelable event, which is how the
    // test sees that scrolling is blocked.
    const move = () => document.dispatchEvent(new Event('touchmove', { cancelable: true }));
    expect(move()).toBe(false);
    gate.checkCurrentPosition();
    find(inside);
    expect(move()).toBe(true);
  });
});
