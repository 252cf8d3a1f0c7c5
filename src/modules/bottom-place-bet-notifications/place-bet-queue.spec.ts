/*
 * Follows placements through PlaceBetQueueService and through the notices that are derived from
 * it. Entries are added, given an end status and then left to fake time, which turns them to
 * softDelete after 5 seconds. The tests read what the queue hands out for processing, the statuses
 * it lists and what the notices would show.
 */
import { TestBed } from '@angular/core/testing';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { PlaceBetQueueStatus } from '@modules/betslip/enums/place-bet-queue-status.enum';
import { BetslipCouponData } from '@modules/betslip/models/place-bet';
import { PlaceBetQueueService } from '@modules/betslip/services/placement/place-bet-queue.service';
import { provideUser, TestUser } from '@testing/test-user';
import { BottomPlaceBetNotificationsUiHandler } from './bottom-place-bet-notifications-ui-handler.service';

const { success, error, softDelete, processing } = PlaceBetQueueStatus;
const coupon = {} as BetslipCouponData;
const fastBet = (stake: number) => ({ stake }) as BetslipBet;

describe('the queue of placements', () => {
  let queue: PlaceBetQueueService;
  let user: TestUser;
  let statuses: PlaceBetQueueStatus[];

  beforeEach(() => {
    vi.useFakeTimers();
    user = new TestUser().become();
    TestBed.configureTestingModule({ providers: [provideUser(user)] });
    queue = TestBed.inject(PlaceBetQueueService);
    // The newest entry comes first, so the status of an earlier placement stands further back.
    queue.betsQueue$.subscribe((entries) => (statuses = entries.map(({ status }) => status)));
  });
  afterEach(() => vi.useRealTimers());

  it('hands out one fast bet after the other, the oldest first, and none of somebody who has gone', () => {
    const sent: { stake?: number; queueId: number }[] = [];
    queue.betToProcess$.subscribe(({ bet, queueId }) => sent.push({ stake: bet?.stake, queueId }));
    const stakes = () => sent.map(({ stake }) => stake);

    // This entry carries no bet and is never handed out for processing, so it doesn't hold up the
    // fast bets behind it.
    queue.addBetToQueueNotify(null, coupon);
    [1, 2, 3].forEach((stake) => queue.addBetToQueueAjax(fastBet(stake), coupon, true));
    expect(stakes()).toEqual([1]);
    // Only the end of the first bet, here an error, releases the second.
    queue.updateBetStatus(sent[0]!.queueId, error, 5001, 'Outras odds');
    expect(stakes()).toEqual([1, 2]);

    // The second bet is still on its way and the third is waiting: leaving empties the queue, and
    // the third isn't sent even after 5 seconds.
    user.leave();
    vi.advanceTimersByTime(5000);
    expect(stakes()).toEqual([1, 2]);
    expect(statuses).toEqual([]);
  });

  it('leaves the end of a bet to its ticket or a notice, unless it is a quick one', () => {
    let line: PlaceBetQueueStatus | undefined;
    TestBed.inject(BottomPlaceBetNotificationsUiHandler).inLine$.subscribe((entry) => (line = entry?.status));
    // Returns what the line shows at three moments: after adding, right after the end, and 5
    // seconds later.
    const follow = (isFastBet: boolean, end: PlaceBetQueueStatus) => {
      const id = queue.addBetToQueueNotify(null, coupon, isFastBet);
      const seen = [line];
      queue.updateBetStatus(id, end);
      seen.push(line);
      vi.advanceTimersByTime(5000);
      return [...seen, line];
    };
    expect(follow(false, success)).toEqual([processing, undefined, undefined]);
    expect(follow(false, error)).toEqual([processing, undefined, undefined]);
    expect(follow(true, error)).toEqual([processing, error, undefined]);
  });

  it('shows the notices from a moment after the first placement until the last has been gone for its time', () => {
    const active: boolean[] = [];
    TestBed.inject(BottomPlaceBetNotificationsUiHandler).isActive$.subscribe((isActive) => active.push(isActive));

    const first = queue.addBetToQueueNotify(null, coupon);
    vi.advanceTimersByTime(200);
    const second = queue.addBetToQueueNotify(null, coupon);
    // 200 + 199 is 399 milliseconds, one short of the activation delay. The second placement
    // doesn't restart the wait, because a count going from 1 to 2 is filtered out before the
    // timer.
    vi.advanceTimersByTime(199);
    expect(active).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(active).toEqual([true]);

    queue.updateBetStatus(first, success);
    vi.advanceTimersByTime(4999);
    expect(statuses).toEqual([processing, success]);
    // The first entry has 1 millisecond left of its 5 seconds, while the second starts its own.
    // The area therefore stays until 4999 milliseconds after the first has gone.
    queue.updateBetStatus(second, success);
    vi.advanceTimersByTime(1);
    expect(statuses).toEqual([success, softDelete]);
    vi.advanceTimersByTime(4999);
    expect(active).toEqual([true, false]);
  });
});
