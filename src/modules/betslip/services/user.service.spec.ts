import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { GetInfoStatus } from '@modules/user-manager/models/user-info';
import { provideUser, TestUser } from '../../../testing/test-user';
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
