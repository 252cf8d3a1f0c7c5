/*
 * Drives the three summaries through their rendered fields and the keypad service, and checks
 * stakes, wins, notices and whether the bet can be placed. A test calls show to set up a user,
 * settings and picks, types key by key, and leaves the field when it wants the state after typing.
 * The helpers share the fixture, the bets and the user of the running test, so show has to come
 * first. Time is faked and moves only when a helper or test advances it. Unless a test says
 * otherwise, the user has 100 BRL, the lowest stake is 1 and the suggested one 10.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { storeBet } from '@modules/betslip/classes/stored-bets';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BetsReason } from '@modules/betslip/enums/bets-reason.enum';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { RateBoostService } from '@modules/betslip/services/stakes/rate-boost.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { TypeCombiService } from '@modules/betslip/services/stakes/type-combi.service';
import { TypeSystemService } from '@modules/betslip/services/stakes/type-system.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { SystemSettings } from '@modules/core/api/settings/system-settings';
import { UserBalance } from '@modules/shared/models/user-balance';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { BetslipSummaryCombiComponent } from './betslip-summary-combi.component';
import { BetslipSummarySingleComponent } from './betslip-summary-single.component';
import { BetslipSummarySystemComponent } from './betslip-summary-system.component';

/**
 * The Record type makes the compiler ask for an entry whenever a bet type is added.
 */
const SUMMARIES: Record<BetType, Type<unknown>> = {
  [BetType.Single]: BetslipSummarySingleComponent,
  [BetType.Combi]: BetslipSummaryCombiComponent,
  [BetType.System]: BetslipSummarySystemComponent,
};

