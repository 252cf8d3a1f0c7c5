/*
 * Tests the dialog with fake timers and one user shared by both tests. Their order matters: the
 * first resets the reminder flag and opens the dialog, which sets it, and the second relies on
 * finding it set.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideEdition } from '@testing/provide-edition';
import { TestUser } from '@testing/test-user';
import { SelfExclusionReminderModalComponent } from './self-exclusion-reminder-modal.component';

describe('SelfExclusionReminderModalComponent', () => {
  const navigateToClosedModal = vi.fn(() => Promise.resolve(true));
  const user = Object.assign(new TestUser(), { refreshSession: vi.fn() });

  beforeEach(() => {
    vi.useFakeTimers();
    navigateToClosedModal.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideEdition(),
        { provide: AuthorizationService, useValue: user },
        { provide: NavigationService, useValue: { navigateToClosedModal } },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  function open() {
    const fixture = TestBed.createComponent(SelfExclusionReminderModalComponent);
    fixture.detectChanges();
    // ngAfterViewInit sets its signals after the first pass has rendered the template. The second
    // pass makes sure that the cross and the button show them.
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    const button = element.querySelector<HTMLButtonElement>('.sb-modal__action button');
    return { fixture, button, cross: () => element.querySelector('[data-e2e=close_button]') };
  }

  it('can be left the first time, and then lets a waiting bet and the next dialog follow', async () => {
    user.selfExclusionReminderDisplayed = false;
    const placed = vi.fn();
    user.checkPlaceBetAfterLogin$.subscribe(placed);
    const { fixture, button, cross } = open();
    expect(cross()).not.toBeNull();
    button?.click();
    // Lets the promise of the closing navigation settle, since the waiting bet is only told after
    // that.
    await vi.advanceTimersByTimeAsync(0);
    expect([placed.mock.calls.length, user.refreshSession.mock.calls.length]).toEqual([1, 1]);
    // Another dialog stands there by now.
    fixture.destroy();
    vi.advanceTimersByTime(10_000);
    expect(navigateToClosedModal).toHaveBeenCalledOnce();
  });

  it('leaves by itself after ten seconds, and not before the second time', () => {
    const { button, cross } = open();
    expect([cross(), button?.disabled]).toEqual([null, true]);
    // One millisecond short of the ten seconds, to pin the exact moment of closing.
    vi.advanceTimersByTime(9_999);
    expect(navigateToClosedModal).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(navigateToClosedModal).toHaveBeenCalledOnce();
  });
});
