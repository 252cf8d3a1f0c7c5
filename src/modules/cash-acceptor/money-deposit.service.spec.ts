/*
 * Runs MoneyDepositService against a simulated host and a simulated operator, with the clock in
 * the test's hands. Acceptor puts the host's functions on window and keeps the notes, start()
 * builds the service and signs the terminal in, and answer() plays the operator. A list of notes
 * goes from the host through the service to answer(), and the reply shows in latest, takesNotes
 * and the navigation spies. As this passes through promises and timers, a test has to call
 * settle() before it looks.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { PlaceBetQueueStatus } from '@modules/betslip/enums/place-bet-queue-status.enum';
import { PlacedBet } from '@modules/betslip/models/place-bet';
import { PlaceBetQueueService } from '@modules/betslip/services/placement/place-bet-queue.service';
import { PlacementNoticesService } from '@modules/betslip/services/placement/placement-notices.service';
import { TerminalHost } from '@modules/core/api/terminal/terminal-host';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { CouponService } from '@modules/coupon/coupon.service';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { defer, delay, firstValueFrom, NEVER, Observable, of, throwError } from 'rxjs';
import { SETTLING_TIME } from './cash-acceptor-bridge';
import { DepositInfo, DepositInfoSource } from './deposit-info';
import { MoneyDepositService } from './money-deposit.service';
import { writePlacedBetValue } from './placed-bet-value';

/** A terminal's acceptor with the notes in it. */
class Acceptor {
  takesNotes = false;
  readonly values = new Map<string, string>();
  notes: { transaction_id: string; deposit_value: string; server_confirmed?: boolean }[] = [];

  readonly host: TerminalHost = {
    TerminalEnableMoneyDeposit: () => (this.takesNotes = true),
    TerminalPauseMoneyDeposit: () => (this.takesNotes = false),
    TerminalDisableMoneyDeposit: () => (this.takesNotes = false),
    TerminalServerConfirmedMoneyTransaction: (id) =>
      this.notes.filter((note) => note.transaction_id === id).forEach((note) => (note.server_confirmed = true)),
    // Each list is a copy as text: a note that is confirmed later shows it only in the next list.
    TerminalGetMoneyDepositStatus: () =>
      this.notes.map((note) => ({ signed_data: JSON.stringify(note), signature: '' })),
    TerminalGetMoneyDepositHardware: () => ({ deposit_supported: true }),
    TerminalPrinterWidth: () => 576,
    TerminalSave: (key, value) => !!this.values.set(key, value) as true,
    TerminalLoad: (key) => this.values.get(key) ?? false,
  };

  /**
   * A note is open by default. With {} the field is missing altogether: such a note counts as
   * unconfirmed, but isn't sent to the operator.
   */
  insert(value: number, fields: { server_confirmed?: boolean } = { server_confirmed: false }): void {
    this.notes.push({ transaction_id: `note-${this.notes.length}`, deposit_value: String(value), ...fields });
    window.onTerminalMoneyDepositStatus?.(this.host.TerminalGetMoneyDepositStatus!());
  }
}

