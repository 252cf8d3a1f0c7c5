import { TestBed } from '@angular/core/testing';
import { ActivatedRouteSnapshot, provideRouter, Router } from '@angular/router';
import { NavigationZvkService } from '@modules/shared/services/navigation/navigation-zvk.service';
import { ComponentsInViewService } from '@modules/shared/services/page/components-in-view.service';
import { PageService } from '@modules/shared/services/page/page.service';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { combineLatest, NEVER } from 'rxjs';
import { DepositComponent } from './deposit/deposit.component';
import { MissingUserDataModalGuard } from './missing-user-data-modal.guard';
import { PaymentElementComponent } from './payment-element.component';
import { PaymentsComponent } from './payments.component';
import { WithdrawComponent } from './withdraw/withdraw.component';

describe('the question for missing data', () => {
  // The guard opens the dialog after a delay, which the tests step through by hand.
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  // A row holds the visited pages, the moments in the list and the expected number of dialogs. The
  // first dialog empties the list, so two visits to the deposit page with ['on_deposit'] open one,
  // and so do a withdrawal and a deposit that are both listed.
  it.each<[readonly string[], readonly string[], number]>([
    [['deposit'], ['on_deposit'], 1],
    [['withdraw'], ['on_deposit'], 0],
    [['withdraw', 'deposit'], ['on_withdrawal', 'on_deposit'], 1],
    [['deposit', 'deposit'], ['on_deposit'], 1],
    [['deposit'], [], 0],
    [['deposit'], ['on_login'], 0],
  ])('after visits to %j with the list %j opens %i times, also when the list comes late', (visits, list, count) => {
    for (const isLate of [false, true]) {
      const open = vi.fn();
      const user = new TestUser();
      // The second round of the loop needs a new guard and a new user within the same test.
      TestBed.resetTestingModule().configureTestingModule({
        providers: [
          provideUser(user),
          { provide: NavigationZvkService, useValue: { navigateToZVKMissingUserData: open } },
        ],
      });
      const guard = TestBed.inject(MissingUserDataModalGuard);
      const visit = (subSubPage: string) => {
        expect(guard.canActivate({ data: { subSubPage } } as unknown as ActivatedRouteSnapshot)).toBe(true);
        // As long as the guard's delay: with an early list, the dialog has opened and the list is
        // empty before the next visit.
        vi.advanceTimersByTime(100);
      };
      if (!isLate) {
        user.missingUserData$.next(list);
      }
      visits.forEach(visit);
      // Without a list every visit is still waiting, so nothing may have opened yet.
      expect(open).toHaveBeenCalledTimes(isLate ? 0 : count);
      if (isLate) {
        // All waiting visits go on at once here, and the guard has to look at the list again after
        // its delay to ask only once.
        user.missingUserData$.next(list);
        vi.advanceTimersByTime(100);
      }
      expect(open).toHaveBeenCalledTimes(count);
    }
  });
});

describe("the pages around the operator's elements", () => {
  // NEVER keeps the balance from being polled, yet closing the page still ends the stream, and
  // that calls intervalBalanceRequest.
  const createPayer = () =>
    Object.assign(new TestUser(), { intervalActionOnlyForLogged: () => NEVER, intervalBalanceRequest: vi.fn() });

  // The three flags are deposit page, withdrawal page and isPaymentsZvk$. The first two rows
  // differ only in the last one, which PaymentPage raises just for editions with hasPaymentFrame.
  it.each([
    ['korvanocom', DepositComponent, [true, false, false]],
    ['ombrix', DepositComponent, [true, false, true]],
    ['tessaro', WithdrawComponent, [false, true, true]],
  ] as const)('tell the app in the edition "%s" that they are open, and that they have closed', (brand, page, open) => {
    const user = createPayer();
    TestBed.configureTestingModule({ providers: [provideEdition({ config: { brand } }), provideUser(user)] });
    const pages = TestBed.inject(PageService);
    let flags: readonly boolean[] = [];
    combineLatest([
      pages.isDepositPage(),
      pages.isWithdrawPage(),
      TestBed.inject(ComponentsInViewService).isPaymentsZvk$,
    ]).subscribe((values) => (flags = values));
    const fixture = TestBed.createComponent<DepositComponent | WithdrawComponent>(page);
    fixture.detectChanges();
    expect([flags, document.body.className]).toEqual([open, 'payments payments-new payments-new-ts']);
    expect(user.intervalBalanceRequest).not.toHaveBeenCalled();
    fixture.destroy();
    expect([flags, document.body.className]).toEqual([[false, false, false], '']);
    // The last payment may have moved the money a moment ago.
    expect(user.intervalBalanceRequest).toHaveBeenCalledOnce();
  });

  it('say after a while that the element has not loaded, and show it when it comes at last', async () => {
    vi.useFakeTimers();
    const fixture = TestBed.createComponent(PaymentElementComponent);
    fixture.componentRef.setInput('name', 'el-late');
    const shown = () => {
      fixture.detectChanges();
      return fixture.nativeElement.firstElementChild?.localName;
    };
    const seen = [shown()];
    // The same span as the loading limit of PaymentElementComponent.
    vi.advanceTimersByTime(10_000);
    seen.push(shown());
    // A defined element cannot be taken back, so no other test in this document may use or expect
    // this name undefined.
    customElements.define('el-late', class extends HTMLElement {});
    // The polling of waitFor below runs on the real clock.
    vi.useRealTimers();
    expect(seen).toEqual(['preloader', 'code-failed']);
    await vi.waitFor(() => expect(shown()).toBeUndefined());
  });

  it('begin anew when the user goes and when a visitor signs in, with the classes of the page', async () => {
    const user = createPayer();
    TestBed.configureTestingModule({
      providers: [provideUser(user), provideRouter([{ path: '', component: DepositComponent }])],
    });
    const fixture = TestBed.createComponent(PaymentsComponent);
    await TestBed.inject(Router).navigateByUrl('/');
    // Counts how often the page was built: an element that is seen again adds nothing to the set.
    const pages = new Set<Element>();
    const look = () => {
      fixture.detectChanges();
      const [page, ...others] = fixture.nativeElement.querySelectorAll('deposit');
      pages.add(page);
      // The old page takes its classes off the body when it closes, which must not strip the new
      // one of the same classes.
      expect([others, document.body.className]).toEqual([[], 'payments payments-new payments-new-ts']);
    };
    user.become({ login: 'marina' });
    look();
    // The same login again keeps the page, so the count stays at 1. Leaving, signing in as a
    // visitor and changing straight to another login each add one: 2, 3, 4.
    user.become({ login: 'marina' });
    look();
    expect(pages.size).toBe(1);
    user.leave();
    look();
    expect(pages.size).toBe(2);
    user.become({ login: 'rafael' });
    look();
    expect(pages.size).toBe(3);
    user.become({ login: 'beatriz' });
    look();
    expect(pages.size).toBe(4);
    fixture.destroy();
  });
});
