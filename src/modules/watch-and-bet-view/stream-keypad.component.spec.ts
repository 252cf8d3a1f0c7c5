import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BonusService } from '@modules/bonus/bonus.service';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { StreamKeypadComponent } from './stream-keypad.component';
import { WatchAndBetViewHelper } from './watch-and-bet-view-helper.service';

const MONEY = { balance: 100, currency: 'BRL' };
const FREE_BET = {
  ...MONEY,
  bonus_balance: 5,
  bonus_code: 'freebet-5',
  bonus_multiplier: 2,
  bonus_expire: '2999-01-01T00:00:00Z',
};

afterEach(() => vi.useRealTimers());

it("leaves nothing of a free bet that ends to the user's own money", async () => {
  vi.useFakeTimers();
  localStorage.clear();
  const user = new TestUser().become({}, FREE_BET);
  TestBed.configureTestingModule({
    providers: [
      provideEdition(),
      provideUser(Object.assign(user, { intervalBalanceRequest: vi.fn() })),
      provideSettings({ suggestedBetAmount: { BRL: 2 } }),
      provideRouter([]),
      provideHttpClient(),
      provideHttpClientTesting(),
    ],
  });
  TestBed.inject(BonusService).toggle(true);
  TestBed.inject(WatchAndBetViewHelper).initView();
  const bets = addBets(bet('a', 2));
  const fixture = TestBed.createComponent(StreamKeypadComponent);
  const display = (fixture.nativeElement as HTMLElement).getElementsByClassName('keypad__display');
  const stakes = async () => {
    await vi.advanceTimersByTimeAsync(20);
    fixture.detectChanges();
    await vi.advanceTimersByTimeAsync(20);
    fixture.detectChanges();
    return [display[0]?.textContent.trim(), bets[0]?.stake];
  };
  expect(await stakes()).toEqual(['5.00 BRL', 5]);
  user.become({}, MONEY);
  expect(await stakes()).toEqual(['0.00', 0]);
});
