import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { PendingLimit } from '@modules/shared/models/user-balance';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { provideUser, TestUser } from '@testing/test-user';
import { ConfirmLimitsModalComponent } from './confirm-limits-modal.component';

const limits = [12, 15].map((pk): PendingLimit => ({ pk, type: 'deposit', period: 'D', value: pk }));

it.each<[string, readonly PendingLimit[] | undefined, readonly number[]]>([
  ['closes when the operator has the decision', [], []],
  ['asks on about what is left when another device has decided about the rest', limits.slice(1), [15]],
  ['stays when nothing is decided', limits, [12, 15]],
  ['stays when nobody tells', undefined, [12, 15]],
])('the question for new limits %s', async (_, undecided, left) => {
  const getBalance = vi.fn(() =>
    undecided ? Promise.resolve({ balance: 5, confirm_limits: undecided }) : Promise.reject(new Error()),
  );
  const user = Object.assign(new TestUser(), { getBalance });
  user.confirmLimits.next(limits);
  const navigateToClosedModal = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideUser(user),
      { provide: NavigationService, useValue: { navigateToClosedModal } },
    ],
  });
  const fixture = TestBed.createComponent(ConfirmLimitsModalComponent);
  const element: HTMLElement = fixture.nativeElement;
  const finish = () => {
    fixture.detectChanges();
    element.querySelector('form')?.dispatchEvent(new Event('submit'));
    return TestBed.inject(HttpTestingController).match(({ method }) => method === 'POST');
  };
  finish()[0]?.flush('', { status: 502, statusText: '' });
  await new Promise((resolve) => setTimeout(resolve));
  expect(getBalance).toHaveBeenCalledWith(true);
  expect(navigateToClosedModal).toHaveBeenCalledTimes(left.length > 0 ? 0 : 1);
  const bodies = finish().map(({ request }) => new URLSearchParams(request.body as string).get('json'));
  expect(bodies).toEqual(left.length > 0 ? [JSON.stringify({ confirm: left, cancel: [] })] : []);
});
