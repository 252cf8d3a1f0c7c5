/*
 * Checks that a screen left alone for ten hours still opens new sockets within the next minute.
 */
import { TestBed } from '@angular/core/testing';
import { FakeWebSocket } from '@testing/fake-web-socket';
import { provideEdition } from '@testing/provide-edition';
import { TvScreenComponent } from './tv-screen.component';

it('looks for the operator every minute, however long it has been away', () => {
  vi.useFakeTimers();
  const sockets = FakeWebSocket.install();
  TestBed.configureTestingModule({ providers: [provideEdition({ environment: { api2Enabled: false } })] });
  TestBed.createComponent(TvScreenComponent).detectChanges();
  vi.advanceTimersByTime(10 * 3_600_000);
  const before = sockets.length;
  vi.advanceTimersByTime(60_000);
  expect(sockets.length).toBeGreaterThan(before);
  // Destroying the component ends its minute interval, and has to come before the real timers are
  // back.
  TestBed.resetTestingModule();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});
