/*
 * Plays a device whose clock is wrong, or is set while an answer comes, and checks the operator's
 * time that is reckoned from it. The delay outlasts a test, so each one ends by learning the real
 * time. As answers tell whole seconds, results may be off by up to 1000 ms.
 */
import { isClockInDoubt, learnOperatorTime, operatorNow, operatorTimeCorrected$, readPageStart } from './operator-time';

describe("the operator's time", () => {
  const now = Date.UTC(2026, 4, 2, 12);
  const minute = 60_000;
  const day = 24 * 60 * minute;

  beforeEach(() => vi.useFakeTimers({ now }));
  afterEach(() => {
    vi.useRealTimers();
    learnOperatorTime(Date.now(), Date.now());
  });

  /** The device's clock is ahead of the operator's by so much, and the answer so long on its way. */
  const ask = (ahead: number, wait = 0) => {
    const askedAt = Date.now();
    const time = askedAt - ahead;
    vi.setSystemTime(askedAt + wait);
    learnOperatorTime(time, askedAt);
  };

  it('goes on from what was told last, also on a device whose clock is wrong', () => {
    ask(day);
    learnOperatorTime(NaN, now);
    vi.setSystemTime(now + 60 * minute);
    expect(Math.abs(operatorNow() - (now - day + 60 * minute))).toBeLessThanOrEqual(1000);
  });

  it('neither stands back nor jumps when an answer tells it in whole seconds, or was held up by a sleeping phone', () => {
    // The answer alone would allow a delay from -10 minutes to +1 second; the known 0 lies between
    // them and stays.
    ask(0, 10 * minute);
    expect(operatorNow()).toBe(Date.now());
    ask(900, 300);
    expect(operatorNow()).toBe(Date.now());
  });

  it.each([-10, 10])(
    'is asked for again when a clock that was %i h ahead is set right, also while an answer comes',
    (hours) => {
      const ahead = hours * 60 * minute;
      const corrected = vi.fn();
      ask(ahead);
      // Listens only now, as the first `ask` may itself emit.
      const listening = operatorTimeCorrected$.subscribe(corrected);
      expect(isClockInDoubt()).toBe(false);
      const [askedAt, pageStart] = [Date.now(), readPageStart()];
      const rightTime = askedAt - ahead;
      vi.setSystemTime(rightTime);
      // This answer was asked for before the clock was set, so it leaves the delay as it was, and
      // the old page start keeps the clock in doubt.
      learnOperatorTime(rightTime, askedAt, pageStart);
      expect(isClockInDoubt()).toBe(true);

      ask(0);
      expect(isClockInDoubt()).toBe(false);
      expect(Math.abs(operatorNow() - rightTime)).toBeLessThanOrEqual(1000);
      expect(corrected).toHaveBeenCalledOnce();
      listening.unsubscribe();
    },
  );
});
