import { learnOperatorTime, operatorNow } from './operator-time';

describe("the operator's time", () => {
  const now = Date.UTC(2026, 4, 2, 12);
  const hour = 3_600_000;

  beforeEach(() => vi.useFakeTimers({ now }));
  afterEach(() => {
    vi.useRealTimers();
    learnOperatorTime(Date.now());
  });

  it('goes on from what was told last, also on a device whose clock is wrong', () => {
    learnOperatorTime(now - 24 * hour);
    learnOperatorTime(NaN);
    vi.setSystemTime(now + hour);
    expect(operatorNow()).toBe(now - 23 * hour);
  });
});
