/*
 * Drives the active and the idle stream with fake timers and collects both in one list, so that
 * the order of their changes shows too.
 */
import { TestBed } from '@angular/core/testing';
import { UserInAppActivityService } from './user-in-app-activity.service';

it('tells since when nobody has touched the app', () => {
  vi.useFakeTimers();
  const activity = TestBed.inject(UserInAppActivityService);
  const seen: boolean[] = [];
  activity.isUserInAppActive$.subscribe((isActive) => seen.push(isActive));
  activity.isUserInAppInactive$.subscribe((isActive) => seen.push(isActive));
  const touch = (event: string) => window.dispatchEvent(new Event(event));

  // One millisecond short of the idle time of 300000, so neither stream has spoken yet.
  vi.advanceTimersByTime(299_999);
  expect(seen).toEqual([]);
  touch('click');
  for (let minute = 0; minute < 10; minute++) {
    vi.advanceTimersByTime(60_000);
    touch('scroll');
  }
  expect(seen).toEqual([true]);
  vi.advanceTimersByTime(300_000);
  touch('click');
  expect(seen).toEqual([true, false, true]);
  vi.useRealTimers();
});
