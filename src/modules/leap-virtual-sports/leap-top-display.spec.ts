/*
 * Steps a fake clock past the wait for the second screen, and counts the launches that
 * LeapTopDisplay asks of a stubbed LeapService.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { LeapTopDisplay } from './leap-top-display';
import { LeapService } from './leap.service';

it('starts a game for two screens without the second one when that stays away', () => {
  vi.useFakeTimers();
  const leap = { iframe: signal<string | undefined>(undefined), updateLeap: vi.fn() };
  TestBed.configureTestingModule({ providers: [LeapTopDisplay, { provide: LeapService, useValue: leap }] });
  const game = { walletId: 1, isMobile: false };
  // play() first calls updateLeap() with nothing; the filter leaves that call out.
  const launches = () => leap.updateLeap.mock.calls.filter(([launched]) => launched?.isOnBothScreens).length;
  const playing = TestBed.inject(LeapTopDisplay).play(game, vi.fn());
  // The wait is 10,000 ms: nothing at 9000, the first launch after 1000 more. The late screen then
  // causes a second.
  vi.advanceTimersByTime(9000);
  expect(launches()).toBe(0);
  vi.advanceTimersByTime(1000);
  expect(launches()).toBe(1);

  // It has come after all.
  TestBed.inject(TopDisplayService).setMainDisplayInitialized(true);
  expect(launches()).toBe(2);
  playing.unsubscribe();
  vi.useRealTimers();
});
