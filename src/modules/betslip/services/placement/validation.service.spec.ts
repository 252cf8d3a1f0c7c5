/*
 * Checks what ValidationService asks the server about the betslip, and what its answers change:
 * limits, tax, boosts, conflicts and notices. A test adds picks, calls validate for one bet type
 * and answers the captured request by hand, so it decides itself in which order answers arrive.
 * The reasons that the service emits are collected in one list, which shows when a validation
 * ended and how. The tax of 0.12 from the settings is what remains when no answer brings its own.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { classic } from '@editions/classic';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { addBets, bet, provideSettings, suspend } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { BetType } from '../../enums/bet-type.enum';
import { ValidationReason } from '../../enums/validation-reason.enum';
import { BetsService } from '../picks/bets.service';
import { ConflictService } from './conflict.service';
import { RateBoostService } from '../stakes/rate-boost.service';
import { TypeCombiService } from '../stakes/type-combi.service';
import { TypeStateService } from '../stakes/type-state.service';
import { TypeSystemService } from '../stakes/type-system.service';
import { ValidationService } from './validation.service';

describe('ValidationService', () => {
  let validation: ValidationService;
  let server: HttpTestingController;
  let user: TestUser;
  let done: ValidationReason[];

  const validate = (type: BetType, reason?: ValidationReason) =>
    validation.validate(TestBed.inject(TypeStateService).getTypeState(type)!, reason);
  // It fails unless exactly one question is open, and takes that one off the list. A question that
  // was replaced is cancelled and doesn't count.
  const question = (): TestRequest => server.expectOne(({ url }) => url.includes('validate/'));
  const isShown = (id: EError) => TestBed.inject(ErrorsService).getError(id).visible;
  const tax = () => TestBed.inject(BetslipSettingsService).getTax();

  // Further providers come last, so they win over those above. The function has to run before
  // anything is injected.
  function start(...providers: readonly object[]): void {
    user = new TestUser();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideUser(user),
        provideSettings({ tax: { stake: 0.12 } }),
        ...providers,
      ],
    });
    server = TestBed.inject(HttpTestingController);
    validation = TestBed.inject(ValidationService);
    done = [];
    // The subscription stands before the first question, so that no reason is missed.
    validation.validateChanged.subscribe((reason) => done.push(reason));
  }

  beforeEach(() => localStorage.clear());
  afterEach(() => vi.useRealTimers());

  it('asks about the active picks, bankers and chosen variants, in the form of each generation', () => {
    const ask = () => {
      // The fourth pick isn't active and has to be missing from the question.
      addBets(bet('1', 2), bet('2', 2, { isBanker: true }), bet('3', 2), bet('4', 2, { isActive: false }));
      const system = TestBed.inject(TypeSystemService);
      // The sizes 2, 3 and 4 are chosen and 1 is not. With three active picks a size of 4 can't be
      // formed, so the variants 2 and 3 are expected.
      [1, 2, 3, 4].forEach((size) => system.addSystem(size - 1, size !== 1, 1, 0));
      validate(BetType.System);
      const { request } = question();
      return [request.method, request.url.replace(/^.*?\/op\//, ''), request.body];
    };
    start();
    expect(ask()).toEqual([
      'POST',
      'betslips/validate/system/?bet_mode=real',
      { selections: ['1', '2', '3'], bankers: ['2'], variants: [2, 3] },
    ]);
    // The providers can't be changed once something was injected, so the second form needs a fresh
    // TestBed.
    TestBed.resetTestingModule();
    start(provideEdition(classic('http://localhost')));
    // The older form has no body: the same facts stand in the address, as lists with commas.
    expect(ask()).toEqual([
      'GET',
      'classic/_api/v1/betslip/validate/system/?selections=1,2,3&variants=2,3&bankers=2&bet_mode=real',
      null,
    ]);
  });

  it('sets the limits and the tax of each answer, and drops picks that are gone', () => {
    start();
    addBets(bet('a', 2), suspend(bet('b', 2, { limit: 70 })), bet('c', 2));
    validate(BetType.Single);
    // The notice for a suspended pick doesn't wait for the server: the question is still open
    // here.
    expect(isShown(EError.Suspended)).toBe(true);
    // The limit for "other" belongs to no pick and has no effect, "b" isn't named and keeps its
    // 70, and "c" is dropped. A tax of 0 is a real value here, not a missing one.
    question().flush({ limits: { a: 50, other: 3 }, missedSelections: ['c'], customTax: 0 });
    expect(TestBed.inject(BetsService).getAllBets()).toMatchObject([{ limit: 50 }, { limit: 70 }]);
    expect(tax()).toBe(0);
    validate(BetType.Single);
    question().flush({});
    // An answer without a tax brings back that of the settings, so the former 0 doesn't stick.
    expect(tax()).toBe(0.12);
    expect(done).toEqual([ValidationReason.Normal, ValidationReason.Normal]);
  });

  // In the second case the question stays open for a second without any answer.
  it.each<[string, (request: TestRequest) => unknown]>([
    ['fails', (request) => request.error(new ProgressEvent('error'))],
    ['is late', () => vi.advanceTimersByTime(1000)],
  ])('keeps a boost and a tax of their own while an answer for the same picks %s, but not for others', (_, wait) => {
    vi.useFakeTimers();
    start();
    addBets(bet('a', 2), bet('b', 2));
    const factor = () => TestBed.inject(RateBoostService).rateBoostUpdate$.value?.value;
    validate(BetType.Combi);
    question().flush({ rateBoost: { value: 1.1 }, customTax: 0.2 });
    validate(BetType.Combi);
    wait(question());
    // The same two picks were asked about, so what the first answer gave still holds.
    expect([factor(), tax()]).toEqual([1.1, 0.2]);
    // A third pick makes it another combination, for which the boost of 1.1 and the tax of 0.2
    // were never promised.
    addBets(bet('c', 2));
    validate(BetType.Combi);
    wait(question());
    expect([factor(), tax()]).toEqual([undefined, 0.12]);
  });

  it('marks what conflicts in a combination until the next answer, and forgets all with its user', () => {
    start();
    // Somebody has to be signed in first, or leaving later would be no change.
    user.become();
    const bets = addBets(bet('a', 2), bet('b', 2), bet('c', 2));
    validate(BetType.Combi);
    question().flush({ limit: 200, conflicts: [{ conflictedSelection: 'a' }, { conflictedSelection: 'c' }] });
    expect(bets.map(({ errors }) => errors)).toEqual([[EError.Conflict], [], [EError.Conflict]]);
    expect([isShown(EError.Conflict), TestBed.inject(TypeCombiService).limit]).toEqual([true, 200]);
    user.leave();
    expect(TestBed.inject(ConflictService).isConflict(['a', 'c'])).toBe(false);
    // A limit of -1 stands for none, and 0 would not do the same.
    expect(TestBed.inject(TypeCombiService).limit).toBe(-1);
    validate(BetType.Combi);
    // An answer that names no conflicts takes away the notice as well as the marks on the picks.
    question().flush({ limit: 100 });
    expect([isShown(EError.Conflict), bets[0]!.errors]).toEqual([false, []]);
  });

  it('takes the lowest limit and the highest tax of a system', () => {
    start();
    const system = TestBed.inject(TypeSystemService);
    addBets(bet('a', 2), bet('b', 2));
    // The first argument is an index: 0 is the variant of single picks, 1 that of pairs.
    system.addSystem(0, true, 1, 0);
    system.addSystem(1, true, 1, 0);
    const pair = { selections: ['a', 'b'], conflicts: [{ conflictedSelection: 'a' }], limit: 0, customTax: 0.3 };
    validate(BetType.System);
    question().flush([{ selections: ['a'], limit: 80, customTax: 0.1 }, { selections: ['b'], limit: 60 }, pair]);
    // The single picks have limits of 80 and 60, and the lower one holds for their variant. The
    // pair's limit of 0 is treated as none, and its conflict marks the variant of pairs alone.
    expect(system.systems).toMatchObject([
      { limit: 60, conflict: false },
      { limit: -1, conflict: true },
    ]);
    // Of 0.1 for "a", none for "b" and 0.3 for the pair, the highest counts.
    expect(tax()).toBe(0.3);
    validate(BetType.System);
    question().flush([{ selections: ['a'], customTax: 0 }, pair]);
    expect(tax()).toBe(0.12);
  });

  it('waits for the last question alone, and for that of the second pick', () => {
    start();
    addBets(bet('a', 2), bet('b', 2));
    // The question for the second pick runs on its own: later ones neither cancel it nor are held
    // up by it.
    validate(BetType.Single, ValidationReason.SecondBet);
    const second = question();
    validate(BetType.Single, ValidationReason.NewBet);
    const former = question();
    validate(BetType.Single);
    const last = question();
    // Of the two ordinary questions the newer one has replaced the older.
    expect([second.cancelled, former.cancelled, last.cancelled]).toEqual([false, true, false]);
    last.flush({});
    second.flush({}, { status: 500, statusText: 'Down' });
    // The reasons stand in the order of the answers, not of the questions. The failure has a
    // reason of its own that tells which question it belongs to.
    expect(done).toEqual([ValidationReason.Normal, ValidationReason.ResponseErrorSecondBet]);
    TestBed.inject(BetsService).clearBets();
    validate(BetType.Single);
    // Without picks there is nothing to ask.
    server.expectNone(({ url }) => url.includes('validate/'));
  });

  it('keeps what a newer answer has told when that of the second pick comes after it', () => {
    start();
    const bets = addBets(bet('a', 2), bet('b', 2));
    validate(BetType.Single, ValidationReason.SecondBet);
    const second = question();
    validate(BetType.Combi);
    // This answer arrives first although its question was asked second, so it is the newer word on
    // the betslip.
    question().flush({
      limit: 200,
      rateBoost: { value: 1.1 },
      customTax: 0.2,
      conflicts: [{ conflictedSelection: 'a' }],
    });
    // Taken as an ordinary answer, the empty one would clear the boost, the tax and the conflict.
    second.flush({});
    expect([TestBed.inject(RateBoostService).rateBoostUpdate$.value?.value, tax()]).toEqual([1.1, 0.2]);
    expect([isShown(EError.Conflict), bets[0]!.errors]).toEqual([true, [EError.Conflict]]);
    expect(done).toEqual([ValidationReason.Normal, ValidationReason.SecondBet]);
  });

  it('asks once more when the operator offers something else, with the bet mode for it', () => {
    start();
    addBets(bet('a', 2), bet('b', 2));
    // Both answers make the same offer. The first is news and leads to another question; the
    // second changes nothing, so the asking ends there.
    const answers = [
      { rateBoost: true, lowerTax: true },
      { rateBoost: true, lowerTax: true },
    ];
    validate(BetType.Combi);
    // The second round finds a question just because the answer of the first has set it off.
    const modes = answers.map((availableBonuses) => {
      const asked = question();
      asked.flush({ availableBonuses });
      // The mode is the last parameter of the address, so what follows its name is its value.
      return asked.request.url.split('bet_mode=')[1];
    });
    expect(modes).toEqual(['real', 'lower_tax']);
    server.expectNone(({ url }) => url.includes('validate/'));
  });

  it.each([
    ['There is too many selections with fixed_stake', EError.Conflict],
    ['Selections has been already placed', EError.FixedStakeAlreadyPlaced],
    ['Fixed stake is not allowed for multisingle betslips', EError.FixedStakeMultiSingle],
  ])('tells of a refusal: %s', (Details, notice) => {
    start();
    const [fixed] = addBets(bet('a', 2), bet('b', 2));
    // One of the two picks has a fixed stake, and it is the one that a conflict over fixed stakes
    // has to mark.
    fixed!.market = { ...fixed!.market, fixedStake: 5 };
    validate(BetType.Single);
    question().flush({ Error: { Details } }, { status: 400, statusText: 'Refused' });
    expect([isShown(notice), done]).toEqual([true, [ValidationReason.ResponseError]]);
    // The other two refusals show a notice but leave the picks unmarked.
    expect(fixed!.errors).toEqual(notice === EError.Conflict ? [notice] : []);
    validate(BetType.Single);
    question().flush({});
    // The next answer without an error takes the notice away again.
    expect(isShown(notice)).toBe(false);
  });
});