describe('MoneyDepositService', () => {
  const navigation = { blockTerminal: vi.fn(), unblockTerminal: vi.fn() };
  const send = vi.fn();
  const print = vi.fn();
  let acceptor: Acceptor;
  let user: TestUser;
  // This and the next three are the operator's side. They are read when a request starts, so a
  // test can change them between two requests.
  let realMoney: number;
  let isAway: boolean;
  let answerTime: number;
  let voucher$: Observable<unknown>;
  let deposit: MoneyDepositService;
  let latest: DepositInfo | undefined;

  // The user has to exist before the module is configured. The sign-in comes last: it makes the
  // service switch the acceptor on and send its first list, so one request is already counted
  // afterwards.
  const start = async (backendCorrectionDeposit = true) => {
    user = Object.assign(new TestUser(), { getBalance: () => Promise.resolve() });
    TestBed.configureTestingModule({
      providers: [
        provideUser(user),
        provideSettings({ terminal: { cashAcceptor: true } }),
        provideEdition({ environment: { terminal: { balanceLimit: 500, backendCorrectionDeposit } } }),
        { provide: NavigationService, useValue: navigation },
        { provide: CouponService, useValue: { addCouponDataToQueue: print } },
        { provide: HttpUserManagerService, useValue: { put: (url: string, body: unknown) => answer(url, body) } },
      ],
    });
    deposit = TestBed.inject(MoneyDepositService);
    deposit.depositInfo.subscribe((info) => (latest = info));
    user.become({ user_type: UserType.terminal, last_login_at: '1' });
    await settle();
  };
  const answer = (url: string, notes: unknown) =>
    defer(() => {
      // The address ends with a slash, which leaves an empty last part: '…/cash/terminal-cashout/'
      // gives 'terminal-cashout'.
      const address = url.split('/').at(-2);
      // Comes before isAway is looked at, so that failed tries count too.
      send(address, notes);
      if (address === 'terminal-cashout') {
        return voucher$;
      }
      const transactions = (notes as { signed_data: string }[]).map(({ signed_data: text }) => ({
        transactionId: JSON.parse(text).transaction_id,
        status: 'confirmed',
      }));
      const reply$ = of({ transactions, realMoney, currency: 'BRL' });
      return isAway ? throwError(() => new Error('away')) : answerTime ? reply$.pipe(delay(answerTime)) : reply$;
    });
  const settle = (time = 0) => vi.advanceTimersByTimeAsync(time);
  /** The page is loaded anew before the operator has answered. */
  const loseVoucher = async () => {
    await start();
    voucher$ = NEVER;
    realMoney = 50;
    void deposit.withdraw();
    await settle(SETTLING_TIME);
    expect(send.mock.lastCall?.[0]).toBe('terminal-cashout');
    // The service goes with its page, and so do its timers, which would otherwise fire into the
    // next one. What is stored about the sent payout stays, and the next start() begins with it.
    TestBed.resetTestingModule();
    vi.clearAllTimers();
  };

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'log').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
    [send, navigation.blockTerminal, navigation.unblockTerminal].forEach((spy) => spy.mockReset());
    acceptor = new Acceptor();
    Object.assign(window, acceptor.host);
    realMoney = 0;
    isAway = false;
    answerTime = 0;
    voucher$ = of({ uuid: 'voucher-1' });
    print.mockReset().mockResolvedValue(true);
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
    // The service looks for these functions on window to find out whether there is an acceptor:
    // none may be left for other tests.
    Object.keys(acceptor.host).forEach((name) => Reflect.deleteProperty(window, name));
  });

  it('blocks the terminal when it is full, and then not again before it was empty', async () => {
    await start();
    const steps: unknown[] = [];
    // The limit is 500, and reaching it is enough. At 510 the acceptor stops, but the terminal
    // isn't blocked again, as 450 wasn't empty; only the 0 allows the block at the last 500. The
    // lists can be empty because the operator's sum is what counts here.
    for (const money of [450, 500, 450, 510, 0, 500]) {
      realMoney = money;
      window.onTerminalMoneyDepositStatus?.([]);
      await settle();
      steps.push([money, acceptor.takesNotes, navigation.blockTerminal.mock.calls.length]);
    }
    expect(steps).toEqual([
      [450, true, 0],
      [500, false, 1],
      [450, true, 1],
      [510, false, 1],
      [0, true, 1],
      [500, false, 2],
    ]);
    expect(deposit.checkIfTerminalBlocked()).toBe(true);
    deposit.unblockTerminal();
    expect([deposit.checkIfTerminalBlocked(), navigation.unblockTerminal.mock.calls.length]).toEqual([false, 1]);
  });

  it('blocks it again once it was paid out, though the next note is in before the operator has told of none', async () => {
    await start();
    const fill = async () => {
      realMoney = 500;
      window.onTerminalMoneyDepositStatus?.([]);
      await settle();
    };
    await fill();
    // The operator goes from 500 straight to 20, so no answer ever has the total 0 that would
    // allow the next block. Only onPaidOut() can do it here.
    voucher$ = defer(() => {
      realMoney = 20;
      return of({ uuid: 'voucher-1' });
    });
    const withdrawal = deposit.withdraw();
    await settle(SETTLING_TIME);
    await withdrawal;
    expect(navigation.blockTerminal).toHaveBeenCalledTimes(1);
    await fill();
    expect(navigation.blockTerminal).toHaveBeenCalledTimes(2);
  });

  it('asks again after 1, 2 and 3 seconds while the operator is away, until somebody else is signed in', async () => {
    await start();
    isAway = true;
    acceptor.insert(50);
    await settle();
    expect(latest).toEqual({ sum: 50, unconfirmedSum: 50, currency: 'BRL', source: DepositInfoSource.Terminal });
    const counts = [];
    // Each wait is split just before its end: nothing happens after 999 ms, and the third request
    // goes out 1 ms later. The first two are those of start() and of the note.
    for (const time of [0, 999, 1, 1999, 1, 2999, 1]) {
      await settle(time);
      counts.push(send.mock.calls.length);
    }
    expect(counts).toEqual([2, 2, 3, 3, 4, 4, 5]);

    user.become({ user_type: UserType.player, login: 'marina', last_login_at: '2' });
    // The loop looks at the session only when its current wait of 4 seconds is over, and then ends
    // without a request.
    await settle(60_000);
    expect([send.mock.calls.length, acceptor.takesNotes]).toEqual([5, false]);
  });

  it('lets a customer bet with the operator’s last word while its next one is on its way', async () => {
    realMoney = 100;
    await start();
    isAway = true;
    // depositInfo replays two entries. Two notes push the operator's 100 out of it, and only
    // availableMoney$, subscribed to since the constructor, still has it.
    acceptor.insert(50);
    acceptor.insert(20);
    await settle();
    const told: unknown[] = [];
    deposit.availableMoney$.subscribe((money) => told.push(money));
    deposit.terminalHasDeposit$.subscribe((hasDeposit) => told.push(hasDeposit));
    expect(told).toEqual([100, true]);
  });

  it('takes a note for booked although somebody else has signed in before the answer', async () => {
    await start();
    answerTime = 1000;
    acceptor.insert(50);
    await settle();
    expect(latest).toMatchObject({ unconfirmedSum: 50 });
    // This ends the session's listeners, but not the request. The constructor's own subscription
    // marks the note as booked, and the waiting book() then publishes the sums.
    user.become({ user_type: UserType.player, login: 'marina', last_login_at: '2' });
    await settle(answerTime);
    expect(latest).toMatchObject({ unconfirmedSum: 0 });
  });

  it('takes no notes while it pays out, also when the network was away for a moment', async () => {
    await start();
    expect(acceptor.takesNotes).toBe(true);
    const withdrawal = deposit.withdraw().catch(() => undefined);
    await settle();
    user.leave();
    await settle();
    // The session is followed again in the middle of the payout. followSession() has to leave the
    // acceptor off, because isPayingOut$ is still true.
    user.become({ user_type: UserType.terminal, last_login_at: '1' });
    await settle(SETTLING_TIME - 1);
    expect(acceptor.takesNotes).toBe(false);
    await settle(1);
    await withdrawal;
    expect(acceptor.takesNotes).toBe(true);
  });

  it('names on the voucher what the bet that was on its way has left', async () => {
    await start();
    realMoney = 50;
    const queue = TestBed.inject(PlaceBetQueueService);
    const bet = queue.addBetToQueueNotify(null, null);
    const withdrawal = deposit.withdraw();
    // A payout with nothing to wait for is through after one settling time; this one is held up by
    // the queued bet.
    await settle(2 * SETTLING_TIME);
    expect([deposit.isPayingOut, print.mock.calls.length]).toEqual([true, 0]);
    // A stake of 20 has left 30 of the 50, and the voucher must be made out for that.
    realMoney = 30;
    queue.updateBetStatus(bet, PlaceBetQueueStatus.success);
    await settle(SETTLING_TIME);
    await withdrawal;
    expect([deposit.isPayingOut, print.mock.lastCall?.[0]]).toMatchObject([false, { amountOnCoupon: 30 }]);
  });

  it.each([
    ['the money has gone before the first answer', [0], [[1, false, 1]]],
    [
      'the money goes only later',
      [50, 0, 0],
      [
        [0, true, 0],
        [1, false, 1],
        [1, false, 1],
      ],
    ],
  ])('says once what has become of a voucher that a reload has lost: %s', async (_, sums, expected) => {
    await loseVoucher();
    const show = vi.spyOn(SnackbarService.prototype, 'show');
    const steps = [];
    for (const [index, sum] of sums.entries()) {
      realMoney = sum;
      // The first sum is there when the page loads. For the later ones the test reports no notes:
      // the service asks again by itself.
      await (index === 0 ? start() : settle(1000));
      const gone: unknown[] = [];
      // Subscribes only for a moment, and so counts what paidOut$ still tells those who come late.
      deposit.paidOut$.subscribe(() => gone.push(sum)).unsubscribe();
      steps.push([show.mock.calls.length, deposit.isPayingOut, gone.length]);
    }
    expect(steps).toEqual(expected);
  });

  it.each([
    ['a reload', 0, loseVoucher, start],
    [
      'a broken connection',
      1,
      start,
      async () => {
        realMoney = 50;
        voucher$ = throwError(() => new HttpErrorResponse({ status: 502 }));
        deposit.withdraw().catch(() => undefined);
        await settle(SETTLING_TIME);
      },
    ],
  ])('keeps the money while a payout lost by %s may still come, and takes no later stake for one', async (...row) => {
    const [, notices, prepare, lose] = row;
    await prepare();
    // Set between the two steps, so that only notices from the loss onwards count: none after the
    // reload, and the failed withdrawal's own after the 502.
    const show = vi.spyOn(SnackbarService.prototype, 'show');
    await lose();
    await settle(ANSWER_LIMIT - 1);
    expect([deposit.isPayingOut, acceptor.takesNotes]).toEqual([true, false]);
    await settle(1000);
    expect([deposit.isPayingOut, acceptor.takesNotes]).toEqual([false, true]);
    // The payout has been given up by now, so the step from 50 to 30 is an ordinary stake. Taken
    // for the lost payout, it would bring one more notice.
    realMoney = 30;
    window.onTerminalMoneyDepositStatus?.([]);
    await settle();
    expect(await firstValueFrom(deposit.availableMoney$)).toBe(30);
    expect(show).toHaveBeenCalledTimes(notices);
  });

  it('lets a player bet who signs in while the machine’s payout is on its way, and asks for it afterwards', async () => {
    await loseVoucher();
    await start();
    user.become({ user_type: UserType.player, login: 'marina', last_login_at: '2' });
    // Gives the first session's search time to end: followLostPayout() does nothing while a
    // withdrawal is still running.
    await settle(1000);
    // The stored payout is still there, but isPayoutLost() leaves players out.
    expect(deposit.isPayingOut).toBe(false);
    realMoney = 0;
    const show = vi.spyOn(SnackbarService.prototype, 'show');
    user.become({ user_type: UserType.terminal, login: 'machine', last_login_at: '3' });
    await settle();
    expect([show.mock.calls.length, deposit.isPayingOut]).toEqual([1, false]);
  });

  it('adds the notes up itself where the operator doesn’t correct it', async () => {
    acceptor.insert(50, { server_confirmed: true });
    acceptor.insert(20, { server_confirmed: true });
    // 50 + 20 in notes less 10 already staked makes 60.
    writePlacedBetValue(10);
    await start(false);
    expect(latest).toMatchObject({ sum: 60, unconfirmedSum: 0 });
    // The stakes grow to 10 + 20 = 30, which leaves 40 of the 70.
    TestBed.inject(PlacementNoticesService).placed$.next({ totalStake: { gross: 20 } } as PlacedBet);
    await settle();
    expect(latest).toMatchObject({ sum: 40, unconfirmedSum: 0 });

    acceptor.insert(5, {});
    // Still in time for the request, which starts only after this code has run. Though 900 is
    // above the limit, nothing is blocked: without the correction the operator's sum is neither
    // published nor checked.
    realMoney = 900;
    await settle();
    expect(latest).toMatchObject({ sum: 45, unconfirmedSum: 5 });
    expect(send.mock.lastCall).toEqual(['acceptor-transactions', []]);
    expect(navigation.blockTerminal).not.toHaveBeenCalled();
    expect(() => writePlacedBetValue('20' as unknown as number)).toThrow('Value is not a number');
  });
});
