import { TestBed } from '@angular/core/testing';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { EError } from './betslip-error.enum';
import { ErrorsService } from './errors.service';

describe('ErrorsService', () => {
  let errors: ErrorsService;
  const visible = () =>
    errors
      .getErrors()
      .filter((entry) => entry.visible)
      .map(({ id }) => id);

  beforeEach(() => {
    vi.useFakeTimers();
    errors = TestBed.inject(ErrorsService);
  });
  afterEach(() => vi.useRealTimers());

  it('shows a notice for ten seconds from the last time, and only force hides it before', () => {
    errors.showError(EError.MaximumSelectionsNumber, true);
    vi.advanceTimersByTime(6000);
    errors.showError(EError.MaximumSelectionsNumber, true);
    vi.advanceTimersByTime(9999);
    errors.hideError(EError.MaximumSelectionsNumber);
    errors.showError(EError.Suspended);
    errors.hideAllErrors();
    expect(visible()).toEqual([EError.MaximumSelectionsNumber]);
    vi.advanceTimersByTime(1);
    expect(visible()).toEqual([]);

    for (const hide of [
      () => errors.hideError(EError.Conflict, true),
      () => errors.hideErrorImmediately(EError.Conflict),
    ]) {
      errors.showError(EError.Conflict, true);
      hide();
      expect(visible()).toEqual([]);
    }
  });

  it('keeps some notices for each bet type', () => {
    const entry = errors.getError(EError.WinnigsLimitExceed);
    errors.showError(EError.WinnigsLimitExceed, false, BetType.Combi);
    errors.hideError(EError.WinnigsLimitExceed, false, BetType.Single);
    expect([BetType.Single, BetType.Combi].map((type) => errors.isErrorVisible(entry, type))).toEqual([false, true]);
  });

  it('keeps a notice for as long as its reason holds, but one that hides itself for its time', () => {
    const shown: EError[] = [];
    errors.errorInvoked.subscribe(({ id }) => shown.push(id));
    errors.keep(EError.Suspended, true);
    errors.keep(EError.Suspended, true);
    expect(shown).toEqual([EError.Suspended]);
    errors.keep(EError.Suspended, false);
    expect(visible()).toEqual([]);

    errors.showError(EError.WinnigsLimitExceed, true, BetType.Combi);
    errors.keep(EError.WinnigsLimitExceed, false, BetType.Combi);
    expect(visible()).toEqual([EError.WinnigsLimitExceed]);
    errors.keep(EError.WinnigsLimitExceed, true, BetType.Single);
    expect(errors.isLineShown(EError.WinnigsLimitExceed, BetType.Single)).toBe(true);
  });

  it('finds notices by their code, and announces a new list each time', () => {
    const shown: EError[] = [];
    const hidden: EError[] = [];
    const lists = new Set<unknown>();
    errors.errorInvoked.subscribe(({ id }) => shown.push(id));
    errors.errorHidden.subscribe(({ id }) => hidden.push(id));
    errors.errorsChanged.subscribe((list) => lists.add(list));
    errors.showError(EError.BonusFundsTooLow);
    errors.hideError(EError.RatesChanged);
    errors.hideError(EError.BonusFundsTooLow);
    expect([shown, hidden, lists.size]).toEqual([[EError.BonusFundsTooLow], [EError.BonusFundsTooLow], 3]);
    expect(errors.getErrors().map(({ id }) => id)).toEqual([
      ...[0, 1, 2, 3, 4, 5, 6, 7, 13, 8, 9, 10, 11, 12],
      ...[14, 15, 16, 17, 18, 19, 20, 21, 22],
    ]);
  });
});
