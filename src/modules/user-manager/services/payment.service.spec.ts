/*
 * Checks what the payment client sends and what it does with the user's balance, against a fake
 * HTTP backend. Each test builds the client for a device and a user, subscribes to a call and
 * inspects the captured request. The rest covers requests that outlive their subscriber, and the
 * devices and users for which a scanned code can be paid in.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { DeviceTypeService } from '@modules/shared/device/device-type.service';
import { Device } from '@modules/shared/enums/device.enum';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { Observable } from 'rxjs';
import { PaymentService } from './payment.service';

describe('the client of the payment API', () => {
  function start(device = Device.mobile, user = new TestUser()) {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideEdition({ environment: { gatewaysUrl: { paymentApi: 'https://p.test/' } } }),
        provideUser(user),
        { provide: DeviceTypeService, useValue: { device } },
      ],
    });
    return { payments: TestBed.inject(PaymentService), http: TestBed.inject(HttpTestingController) };
  }

  // Each expected string is the method, the address without its base, and the body. A missing page
  // adds no query, and the "&" within a value has to become %26, or it would start another field.
  it.each<[string, (payments: PaymentService) => Observable<unknown>]>([
    ['GET rest/usertransactions/ null', (payments) => payments.getUserTransactions()],
    ['GET rest/usertransactions/?page=1 null', (payments) => payments.getUserTransactions(1)],
    ['GET rest/userwithdrawals/?page=3 null', (payments) => payments.getUserWithdrawals(3)],
    ['POST rest/userwithdrawals/cancel/17/ {}', (payments) => payments.cancelWithdrawals(17)],
    [
      'POST api/add_bank_account/ confirm_ownership=1&iban=a%26b',
      (payments) => payments.postBankAccount({ confirm_ownership: 1, iban: 'a&b' }),
    ],
  ])('sends "%s"', (expected, ask) => {
    const { payments, http } = start();
    ask(payments).subscribe();
    const { request } = http.expectOne(() => true);
    expect(`${request.method} ${request.urlWithParams.replace('https://p.test/', '')} ${request.body}`).toBe(expected);
    expect(request.withCredentials).toBe(true);
  });

  it('cancels a withdrawal and adds a bank account although their page is left, and shows the money after it', () => {
    const intervalBalanceRequest = vi.fn();
    const { payments, http } = start(Device.mobile, Object.assign(new TestUser(), { intervalBalanceRequest }));
    // Both calls end in shareReplay(1), which stays subscribed to the request after its last
    // subscriber has gone. Only the cancellation reports to the balance: once here on leaving, and
    // a second time when its answer arrives.
    payments.postBankAccount({}).subscribe().unsubscribe();
    payments.cancelWithdrawals(17).subscribe().unsubscribe();
    const sent = http.match(() => true);
    expect(sent.map(({ cancelled }) => cancelled)).toEqual([false, false]);
    // Whoever has waited for too long looks at the balance, too.
    expect(intervalBalanceRequest).toHaveBeenCalledOnce();
    sent.forEach((request) => request.flush({ success: true }));
    expect(intervalBalanceRequest).toHaveBeenCalledTimes(2);
    payments.cancelWithdrawals(18).subscribe({ error: () => undefined });
    intervalBalanceRequest.mockClear();
    http.expectOne(() => true).flush('', { status: 502, statusText: '' });
    // With a subscriber still waiting, the failure ends the request and the subscription together,
    // so the balance may be asked for more than once and no count is expected.
    expect(intervalBalanceRequest).toHaveBeenCalled();
  });

  const merchant = { user_type: UserType.merchant };
  it.each([
    [Device.terminal, {}, '25', 'bonus_id=0&host=terminal&pay_code=123'],
    [
      Device.mobileApp,
      merchant,
      '58',
      'bonus_id=0&host=caixa&pay_code=123&lang=pl&betting_shop_location_id=7&pos_name=Loja',
    ],
    [Device.mobileApp, {}, undefined, undefined],
    [Device.mobile, merchant, undefined, undefined],
  ])('pays a scanned code in on "%s" for %j by the method %s', (device, info, method, body) => {
    const user = new TestUser().become(info);
    // Set for each row, but only the merchant in the phone app sends it: type becomes host,
    // location.id the shop and name the pos_name. A terminal sends its fixed host.
    user.terminalAuthResponse$.next({ type: 'caixa', name: 'Loja', location: { id: 7, name: '', address: '' } });
    const { payments, http } = start(device, user);
    const answers: unknown[] = [];
    payments.postPaymenticonDepositMethod('123').subscribe((answer) => answers.push(answer));
    // Two rows send nothing, which expectOne would reject; here sent is then undefined, and so are
    // its address and body.
    const [sent] = http.match(() => true);
    expect([sent?.request.url, sent?.request.body]).toEqual([
      method && `https://p.test/api/payment/${method}?product_type=sportsbook`,
      body,
    ]);
    // A request that was sent is still unanswered at this point, while the empty record arrives at
    // once.
    expect(answers).toEqual(method ? [] : [{}]);
  });
});
