/*
 * Follows the clock from an unknown sign-in state through signing in to signing out, under fake
 * timers that also set the date.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BehaviorSubject } from 'rxjs';
import { LogoClockService } from './logo-clock.service';

it("shows the time in the site's navigation while a user is signed in", () => {
  // Ten seconds before the minute changes, so that the first refresh after 15 seconds falls into
  // 18:10.
  vi.useFakeTimers({ now: new Date(2026, 4, 1, 18, 9, 50) });
  document.body.innerHTML = '<div class="cover"><nav></nav></div>';
  const isLoggedIn = new BehaviorSubject<boolean | undefined>(undefined);
  TestBed.configureTestingModule({ providers: [{ provide: AuthorizationService, useValue: { isLoggedIn } }] });
  TestBed.inject(LogoClockService).injectLogoClockIntoDOM();
  // Timers only set the signal. The tick is what brings the new text into the document.
  const textAfter = (milliseconds: number): string | null => {
    vi.advanceTimersByTime(milliseconds);
    TestBed.inject(ApplicationRef).tick();
    return document.querySelector('nav')!.textContent;
  };

  expect(textAfter(0)).toBe('');
  isLoggedIn.next(true);
  expect(textAfter(0)).toBe('18:09');
  // By now the real time is past 18:10, but the text stays until the next refresh, one millisecond
  // later.
  expect(textAfter(14_999)).toBe('18:09');
  expect(textAfter(1)).toBe('18:10');
  isLoggedIn.next(false);
  expect(textAfter(0)).toBe('');
  vi.useRealTimers();
});
