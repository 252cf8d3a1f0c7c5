import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BonusService } from '@modules/bonus/bonus.service';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { provideUser, TestUser } from '@testing/test-user';
import { OddsChangeState } from '../enums/odds-change-state.enum';
import { UserInputSource } from '../enums/user-input-source.enum';
import { UserService } from './user.service';

const { None, AcceptAny, AcceptHigher } = OddsChangeState;

describe('UserService', () => {
  let account: TestUser;
  let user: UserService;
  let server: HttpTestingController;

  beforeEach(() => {
    localStorage.clear();
    account = new TestUser();
    TestBed.configureTestingModule({ providers: [provideUser(account), provideHttpClientTesting()] });
    user = TestBed.inject(UserService);
    server = TestBed.inject(HttpTestingController);
  });

  const answer = (method: string, body: object | null, status = 200) =>
    server
      .expectOne((request) => request.method === method && request.url.includes('clients/me'))
      .flush(body, { status, statusText: '' });

  it('takes the behaviour on odds changes from the record of each user', () => {
    account.become();
    answer('GET', { oddsBetslipBehavior: 'accept_higher' });
    expect(user.oddsChange.value).toBe(AcceptHigher);
    account.leave();
    account.become({ status: GetInfoStatus.logged, login: 'rafael' });
    expect(user.oddsChange.value).toBe(None);
    answer('GET', { oddsBetslipBehavior: 'sometimes' });
    expect(user.oddsChange.value).toBe(None);
  });

  it('shows a choice at once, and what is in force again when the server refuses it', () => {
    account.become();
    answer('GET', { oddsBetslipBehavior: 'none' });
    const shown: OddsChangeState[] = [];
    user.oddsChange.subscribe((state) => shown.push(state));

    user.saveOddsBetslipBehavior(AcceptHigher);
    answer('PUT', { oddsBetslipBehavior: 'accept_higher' });
    user.saveOddsBetslipBehavior(AcceptAny);
    answer('PUT', null, 500);
    expect(shown).toEqual([None, AcceptHigher, AcceptAny, AcceptHigher]);

    user.saveOddsBetslipBehavior(AcceptAny);
    user.saveOddsBetslipBehavior(None);
    answer('PUT', null, 500);
    expect(user.oddsChange.value).toBe(None);
    answer('PUT', { oddsBetslipBehavior: 'none' });
    expect(user.oddsChange.value).toBe(None);
  });

  it('keeps a choice that was made before the record has come', () => {
    account.become();
    user.saveOddsBetslipBehavior(AcceptHigher);
    answer('PUT', { oddsBetslipBehavior: 'accept_higher' });
    answer('GET', { oddsBetslipBehavior: 'accept_any' });
    expect(user.oddsChange.value).toBe(AcceptHigher);

    account.leave();
    account.become({ login: 'rafael' });
    user.saveOddsBetslipBehavior(AcceptHigher);
    answer('GET', { oddsBetslipBehavior: 'accept_any' });
    expect(user.oddsChange.value).toBe(AcceptHigher);
    answer('PUT', null, 500);
    expect(user.oddsChange.value).toBe(AcceptAny);
  });

  it('shows what the server goes by, also when the first answer or that to a choice is lost', () => {
    account.become();
    answer('GET', null, 503);
    window.dispatchEvent(new Event('online'));
    answer('GET', { oddsBetslipBehavior: 'accept_any' });
    expect(user.oddsChange.value).toBe(AcceptAny);

    user.saveOddsBetslipBehavior(None);
    answer('PUT', null, 504);
    answer('GET', { oddsBetslipBehavior: 'none' });
    expect(user.oddsChange.value).toBe(None);
    user.saveOddsBetslipBehavior(AcceptHigher);
    answer('PUT', null, 403);
    server.expectNone(({ url }) => url.includes('clients/me'));
    expect(user.oddsChange.value).toBe(None);
  });

  it('gives up a choice that the server leaves unanswered, so that the next one is sent', () => {
    vi.useFakeTimers();
    account.become();
    answer('GET', { oddsBetslipBehavior: 'none' });
    user.saveOddsBetslipBehavior(AcceptAny);
    user.saveOddsBetslipBehavior(AcceptHigher);
    vi.advanceTimersByTime(ANSWER_LIMIT);
    const choices = server.match(({ method }) => method === 'PUT');
    expect(choices.map(({ cancelled, request }) => [cancelled, request.body.oddsBetslipBehavior])).toEqual([
      [true, 'accept_any'],
      [false, 'accept_higher'],
    ]);
    vi.useRealTimers();
  });

  it('multiplies by the bonus again after a short loss of the network, and by nothing for the next user', () => {
    const bonus_expire = '2999-01-01T00:00:00Z';
    account.become({ login: 'marina' }, { balance: 100, bonus_balance: '20.00', bonus_multiplier: 1.5, bonus_expire });
    TestBed.inject(BonusService).toggle(true);
    const shown: number[] = [];
    user.multiplierChanged.subscribe((multiplier) => shown.push(multiplier));
    account.isLoggedIn.next(false);
    account.isLoggedIn.next(true);
    expect(shown).toEqual([1.5, 1, 1.5]);
    expect(user.isActivMultiplier()).toBe(true);
    account.become({ login: 'rafael' });
    expect([user.multiplier, user.bonusMoney]).toEqual([1, null]);
  });

  it('remembers which stake was written last, by whom and where', () => {
    user.registerUserInputInLocalStorage('type-single', 'totalStake', 10, UserInputSource.app);
    user.registerUserInputInLocalStorage('type-combi', 'possWinning', '55.00');
    expect(user.getLocalChange()).toEqual({
      lastValue: { totalStake: 10, stakePerBet: 0, possWinning: '55.00' },
      'type-single': { totalStake: 10 },
      'type-combi': { possWinning: '55.00' },
      touched: { 'type-combi': true },
      lastChangeIn: { 'type-single': 'totalStake', 'type-combi': 'possWinning' },
      lastChanged: 'possWinning',
      source: UserInputSource.user,
    });
  });
});
