import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { EmoneyService } from './emoney.service';

const CARD = 'terminalEpayCardNumber';

describe("the payment provider's card", () => {
  const getBalance = vi.fn(() => Promise.resolve({}));

  function start() {
    const user = Object.assign(new TestUser(), { sessionId: 'a/1', getBalance });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideEdition({ environment: { gatewaysUrl: { userApi: 'https://u.test/' } } }),
        provideUser(user),
      ],
    });
    const card = TestBed.inject(EmoneyService);
    const http = TestBed.inject(HttpTestingController);
    const take = (path: string) => http.expectOne(`https://u.test/paymenticon/terminal/${path}`);
    return { card, take, http, user };
  }

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    localStorage.clear();
    getBalance.mockClear();
  });

  it("asks for the provider's page in the app's language", () => {
    const { card, take } = start();
    card.getEmoneyIframeSrc('12&3').subscribe();
    expect(take('payment_data/?lang=pt&pay_code=12%263&host=terminal').request.method).toBe('GET');
  });

  it('is active from its sign-in until it has been given back, after which the balance is asked for', async () => {
    const { card, take } = start();
    const answer = vi.fn();
    card.activateEmoneyCard({ event: 'user_left_session' }).subscribe();
    const activation = take('activate-loyalty-card/');
    expect([activation.request.method, activation.request.body, card.isEpayActivated()]).toEqual([
      'POST',
      { event: 'user_left_session' },
      undefined,
    ]);
    activation.flush({ status: 'logged' });
    expect(card.isEpayActivated()).toBe(true);

    card.emoneyLogout().subscribe({ error: answer });
    take('deactivate-loyalty-card/').flush({}, { status: 500, statusText: 'Error' });
    expect([answer.mock.calls.length, card.isEpayActivated()]).toEqual([1, true]);

    card.emoneyLogoutVoidSession().subscribe(answer);
    take('deactivate-loyalty-card/?void_session=a%2F1').flush({});
    await vi.advanceTimersByTimeAsync(999);
    expect([card.isEpayActivated(), getBalance.mock.calls.length]).toEqual([false, 0]);
    await vi.advanceTimersByTimeAsync(1);
    expect([getBalance.mock.calls.length, answer.mock.lastCall]).toEqual([1, [undefined]]);
  });

  it('is given back at each start while the device holds its number, which the app itself forgets', async () => {
    const { card } = start();
    card.setEpayCardNumber('77');
    expect([card.getEpayCardNumber(), localStorage.getItem(CARD)]).toEqual(['77', '77']);

    TestBed.resetTestingModule();
    const restarted = start();
    restarted.take('deactivate-loyalty-card/').flush({});
    await vi.advanceTimersByTimeAsync(1000);
    expect([restarted.card.getEpayCardNumber(), getBalance.mock.calls.length]).toEqual([undefined, 1]);
    restarted.card.setEpayCardNumber('');

    TestBed.resetTestingModule();
    start().http.expectNone(() => true);
  });

  it('goes with its user, but not with whoever makes room for that one', () => {
    const { card, user } = start();
    user.become({ login: 'kiosk', user_type: UserType.terminal });
    for (const [number, login] of [
      ['77', 'marina'],
      ['88', 'rafael'],
    ]) {
      card.setEpayCardNumber(number);
      user.become({ login, user_type: UserType.player });
      expect(card.getEpayCardNumber()).toBe(number);
    }
    user.leave();
    expect([card.getEpayCardNumber(), localStorage.getItem(CARD)]).toEqual([undefined, null]);
  });
});
