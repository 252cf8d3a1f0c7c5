/*
 * Runs codes through the real recognition service and checks where each leads: to a bet, a dialog,
 * a payment request, the betslip panel or an error. The services for payment codes and stored
 * betslips are real too, down to the mocked HTTP, navigation and betslip services beneath them.
 * The mocks are shared by the tests, and one-time answers or subjects let a test decide what comes
 * back and when.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { AffiliateWidgetService } from '@modules/affiliate-widget/affiliate-widget.service';
import { AnonymousBetService } from '@modules/betslip/e-betslip/anonymous-bet.service';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { LoadedBetslipEvents } from '@modules/betslip/services/loaded-betslip-events';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { MoneyDepositService } from '@modules/cash-acceptor/money-deposit.service';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { EmoneyService } from '@modules/user-manager/services/emoney.service';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { firstValueFrom, Observable, of, Subject, throwError } from 'rxjs';
import { QrcodeTypeRecognitionService } from './qrcode-type-recognition.service';
import { SCANNER_TEXTS, textOf } from './scan-error';

describe('what a scanned code leads to', () => {
  const navigation = {
    navigateToQrcodeLoginModal: vi.fn(),
    navigateToPaymentIcon: vi.fn(),
    navigateToClosedModal: vi.fn(async () => true),
    navigateToBetDetails: vi.fn(async () => true),
  };
  // By default the user is signed in and the affiliate activation fails, so a code that gets as
  // far as this ends in an error.
  const affiliate = { isUserLoggedIn: vi.fn(() => of(true)), activateAffiliate: vi.fn(() => throwError(() => 'no')) };
  const money = { checkIfTerminalBlocked: vi.fn(() => false), unblockTerminal: vi.fn() };
  // Fails without any text unless a test sets an answer for the next call.
  const send = vi.fn((): Observable<unknown> => throwError(() => undefined));
  const user = Object.assign(new TestUser(), {
    refreshSession: vi.fn(),
    intervalBalanceRequest: vi.fn(),
    // Answers and completes at once, so a payment that succeeds is over within the same call and
    // can be checked without waiting.
    getInfo: () => of({}),
  });
  const emoney = { setEpayCardNumber: vi.fn() };
  const panel = { toggle: vi.fn() };
  const newBetSubject = new Subject<{ count: number }>();
  const stored = { handleAnonymousBet: vi.fn(), failed$: new Subject<unknown>() };
  const getDataByUuid = vi.fn();
  let recognition: QrcodeTypeRecognitionService;

  beforeEach(() => {
    // Forgets the recorded calls but keeps return values, so one set with mockReturnValue lasts
    // until a test sets it back.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideEdition({ config: { app: 'terminal' }, environment: { terminal: { emoneyCardLoginEnabled: true } } }),
        provideUser(user),
        { provide: NavigationService, useValue: navigation },
        { provide: AffiliateWidgetService, useValue: affiliate },
        { provide: MoneyDepositService, useValue: money },
        { provide: HttpUserManagerService, useValue: { post: send } },
        { provide: EmoneyService, useValue: emoney },
        { provide: ToggleService, useValue: panel },
        { provide: BetsService, useValue: { newBetSubject } },
        { provide: AnonymousBetService, useValue: stored },
        { provide: MyBetsService, useValue: { getDataByUuid } },
        { provide: VirtualKeyboardService, useValue: { hideKeyboard: vi.fn() } },
      ],
    });
    recognition = TestBed.inject(QrcodeTypeRecognitionService);
  });

  it('hands over the bets behind codes, or says why there is none', async () => {
    const bets: unknown[] = [];
    const errors: unknown[] = [];
    recognition.qrBetScanned$.subscribe((bet) => bets.push(bet));
    recognition.getErrorChange().subscribe(() => errors.push(recognition.error));
    // Three answers in turn: a bet, an object without an id, and a rejection whose text should
    // reach the error.
    getDataByUuid.mockResolvedValueOnce({ id: 7 }).mockResolvedValueOnce({}).mockRejectedValueOnce('Sem rede');
    for (const code of ['K0000000001', 'K0000000002', 'K0000000003']) {
      // With false as second argument the bet goes to qrBetScanned$; the tests that leave it out
      // expect the bet's details to be opened.
      recognition.checkQrcodeType(code, false);
      // Waits for each answer before the next scan, since a newer code makes the answer to an
      // older one void. Each code brings exactly one error change, also when it succeeds.
      await vi.waitFor(() => expect(errors.length).toBe(getDataByUuid.mock.calls.length));
    }
    expect(bets).toEqual([{ id: 7 }]);
    // The empty name stands for success in the first entry; in the third it comes with the text of
    // the rejection.
    expect(errors).toEqual([{ name: '' }, { name: 'WrongBetCouponCode' }, { name: '', message: 'Sem rede' }]);
  });

  it('opens the bet that was scanned last, whichever answer is the quicker, and none when its scanner has been closed', async () => {
    // Subjects hold both answers back, so the second can arrive before the first.
    const [first, second] = [new Subject<object>(), new Subject<object>()];
    getDataByUuid.mockReturnValueOnce(firstValueFrom(first)).mockReturnValueOnce(firstValueFrom(second));
    recognition.checkQrcodeType('K0000000001');
    recognition.checkQrcodeType('K0000000002');
    second.next({ id: 2 });
    await vi.waitFor(() => expect(navigation.navigateToBetDetails).toHaveBeenCalled());
    first.next({ id: 1 });
    // A timer fires after the pending promise callbacks, so a late navigation for bet 1 would have
    // happened by now.
    await new Promise((resolve) => setTimeout(resolve));
    expect(navigation.navigateToBetDetails.mock.calls).toEqual([['K0000000002', true]]);

    getDataByUuid.mockResolvedValueOnce({ id: 3 });
    recognition.checkQrcodeType('K0000000003');
    // The same call that showScanErrors makes when its dialog is destroyed. The answer still
    // arrives, but must not navigate any more.
    recognition.forgetScan();
    await new Promise((resolve) => setTimeout(resolve));
    expect(navigation.navigateToBetDetails).toHaveBeenCalledTimes(1);
  });

  it('names what is wrong with codes that only the operator can read', () => {
    // The error can be read straight after the call because the mocks used here answer
    // synchronously.
    const check = (code: string) => {
      recognition.checkQrcodeType(code);
      return recognition.error;
    };
    expect(check('')).toEqual({ name: 'EmptyCouponField' });
    expect(check('7300518264')).toEqual({ name: 'WrongCode' });
    // Signed out for one call only. The activation is then not tried, which is why its count stays
    // at 1 from the check before.
    affiliate.isUserLoggedIn.mockReturnValueOnce(of(false));
    expect(check('7300518264')).toEqual({ name: 'Unauthorized' });
    expect(affiliate.activateAffiliate).toHaveBeenCalledTimes(1);
    expect(check('webcash-x')).toEqual({ name: 'wrongWebcashCode' });
    expect(textOf(recognition.error, SCANNER_TEXTS)).toContain('Não houve resposta');
    // A refusal without a text makes the payment service refresh the session, and the end of the
    // request asks for the balance, whatever the outcome: one call each.
    expect([user.refreshSession, user.intervalBalanceRequest].map((call) => call.mock.calls.length)).toEqual([1, 1]);
    // Now the operator gives a reason, and that text is shown in place of the general one about a
    // missing answer.
    const refusal = new HttpErrorResponse({ error: { error_message: 'Código vencido' } });
    send.mockReturnValueOnce(throwError(() => refusal));
    check('webcash-x');
    expect(textOf(recognition.error, SCANNER_TEXTS)).toBe('Código vencido');
  });

  it('sends a payment code once, and closes no dialog that has taken the scanner’s place', () => {
    // Left open, so the first request is still unanswered when the same code is scanned again; the
    // second scan is dropped.
    const answer = new Subject<void>();
    send.mockReturnValueOnce(answer);
    recognition.checkQrcodeType('webcash-x');
    recognition.checkQrcodeType('webcash-x');
    expect(send).toHaveBeenCalledOnce();
    // The scanner is closed before the answer comes. The payment still runs to its end, but the
    // dialog that is open by then must stay.
    recognition.forgetScan();
    answer.next();
    answer.complete();
    expect(navigation.navigateToClosedModal).not.toHaveBeenCalled();

    // The completed answer has taken the code out of the set of sent ones, so the same code may go
    // out again. This time the scanner is still there and gets closed.
    send.mockReturnValueOnce(of({}));
    recognition.checkQrcodeType('webcash-x');
    expect(navigation.navigateToClosedModal).toHaveBeenCalledOnce();
  });

  it('asks for the PIN of a cashier at a blocked terminal, and frees it by no code alone', () => {
    money.checkIfTerminalBlocked.mockReturnValue(true);
    recognition.checkQrcodeType('merchant:abc');
    // The prefix is cut off: only "abc" reaches the dialog.
    expect(navigation.navigateToQrcodeLoginModal).toHaveBeenCalledWith('abc');
    recognition.checkQrcodeType('K0000000001');
    expect(recognition.error).toEqual({ name: 'WrongCode' });
    // The bet's code is refused before it is looked up, and neither code has unblocked the
    // terminal.
    expect([money.unblockTerminal, getDataByUuid].map((call) => call.mock.calls.length)).toEqual([0, 0]);
    // Clearing the mocks doesn't undo a return value, so the following tests need this.
    money.checkIfTerminalBlocked.mockReturnValue(false);
  });

  it('keeps the number of a card that signs in', () => {
    const card = 'A'.repeat(24);
    recognition.checkQrcodeType(`LOGIN:${card}`);
    // The 24 characters behind the prefix go unchanged both to the e-money service and to the
    // navigation.
    expect(emoney.setEpayCardNumber).toHaveBeenCalledWith(card);
    expect(navigation.navigateToPaymentIcon).toHaveBeenCalledWith(card);
  });

  it('opens the betslip with the first bet of the load that was asked for last, and never later', async () => {
    // Taken from the injector, so these are the very subjects that the service under test listens
    // to.
    const { betReadySubject, betCheckSubject } = TestBed.inject(LoadedBetslipEvents);
    const add = (count: number) => newBetSubject.next({ count });
    recognition.checkQrcodeType('ABCD1234');
    // Replaces the wait for the first code, so the events below may open the panel once, not
    // twice.
    recognition.checkQrcodeType('ABCD1235');
    // The load is asked for only after the modal has been closed, which is awaited; hence the wait
    // here.
    await vi.waitFor(() => expect(stored.handleAnonymousBet).toHaveBeenCalledTimes(2));
    // A first bet that comes before the load is ready isn't part of it and opens nothing.
    add(1);
    expect(panel.toggle).not.toHaveBeenCalled();
    betReadySubject.next();
    // Opens the panel. That ends the wait, so the later count of 1 has no effect.
    add(1);
    add(2);
    betCheckSubject.next();
    add(1);
    expect(panel.toggle.mock.calls).toEqual([[true]]);

    recognition.checkQrcodeType('ABCD1236');
    betReadySubject.next();
    // The load is over before any bet has come, so the first bet that follows belongs to something
    // else and the panel stays as it is.
    betCheckSubject.next();
    add(1);
    expect(panel.toggle).toHaveBeenCalledTimes(1);
  });
});
