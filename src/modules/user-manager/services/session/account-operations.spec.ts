/*
 * Checks which request each account operation sends and what its answer sets off. A table runs the
 * operations one by one against Angular's HTTP testing backend and compares method, address and
 * body. Two mocks record the effects: one stands in for forgetting the stored user info, the other
 * listens to moneyMoved$. Separate tests cover a caller who leaves early and a server that
 * refuses.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import { Observable } from 'rxjs';
import { AccountOperations } from './account-operations';
import { UserInfoRequests } from './user-info-requests';

const forgetUserInfo = vi.fn();
const moneyMoved = vi.fn();

const form = new FormData();
/**
 * Only part of this is sent: the expected body has the city without its personal wrapper and
 * leaves out the lists of choices.
 */
const profile = {
  language: 'pt',
  languages: [{ id: 'pt', name: 'Português' }],
  personal: { city: 'São Paulo' },
  state_choices: { choices: [{ value: 'SP', display: 'São Paulo' }] },
  gdpr_email_contact: true,
};

describe('AccountOperations', () => {
  let account: AccountOperations;
  let http: HttpTestingController;

  beforeEach(() => {
    // This mock is shared by all tests here, and the table counts its calls exactly, so it has to
    // start from zero.
    forgetUserInfo.mockClear();
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    vi.spyOn(TestBed.inject(UserInfoRequests), 'forget').mockImplementation(forgetUserInfo);
    account = TestBed.inject(AccountOperations);
    account.moneyMoved$.subscribe(moneyMoved);
    http = TestBed.inject(HttpTestingController);
  });

  // Each row holds the operation, the expected call, the body if there is one, and 'forgets' where
  // the answer must drop the stored user info. The session time limit sends its key twice, as on
  // and as 90, and leaves the period out, unlike the other limits.
  it.each<[(account: AccountOperations) => Observable<unknown>, string, unknown?, 'forgets'?]>([
    [(a) => a.getDetails(), 'GET user/details/'],
    [(a) => a.getProfile(), 'GET user/profile/'],
    [
      (a) => a.editProfile(profile),
      'POST user/profile/',
      'language=pt&city=S%C3%A3o%20Paulo&gdpr_email_contact=true',
      'forgets',
    ],
    [(a) => a.isSmsVerificationEnabled(), 'GET user/sms_verification/'],
    [(a) => a.sendSmsVerificationCode('+55 1'), 'POST user/send_sms_code/', 'telephone=%2B55%201'],
    [(a) => a.changePassword({ new_password: 'a&b' }), 'POST user/change_password/', 'new_password=a%26b', 'forgets'],
    [(a) => a.getDocuments(), 'GET user/get_user_documents/'],
    [(a) => a.uploadDocument(form), 'POST user/upload_document/', form],
    [(a) => a.getSelfExclusions(), 'GET user/time_block/'],
    [(a) => a.setSelfExclusion(1440), 'POST user/time_block/', 'time=1440&product_type=sportsbook'],
    [(a) => a.getMyLimits(), 'GET api/user/set-limit/'],
    [
      (a) => a.setMyLimit(MyLimitType.WAGER, MyLimitPeriod.DAY, 50),
      'POST api/user/set-limit/',
      'wager_limit_period=D&wager_limit=50',
      'forgets',
    ],
    [
      (a) => a.setMyLimit(MyLimitType.GAME_SESSION_TIME, MyLimitPeriod.DAY, 90),
      'POST api/user/set-limit/',
      'game_session_time_limit=on&game_session_time_limit=90',
      'forgets',
    ],
    [(a) => a.acceptDepositSetLimitsTerms(), 'POST user/accept_limits_terms/', ''],
    [(a) => a.parallelLimitsAccept(), 'POST user/parallel_limits_accept/', '', 'forgets'],
    [(a) => a.acceptNewTerms(false), 'POST user/accept_terms/', 'accept_new_terms=false', 'forgets'],
    [
      (a) => a.setGeneralDataProtectionRegulation(true),
      'POST user/gdpr_agreements/',
      'gdpr_personal_data_processing=true',
      'forgets',
    ],
    [(a) => a.generalDataProtectionRegulationConfirmation(), 'POST user/gdpr_confirm/', '', 'forgets'],
    [(a) => a.usePromocode('A1'), 'POST promocodes/use/', 'code=A1'],
    [(a) => a.useCoupon('A1'), 'POST user/user_verify_promocode/', 'promocode=A1'],
    [(a) => a.getRedeemPoints(), 'GET user/points/'],
    [(a) => a.redeemPoints(), 'POST user/points/', ''],
    [(a) => a.paymenticonLogIn({ event: 'e' }), 'POST paymenticon/terminal/login/', { event: 'e' }],
    [(a) => a.getPaymenticonPaymentData(), 'GET paymenticon/payment_data/'],
    [(a) => a.getPaymenticonPaymentData('7'), 'GET paymenticon/payment_data/?pay_code=7'],
  ])('%s: %s', (operate, call, body = null, effect = undefined) => {
    operate(account).subscribe();
    const sent = http.expectOne(() => true);
    // Cuts everything up to the API's user or wallet prefix, so an address ending in
    // /op/user/user/points/ is compared as user/points/.
    expect(`${sent.request.method} ${sent.request.urlWithParams.replace(/^.*\/op\/(user|wallet)\//, '')}`).toBe(call);
    expect(sent.request.body).toEqual(body);
    // Forgetting before the answer would be too early, as the server may still refuse the change.
    expect(forgetUserInfo).not.toHaveBeenCalled();
    sent.flush('{}');
    expect(forgetUserInfo).toHaveBeenCalledTimes(effect ? 1 : 0);
  });

  it.each<[string, (account: AccountOperations) => Observable<unknown>]>([
    ['a promo code', (a) => a.usePromocode('A1')],
    ['points', (a) => a.redeemPoints()],
  ])('tells what became of the money for %s, also when the page was left before the answer', (_, operate) => {
    // Unsubscribing at once stands for leaving the page. The request must survive it, or nobody
    // would learn whether the money has moved.
    operate(account).subscribe().unsubscribe();
    const sent = http.expectOne(() => true);
    expect(sent.cancelled).toBe(false);
    // Drops calls counted earlier, also by other tests, so that only the effect of the answer is
    // measured.
    moneyMoved.mockClear();
    sent.flush({});
    expect(moneyMoved).toHaveBeenCalledOnce();
  });

  // Status 406 counts as a refusal, so the user info is kept. The limit's caller gets the body as
  // unparsed text because that request asks for text, while the SMS check turns any error into
  // false.
  it('hands the body of a refusal on as it comes', () => {
    const seen: unknown[] = [];
    const refused = '{"error_message":"Não"}';
    account.setMyLimit(MyLimitType.LOST, MyLimitPeriod.WEEK, 1).subscribe({ error: ({ error }) => seen.push(error) });
    account.isSmsVerificationEnabled().subscribe((isEnabled) => seen.push(isEnabled));
    http.match(() => true).forEach((sent) => sent.flush(refused, { status: 406, statusText: '-' }));
    expect([seen, forgetUserInfo.mock.calls]).toEqual([[refused, false], []]);
  });
});