describe('Summaries', () => {
  let fixture: ComponentFixture<unknown>;
  let bets: BetsService;
  let user: TestUser;

  /** Shows the summary of some picks. */
  function show(type: BetType, picks: readonly BetslipBet[], settings: Partial<SystemSettings> = {}): void {
    user = new TestUser().become({}, { balance: 100, currency: 'BRL' });
    // The given settings replace whole entries and aren't merged deeply: a test that changes the
    // minimum has to repeat the rest of betslip.
    TestBed.configureTestingModule({
      providers: [
        provideEdition(),
        provideUser(user),
        provideSettings({
          betslip: { minimumStakes: { BRL: 1 }, defaultCurrency: 'BRL', ebetslip: false },
          suggestedBetAmount: { BRL: 10 },
          ...settings,
        }),
        provideHttpClient(),
        provideHttpClientTesting(),
      ],
    });
    bets = TestBed.inject(BetsService);
    TestBed.inject(ToggleService).toggle(true);
    // Asked for only so that it exists before the picks are added; a service is built when it is
    // first injected.
    TestBed.inject(TypeService);
    addBets(...picks);
    open(type);
  }

  function open(type: BetType): void {
    TestBed.inject(TypeService).setActiveType(type);
    // Runs timers that are due at once, so that the change of type has settled before the
    // component is created.
    vi.advanceTimersByTime(0);
    fixture = TestBed.createComponent(SUMMARIES[type]);
    update();
  }

  function update(): void {
    vi.advanceTimersByTime(1);
    fixture.changeDetectorRef.detectChanges();
  }

  const field = (name: string) =>
    (fixture.nativeElement as HTMLElement).querySelector<HTMLButtonElement>(`button[name=${name}]`)!;
  // In the order of the page: the total first, then the win where the summary has a field for it.
  // A system therefore gives a single number.
  const amounts = () =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('virtual-keyboard-input')].map(({ textContent }) =>
      Number(textContent),
    );
  const stakes = () => bets.getAllBets().map(({ stake }) => stake);

  /** Key by key; without a text the field is only opened. */
  function type(name: string, text: string): void {
    field(name).click();
    // Each key is followed by an update, so the summary also handles the amounts in between: 20
    // passes through 2.
    for (const key of text) {
      TestBed.inject(VirtualKeyboardService).addChar(key);
      update();
    }
  }

  function leave(): void {
    // Closing the keypad ends the focus, which lets held back notices appear.
    TestBed.inject(VirtualKeyboardService).close();
    update();
  }

  beforeEach(() => {
    vi.useFakeTimers();
    // The summaries store stakes and typed amounts there, and those would otherwise reach the next
    // test.
    localStorage.clear();
  });
  afterEach(() => {
    // Ends the component's subscriptions while the clock is still the faked one.
    fixture.destroy();
    vi.useRealTimers();
  });

  // Each row gives the field, the keys, the stake of each bet and the two amounts shown. With odds
  // of 2, 3 and 4 the win is nine times the stake: 3.33 wins 29.97, and 100 to win needs 11.11,
  // which wins 99.99.
  it.each([
    ['a total for all', 'totalStake', '10', [3.33, 3.33, 3.33], [9.99, 29.97]],
    ['a total with cents', 'totalStake', '3.6', [1.2, 1.2, 1.2], [3.6, 10.8]],
    ['what to win', 'possMaxWinnings', '100', [11.11, 11.11, 11.11], [33.33, 99.99]],
    ['too much money', 'totalStake', '12345678', [333_333, 333_333, 333_333], [999_999, 2_999_997]],
  ])('shares among single bets %s', (_name, name, text, expected, shown) => {
    show(BetType.Single, [bet('a', 2), bet('b', 3), bet('c', 4)]);
    // Before any typing the suggested 10 is already shared out.
    expect([stakes(), amounts()]).toEqual([
      [3.33, 3.33, 3.33],
      [9.99, 29.97],
    ]);
    type(name, text);
    expect(stakes()).toEqual(expected);
    leave();
    expect(amounts()).toEqual(shown);
  });

  it('leaves stakes that were typed for each bet alone when nobody types a total', () => {
    show(BetType.Single, [bet('a', 2, { stake: 4 }), bet('b', 3, { stake: 7 })]);
    for (const name of ['totalStake', 'possMaxWinnings']) {
      type(name, '');
      leave();
    }
    // 4 + 7 = 11 and 4 * 2 + 7 * 3 = 29: opening and leaving a field must not even out the stakes.
    expect([stakes(), amounts()]).toEqual([
      [4, 7],
      [11, 29],
    ]);
  });

  it.each([
    ['single bets', BetType.Single],
    ['a combination', BetType.Combi],
  ])('has no stake behind an emptied field, and the former one again once it is left: %s', (_name, betType) => {
    show(betType, [bet('a', 2), bet('b', 3)]);
    type('totalStake', '20');
    leave();
    const placement = TestBed.inject(PlaceBetService);
    expect(placement.canBePlaced).toBe(true);
    type('totalStake', '5');
    TestBed.inject(VirtualKeyboardService).clearClicked();
    // A refresh while the field is empty must not bring in the suggested stake.
    bets.announce(BetsReason.Update);
    update();
    expect([placement.canBePlaced, amounts()[0]]).toEqual([false, 0]);
    leave();
    // The 20 comes back, not the 5, as the 5 was cleared before the field was left.
    expect([placement.canBePlaced, amounts()[0]]).toEqual([true, 20]);
  });

  it('holds the stake of a combination to its own limit, not to that of the one before', () => {
    const answer = (limit: number) => {
      const questions = TestBed.inject(HttpTestingController).match(({ url }) => url.includes('validate/'));
      // A cancelled request can't be answered; flush would throw on it.
      questions.filter(({ cancelled }) => !cancelled).forEach((question) => question.flush({ limit }));
      TestBed.inject(BetsService).announce(BetsReason.Update);
      update();
    };
    show(BetType.Combi, [bet('a', 2), bet('b', 3)]);
    answer(5);
    // 5 at odds of 2 * 3 wins 30.
    expect(amounts()).toEqual([5, 30]);
    bets.clearBets();
    update();
    addBets(bet('c', 2), bet('d', 3));
    TestBed.inject(TypeService).setActiveType(BetType.Combi);
    update();
    // The new combination has no answer yet, so it gets the suggested 10 instead of the 5 that
    // held for the one before.
    expect(amounts()).toEqual([10, 60]);
    answer(200);
    expect(amounts()).toEqual([10, 60]);
  });

  it.each([
    ['a single bet without a stake', BetType.Single, 'O valor mínimo de aposta permitido por seleção é de 1.00 BRL'],
    ['a combination that costs too little', BetType.Combi, 'O valor mínimo de aposta permitido é de 1.00 BRL'],
    ['a system that nobody has chosen', BetType.System, 'Escolha pelo menos um sistema.'],
  ])('tells of %s', (_name, betType, notice) => {
    const text = () => (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ');
    show(betType, [bet('a', 2, { stake: 4 }), bet('b', 3, { stake: 0 })]);
    if (betType === BetType.Combi) {
      type('totalStake', '0.5');
      // While the keypad is open the low stake is not complained about; the notice comes after
      // leaving.
      expect(text()).not.toContain(notice);
      leave();
    }
    expect(text()).toContain(notice);
  });

  it('turns the stake of a combination into its win and back, and follows the odds while somebody types', () => {
    show(BetType.Combi, [bet('a', 1.5), bet('b', 2)]);
    // Odds of 1.5 * 2 = 3 turn 10 into 30.
    expect(amounts()).toEqual([10, 30]);
    type('possWinning', '45');
    expect([TestBed.inject(TypeCombiService).totalStake, amounts()[1]]).toEqual([15, 45]);
    setOdds(0, 3);
    // The odds are now 3 * 2 = 6, and the typed win stays, so the stake drops to 45 / 6 = 7.5.
    expect(amounts()).toEqual([7.5, 45]);
    TestBed.inject(RateBoostService).rateBoostUpdate$.next({ value: 1.25 });
    leave();
    // The boost makes the odds 6 * 1.25 = 7.5, and 45 / 7.5 is 6.
    expect(amounts()).toEqual([6, 45]);
    type('totalStake', '20');
    // Once a stake is typed the win follows again: 20 * 7.5 = 150.
    expect(amounts()).toEqual([20, 150]);
  });

  // The last column holds the total while the third pick is suspended and after it is back. Single
  // bets have 10 each, so 20 and then 30. The combination keeps its win of 240: at odds of 6 it
  // needs 40, at 24 only 10.
  it.each([
    ['single bets', BetType.Single, 'totalStake', '30', [20, 30]],
    ['a combination with a typed win', BetType.Combi, 'possWinning', '240', [40, 10]],
  ])(
    'shows what a betslip costs together with the button of a pick that is back: %s',
    (_name, betType, name, text, sums) => {
      show(betType, [bet('a', 2), bet('b', 3), bet('c', 4)]);
      type(name, text);
      leave();
      const shown = [true, false].map((isSuspended) => {
        bets.takeNews(
          ({ selection }) => selection.id === 'c',
          (changed) => (changed.selection = { ...changed.selection, isSuspended }),
        );
        // No timer is advanced here, unlike in update, so the total and the state of the button
        // have to be right at the same moment.
        fixture.changeDetectorRef.detectChanges();
        return [amounts()[0], TestBed.inject(PlaceBetService).canBePlaced];
      });
      expect(shown).toEqual([
        [sums[0], false],
        [sums[1], true],
      ]);
    },
  );

  it('lowers a combination to what the server takes, and closes it when that is less than the lowest stake', () => {
    show(BetType.Combi, [bet('a', 1.5), bet('b', 2)]);
    const combi = TestBed.inject(TypeCombiService);
    combi.limit = 50;
    type('totalStake', '80');
    // 80 is held to the limit of 50, which wins 150 at odds of 3.
    expect(amounts()).toEqual([50, 150]);
    expect(fixture.nativeElement.textContent).toContain('Valor máximo de aposta permitido é de 50.00 BRL');
    leave();
    combi.limit = 0.5;
    bets.announce(BetsReason.Update);
    update();
    // A limit of 0.5 is under the lowest stake of 1, so no stake fits and the field closes.
    expect([field('totalStake').disabled, TestBed.inject(PlaceBetService).canBePlaced]).toEqual([true, false]);
    expect(fixture.nativeElement.textContent).toContain('A valor total do cupom é muito alto.');
    // A negative limit counts as none, which opens the field again.
    combi.limit = -1;
    bets.announce(BetsReason.Update);
    update();
    expect([field('totalStake').disabled, TestBed.inject(PlaceBetService).canBePlaced]).toEqual([false, true]);
  });

  const setOdds = (index: number, decimal: number) => {
    const changed = bets.getAllBets()[index]!;
    // Puts a new selection in place instead of changing the old one, and the announcement then
    // lets the summary refresh.
    changed.selection = { ...changed.selection, rate: { ...changed.selection.rate, decimal } };
    bets.announce(BetsReason.Update);
    update();
  };

  /** A bonus of 25 BRL that doubles what is won. */
  function useBonus(changes: Partial<UserBalance> = {}): void {
    const bonus = { bonus_balance: 25, bonus_multiplier: 2, bonus_expire: '2999-01-01', bonus_code: 'freebet' };
    // The changes come last, so they win over the bonus and the balance given here.
    user.become({}, { balance: 100, currency: 'BRL', ...bonus, ...changes });
    TestBed.inject(BonusService).toggle(true);
    update();
  }

  it('stakes a bonus that multiplies as a whole, and its win follows the odds', () => {
    show(BetType.Single, [bet('a', 2)]);
    useBonus();
    // The whole 25 is staked and wins 25 * 2 * 2 = 100; at odds of 3 it is 150.
    expect([stakes(), amounts(), field('totalStake').disabled]).toEqual([[25], [25, 100], true]);
    setOdds(0, 3);
    expect(amounts()).toEqual([25, 150]);
    TestBed.inject(BonusService).toggle(false);
    update();
    expect([amounts(), field('totalStake').disabled]).toEqual([[10, 30], false]);
    useBonus({ bonus_balance: 4.35 });
    // 4.35 * 100 is slightly less than 435 in floating point, so simply cutting to cents would
    // lose one.
    expect([stakes(), amounts()[0]]).toEqual([[4.35], 4.35]);
  });

  it("keeps the user's own stake while a bonus pays, also for the next start and beside the highest stake", () => {
    show(BetType.Single, [bet('a', 2, { limit: 50 })]);
    useBonus();
    TestBed.inject(BetslipService).onBetMax();
    update();
    // The bet is paid with 25 while the user's own 10 is what gets stored, and asking for the
    // highest stake with a limit of 50 changes neither.
    expect([stakes(), bets.getAllBets().map((paid) => storeBet(paid).stake)]).toEqual([[25], [10]]);
    TestBed.inject(BonusService).toggle(false);
    update();
    expect(stakes()).toEqual([10]);
  });

  it.each([
    ['freebet', false],
    ['welcome', true],
  ])('asks to switch off a bonus only where it cannot pay: %s for a single bet', (bonus_code, isAsked) => {
    show(BetType.Single, [bet('a', 2)]);
    useBonus({ bonus_code });
    expect(TestBed.inject(ErrorsService).getError(EError.BonusRestrict).visible).toBe(isAsked);
  });

  it('takes no more than the money of a bonus for the stake of a combination', () => {
    show(BetType.Combi, [bet('a', 2), bet('b', 3)]);
    // The divided multiplier keeps the field open; otherwise the stake could not be typed with
    // this bonus.
    useBonus({ bonus_divided_multiplier: true });
    type('totalStake', '80');
    expect(amounts()[0]).toBe(25);
    expect(fixture.nativeElement.textContent).toContain('Valor máximo de aposta permitido é de 25.00 BRL');
  });

  it('has a bonus cover the stake of the type that is open, not of the one before', () => {
    show(BetType.Combi, [bet('a', 2), bet('b', 3)]);
    useBonus({ bonus_multiplier: 1 });
    type('totalStake', '30');
    leave();
    const isCovered = [BetType.System, BetType.Combi, BetType.Single].map((betType) => {
      // afterEach destroys only the last fixture, so each earlier one has to go before open
      // replaces it.
      fixture.destroy();
      open(betType);
      return !TestBed.inject(BonusService).isBonusFundsTooLow;
    });
    // Only the combination, with its 30, costs more than the bonus of 25.
    expect(isCovered).toEqual([true, false, true]);
  });

  function chooseVariants(...sizes: readonly number[]): TypeSystemService {
    const system = TestBed.inject(TypeSystemService);
    // Variants of other sizes are switched off, so each call sets the whole choice.
    system.systems.forEach((variant) => (variant.selected = sizes.includes(variant.numberOfWinBets)));
    system.systemsChanged.next();
    update();
    return system;
  }

  it('tells the least and the most that a system may win', () => {
    show(BetType.System, [bet('a', 2), bet('b', 3), bet('c', 4)]);
    const system = chooseVariants(2, 3);
    type('totalStake', '4');
    leave();
    // The pairs have odds of 6, 8 and 12 and the triple 24. A total of 4 puts 1 on each of the
    // four, so the least win is 6 and all together win 50.
    expect([system.possMinWinnings, system.possMaxWinnings, amounts()]).toEqual([6, 50, [4]]);
  });

  it('stakes a system as high as the limit allows, to the cent', () => {
    // The minimum is lowered because the expected stake of 0.8 would be under the usual 1.
    show(BetType.System, [bet('a', 2), bet('b', 3), bet('c', 4)], {
      betslip: { minimumStakes: { BRL: 0.1 }, defaultCurrency: 'BRL', ebetslip: false },
      winnigsLimitPerCurrency: { BRL: 40 },
    });
    const system = chooseVariants(2, 3);
    type('totalStake', '100');
    leave();
    // With 1 on each combination the system wins 50, so a limit of 40 allows 40 / 50 = 0.8. The
    // first variant isn't chosen and is skipped.
    expect([system.systems.slice(1).map(({ stakePerBet }) => stakePerBet), system.possMaxWinnings]).toEqual([
      [0.8, 0.8],
      40,
    ]);
  });

  const threeBets = [2, 3, 5.55];
  const taxes = { stake: 0.12, payout: { threshold: 500, value: 0.1 } };

  // With a limit of 5 even the lowest stake of 1 wins too much: the single bets bring 2 + 3 + 5.55
  // = 10.55 and the combination 33.3. Those rows expect the notice about the limit.
  it.each([
    ['single bets', BetType.Single, threeBets, 1000, undefined],
    ['taxed single bets', BetType.Single, threeBets, 1000, taxes],
    ['single bets above the limit with the lowest stake', BetType.Single, threeBets, 5, undefined],
    ['a combination', BetType.Combi, threeBets, 1000, undefined],
    ['a taxed combination', BetType.Combi, [1.37, 1.83], 777.77, taxes],
    ['a combination above the limit with the lowest stake', BetType.Combi, threeBets, 5, undefined],
    ['a system', BetType.System, threeBets, 1000, undefined],
    ['a taxed system', BetType.System, [1.37, 1.83, 9.99, 2.5], 1234.56, taxes],
    ['a system above the limit with the lowest stake', BetType.System, threeBets, 5, undefined],
  ])('lowers the stake until it wins no more than it may, in a few steps: %s', (_name, betType, odds, limit, tax) => {
    const picks = odds.map((decimal, index) => bet(`${index}`, decimal));
    show(betType, picks, { winnigsLimitPerCurrency: { BRL: limit }, ...(tax && { tax }) });
    const service = TestBed.inject(TypeService).activeService;
    if (betType === BetType.System) {
      chooseVariants(1, 2);
    }
    let computations = 0;
    // Counts the announcements of a stake as a measure of how often the summary starts over.
    TestBed.inject(RateBoostService).totalStakeUpdate$.subscribe(() => computations++);
    type('totalStake', '9');
    // Every key after the stake has grown too high can set off another round of lowering.
    type('totalStake', '99999');
    leave();
    // Single bets and systems give their highest win, and a combination falls back to its only
    // one.
    const won = service.possMaxWinnings || service.possWinning;
    const isLowest = TestBed.inject(ErrorsService).isLineShown(EError.LimitLowerThanMinimumStake, betType);
    expect([won <= limit, isLowest]).toEqual([true, limit === 5]);
    // Staying under the limit is not enough, as a stake of 0 would do that too; the win has to
    // come close to it.
    expect(won).toBeGreaterThan(limit * 0.94);
    expect(computations).toBeLessThan(25);
    computations = 0;
    vi.advanceTimersByTime(2000);
    // Two more seconds bring no new announcement, so the lowering has come to rest and doesn't
    // keep triggering itself.
    expect(computations).toBe(0);
  });
});
