/*
 * These tests mount the single-bet and the system view of the betslip one at a time, on injected
 * services that share one store of picks, and compare what the stake fields show with what the
 * services hold. A helper adds picks, sets the bet type, creates the view and draws it; others
 * open a field, send keys through the keyboard service and leave the field again. Time is faked,
 * so nothing delayed lands until a test moves the clock, and nothing new is compared on screen
 * until the view has been drawn.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BetslipTypeSystemComponent } from '@mobile-app/betslip/systems/betslip-type-system.component';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { TypeCombiService } from '@modules/betslip/services/stakes/type-combi.service';
import { TypeSingleService } from '@modules/betslip/services/stakes/type-single.service';
import { TypeSystemService } from '@modules/betslip/services/stakes/type-system.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { UserService } from '@modules/betslip/services/user.service';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import { provideRouterState } from '@store/router-state.providers';
import { addBets, bet, provideSettings, suspend } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { BetslipTypeSingleComponent } from './betslip-type-single.component';

describe('the stakes of picks', () => {
  let fixture: ComponentFixture<unknown>;
  let bets: BetsService;

  // The picks and the active type are in place before the component is created, so that it starts
  // from them. Moving the clock by 0 runs the timers that are due at once, without letting any
  // delay pass.
  function show(type: BetType, component: Type<unknown>, ...picks: readonly BetslipBet[]): void {
    addBets(...picks);
    TestBed.inject(TypeService).setActiveType(type);
    vi.advanceTimersByTime(0);
    fixture = TestBed.createComponent(component);
    draw();
  }

  // The clock moves first and the view is drawn after it, so that whatever a timer changes is
  // already on screen when a test reads it. Without a time, only timers that are due now run.
  function draw(time = 0): void {
    vi.advanceTimersByTime(time);
    fixture.changeDetectorRef.detectChanges();
  }

  // Queries anew on each call, because a draw may replace, add or drop elements. An array kept
  // from before a draw can hold elements that are gone.
  const all = <Found extends HTMLElement = HTMLElement>(selector: string) => [
    ...(fixture.nativeElement as HTMLElement).querySelectorAll<Found>(selector),
  ];
  const fields = () => lines('virtual-keyboard-input');
  const lines = (selector: string) => all(selector).map(({ textContent }) => textContent.trim());

  /** Key by key; without a text the field is only opened. */
  function type(field: number, text: string): void {
    // The index counts fields in page order. In the system view each variant has two, the stake
    // per combination and then the total: 2 and 3 belong to the second variant. The field stays
    // open afterwards, which several tests rely on.
    all('virtual-keyboard-input button')[field]!.click();
    for (const key of text) {
      TestBed.inject(VirtualKeyboardService).addChar(key);
    }
    draw();
  }

  function leave(): void {
    TestBed.inject(VirtualKeyboardService).close();
    draw();
  }

  beforeEach(() => {
    // The clock is faked before any service exists, so that their timers are fake, too. The
    // storage is emptied because user input is registered there and would reach the next test.
    vi.useFakeTimers();
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideEdition(),
        provideUser(new TestUser().become({}, { balance: 100, currency: 'BRL' })),
        provideRouter([]),
        provideRouterState(),
        provideSettings({ betslip: { minimumStakes: { BRL: 1 }, defaultCurrency: 'BRL', ebetslip: false } }),
        provideHttpClient(),
        provideHttpClientTesting(),
      ],
    });
    bets = TestBed.inject(BetsService);
    TestBed.inject(ToggleService).toggle(true);
  });
  afterEach(() => {
    // The view goes while the clock is still fake, so that its clean-up meets the same timers that
    // it was started with.
    fixture.destroy();
    vi.useRealTimers();
  });

  describe('as single bets', () => {
    const showSingles = (...picks: readonly BetslipBet[]) => show(BetType.Single, BetslipTypeSingleComponent, ...picks);

    it('has a field for each pick that takes bets, once there are two', () => {
      showSingles(bet('a', 2));
      expect(fields()).toEqual([]);
      // Three picks, one of them suspended, leave two fields.
      addBets(bet('b', 3), suspend(bet('c', 3)));
      draw();
      expect(fields()).toEqual(['0.00', '0.00']);
    });

    it('gives a typed stake to its pick alone, and overwrites none that is being typed', () => {
      showSingles(bet('a', 2, { stake: 5 }), bet('b', 3, { stake: 5 }));
      const single = TestBed.inject(TypeSingleService);
      single.resetStakePerBet(5);
      type(0, '12.5');
      // Typing 12.5 for the first pick leaves the second at 5, and the shared stake of 5 drops to
      // 0, since the picks no longer have one in common.
      expect([bets.getAllBets().map(({ stake }) => stake), single.stakePerBet]).toEqual([[12.5, 5], 0]);
      // The first field is still open here, so a new shared stake of 7 reaches the second pick
      // only. Once the field has been left, the 9 below reaches both.
      single.stakePerBetChanged.next(7);
      draw(500);
      expect(fields()).toEqual(['12.50', '7.00']);
      type(0, '8');
      leave();
      expect(fields()).toEqual(['8.00', '7.00']);
      single.stakePerBetChanged.next(9);
      draw();
      expect(fields()).toEqual(['9.00', '9.00']);
    });

    it('takes the stakes along to a combination while one of them is being typed', () => {
      showSingles(bet('a', 2, { stake: 5 }), bet('b', 3, { stake: 5 }));
      TestBed.inject(TypeSingleService).setNewTotalStake(10);
      type(0, '7');
      // The total passed in is the one from before the key: 5 + 5 = 10. The combination must come
      // to 7 + 5 = 12 instead, although the field has not been left.
      TestBed.inject(TypeCombiService).copyTotalStake('10.00');
      expect(TestBed.inject(TypeCombiService).totalStake).toBe(12);
    });

    it('shows the stake that a press would place as soon as a shared total is shared by others', () => {
      showSingles(bet('a', 2), bet('b', 3));
      // The total of 12 is both registered as the user's input and announced. It stays the same
      // while the number of picks changes: 12 / 2 = 6, with a third pick 12 / 3 = 4, and after a
      // deletion 6 again.
      TestBed.inject(UserService).registerUserInputInLocalStorage('type-single', 'totalStake', '12.00');
      TestBed.inject(TypeSingleService).totalStakeSingleChanged.next(12);
      draw();
      expect(fields()).toEqual(['6.00', '6.00']);
      addBets(bet('c', 2));
      draw();
      expect(fields()).toEqual(['4.00', '4.00', '4.00']);
      bets.deleteBetId('a');
      draw();
      expect(fields()).toEqual(['6.00', '6.00']);
    });

    // The minimum of 1 BRL comes from the settings above, the maximum of 10 from the pick itself.
    // In the third case 20 × 0.9 = 18 is less than the stake. A stake of 0 and a pick that is not
    // active bring no message, even when the amount is too low.
    it.each([
      [bet('a', 2, { stake: 0.5 }), ['O valor mínimo de aposta permitido é de 1.00 BRL']],
      [bet('a', 2, { stake: 20, limit: 10 }), ['Valor máximo de aposta permitido é de 10.00 BRL']],
      [bet('a', 0.9, { stake: 20 }), ['O valor de ganhos possíveis é menor que a aposta']],
      [bet('a', 2, { stake: 0 }), []],
      [bet('a', 2, { stake: 0.5, isActive: false }), []],
    ])('tells what is wrong with a stake: %#', (pick, errors) => {
      showSingles(pick);
      expect(lines('.kr-form-error')).toEqual(errors);
    });
  });

  describe('as a system', () => {
    const titles = () => lines('.system__title').map((title) => title.replace(/\s+/g, ' '));
    // Reads the property first and falls back to the attribute where the DOM that runs the tests
    // doesn't reflect it.
    const chosen = () => all('.system__title').map((title) => title.ariaChecked ?? title.getAttribute('aria-checked'));
    const press = (selector: string, index: number) => {
      all(selector)[index]!.click();
      draw();
    };

    beforeEach(() => show(BetType.System, BetslipTypeSystemComponent, bet('a', 2), bet('b', 3), bet('c', 4)));

    // Bankers are fixed and only the rest is combined. With one banker among three picks, 2/3
    // takes one of the other two: 2 bets. With two bankers, 1/3 can't hold both: 0 bets. Unticking
    // the third pick leaves two bankers alone, so just 2/2 has a bet.
    it('counts the combinations that hold every banker', () => {
      expect(titles()).toEqual(['1/3, 3 apostas', '2/3, 3 apostas', '3/3, 1 aposta']);
      press('.bet-banker', 0);
      expect(titles()).toEqual(['1/3, 1 aposta', '2/3, 2 apostas', '3/3, 1 aposta']);
      press('.bet-banker', 1);
      expect(titles()).toEqual(['1/3, 0 apostas', '2/3, 1 aposta', '3/3, 1 aposta']);
      press('.bet-row__tick', 2);
      expect(titles()).toEqual(['1/2, 0 apostas', '2/2, 1 aposta']);
    });

    it('shares a typed total among the combinations, and lowers it to what can be shared', () => {
      // Field 3 is the total of 2/3, which has 3 combinations: 10 / 3 gives 3.33 each. The typed
      // 10.00 stays while the field is open; leaving it turns the total into 3 × 3.33 = 9.99.
      // Typing also chooses the variant, and a stake of 0 drops it.
      type(3, '10');
      expect([fields().slice(2, 4), chosen()]).toEqual([
        ['3.33', '10.00'],
        ['false', 'true', 'false'],
      ]);
      leave();
      expect(fields().slice(2, 4)).toEqual(['3.33', '9.99']);
      expect(TestBed.inject(TypeSystemService).totalStake).toBeCloseTo(9.99);
      type(2, '0');
      expect(chosen()).toEqual(['false', 'false', 'false']);
    });

    it('leaves the stakes alone when a field is opened and left without a key', () => {
      type(0, '0.29');
      leave();
      // Opens the total, 3 × 0.29 = 0.87, without a key. Leaving it must not work the stake out
      // again from that total.
      type(1, '');
      leave();
      expect(fields().slice(0, 2)).toEqual(['0.29', '0.87']);
    });

    it('gives a chosen variant the stake that all share', () => {
      TestBed.inject(TypeSystemService).stakePerBetChanged.next(2);
      press('.system__title', 0);
      expect([fields().slice(0, 2), chosen()[0]]).toEqual([['2.00', '6.00'], 'true']);
    });

    it('takes the variants of a placed bet over once, and then the user may change them', () => {
      const system = TestBed.inject(TypeSystemService);
      // With three picks there is no variant for 7 wins, so the second entry changes nothing. The
      // first gives 3 × 1.5 = 4.5 as the total.
      system.selectSystemCheckboxes$.next([
        { numberOfWinSelections: 2, stakePerCombination: 1.5 },
        { numberOfWinSelections: 7, stakePerCombination: 1 },
      ]);
      draw();
      expect([fields(), chosen(), system.totalStake]).toEqual([
        ['0.00', '0.00', '1.50', '4.50', '0.00', '0.00'],
        ['false', 'true', 'false'],
        4.5,
      ]);
      type(2, '2');
      leave();
      // A second component on the same services must not apply the placed variants again, or the
      // 2.00 typed since would fall back to 1.50.
      fixture.destroy();
      fixture = TestBed.createComponent(BetslipTypeSystemComponent);
      draw();
      expect(fields()[2]).toBe('2.00');
    });

    it('has no more than eight active picks', () => {
      // Three picks from the set-up and five more make eight active ones; the ninth, at index 8,
      // starts inactive. Ticking it is refused with an error, while unticking another still works
      // and leaves seven.
      addBets(...['d', 'e', 'f', 'g', 'h'].map((id) => bet(id, 2)), bet('i', 2, { isActive: false }));
      draw();
      const errors = TestBed.inject(ErrorsService);
      press('.bet-row__tick', 8);
      expect([bets.getNumberOfActiveBets(), errors.getError(EError.MaximumSelectionsNumber).visible]).toEqual([
        8,
        true,
      ]);
      press('.bet-row__tick', 0);
      expect(bets.getNumberOfActiveBets()).toBe(7);
    });
  });
});
