/*
 * Checks code that is loaded on demand: when a failed load is tried again, when a hanging one
 * counts as failed, and what the retry button does if the code stays away. Most cases use one
 * shared fake loader, whose outcome depends on a flag that it reads at each call. Time is faked,
 * so the tests advance it asynchronously, even by 0 ms, to let promises settle before they look at
 * the state.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NewReleaseService } from '@modules/shared/services/navigation/new-release.service';
import { firstValueFrom, of, Subject } from 'rxjs';
import { CodeFailedComponent } from './code-failed.component';
import { LateCode } from './late-code';

const missing = new TypeError('Failed to fetch dynamically imported module: http://localhost/map-A1.js');

describe('code that comes late', () => {
  let isOffline: boolean;
  const ask = vi.fn(async () => (isOffline ? Promise.reject(missing) : 'code'));

  beforeEach(() => {
    vi.useFakeTimers();
    // Forgets the recorded calls but keeps the implementation; the call counts 0 and 1 below
    // depend on that.
    ask.mockClear();
    isOffline = true;
  });
  afterEach(() => vi.useRealTimers());

  it.each<[string, (code: LateCode) => unknown]>([
    ['when the network is back', () => window.dispatchEvent(new Event('online'))],
    ['after a while, if nobody says that it is', () => vi.advanceTimersByTime(2000)],
    ['at a press on the button', (code) => code.retry()],
  ])('is asked for again %s', async (_, act) => {
    const code = new LateCode(ask);
    // With false, load reports the state without asking for the code.
    expect([code.load(false), ask.mock.calls.length]).toEqual([false, 0]);
    code.load();
    await vi.advanceTimersByTimeAsync(0);
    expect([code.load(), code.hasFailed(), ask.mock.calls.length]).toEqual([false, true, 1]);

    // This has to come before the trigger, since the loader reads the flag at the moment it is
    // called.
    isOffline = false;
    act(code);
    await vi.advanceTimersByTimeAsync(0);
    expect([code.load(), code.hasFailed()]).toEqual([true, false]);
  });

  it('counts as failed when it hangs, and shows when it comes at last', async () => {
    const answer$ = new Subject<string>();
    const hanging = firstValueFrom(answer$);
    const code = new LateCode(() => hanging);
    code.load();
    await vi.advanceTimersByTimeAsync(30_000);
    expect([code.load(), code.hasFailed()]).toEqual([false, true]);
    // The promise that already counted as failed settles now, and that alone clears the failure.
    answer$.next('code');
    await vi.advanceTimersByTimeAsync(0);
    expect([code.load(), code.hasFailed()]).toEqual([true, false]);
  });

  it.each([
    ['stays without a connection', false, 0],
    ['starts anew when a release has taken the code away', true, 1],
  ])('the page %s', async (_, canStart, starts) => {
    const reload = vi.fn();
    TestBed.configureTestingModule({
      providers: [{ provide: NewReleaseService, useValue: { canStart: () => of(canStart), reload } }],
    });
    // The loader stays offline here, so each retry fails. With canStart false, the press ends
    // after one retry; with true, a second retry fails as well and reload runs once.
    const code = new LateCode(ask);
    code.load();
    await vi.advanceTimersByTimeAsync(0);

    @Component({ imports: [CodeFailedComponent], template: '<code-failed [code]="code()" />' })
    class HostComponent {
      readonly code = signal(code);
    }
    const page = TestBed.createComponent(HostComponent);
    page.detectChanges();
    (page.nativeElement as HTMLElement).querySelector('button')!.click();
    await vi.advanceTimersByTimeAsync(0);
    page.detectChanges();
    expect(reload).toHaveBeenCalledTimes(starts);
    expect((page.nativeElement as HTMLElement).querySelector('button')).not.toBeNull();
  });
});
