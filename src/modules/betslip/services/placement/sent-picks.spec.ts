/*
 * Checks how SentPicks settles picks that were sent without an answer being heard, with a faked
 * clock and a faked server. Two picks bear the mark of one press and a third was never sent; a
 * sign-in starts the search among the newest bets. The tests then answer the questions with
 * tickets and compare which picks are left in the betslip. The time of the press, the clock and
 * the operator's time together decide whether a ticket can belong to the press.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { learnOperatorTime } from '@modules/shared/helpers/operator-time';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ModalService } from '@modules/shared/modal/modal.service';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { BetslipCouponData } from '../../models/place-bet';
import { BetsService } from '../picks/bets.service';
import { WithdrawnPicks } from '../picks/withdrawn-picks';
import { SentPicks } from './sent-picks';

/**
 * The clock and the times of the tickets are set relative to this moment, in UTC.
 */
const PRESS = Date.parse('2026-05-01T12:00:00Z');

/** A ticket as it stands in the list of the user's bets. */
const ticket = (created: string, ...ids: readonly string[]) => ({
  created,
  totalStake: { gross: 10 },
  bets: [{ betItems: ids.map((id) => ({ selection: { id } })) }],
});

describe('picks that were sent before the app was loaded anew', () => {
  let user: TestUser;
  let http: HttpTestingController;

  beforeEach(() => {
    // When the server has had its time.
    vi.useFakeTimers({ now: PRESS + 60_000 });
    // The numbers of known tickets are kept in the session, so those of one test would hide
    // tickets from the next.
    localStorage.clear();
    sessionStorage.clear();
    user = new TestUser();
    TestBed.configureTestingModule({
      providers: [
        provideEdition(),
        provideUser(user),
        provideSettings({}),
        provideHttpClient(),
        provideHttpClientTesting(),
      ],
    });
    http = TestBed.inject(HttpTestingController);
    // Both picks share the moment of sending, so they count as one press and are looked for with
    // one question.
    const mark = { sentBy: 'marina', sentAt: PRESS };
    addBets(bet('a', 2, mark), bet('b', 2, mark), bet('c', 2));
    // Creating the service is enough: its constructor listens for sign-ins, so it has to exist
    // before signIn is called.
    TestBed.inject(SentPicks);
  });

  afterEach(() => {
    vi.useRealTimers();
    // The operator's time outlives the TestBed. Equal times take the difference away again, and
    // the real clock has to be back before they are read.
    learnOperatorTime(Date.now(), Date.now());
  });

  /** The device's clock is ahead of the operator's by some seconds. */
  const signIn = (login: string, ahead = 0) => {
    // With 120 the operator's clock shows 11:58:00 at the moment when the device shows 12:00:00.
    learnOperatorTime(Date.now() - ahead * 1000, Date.now());
    user.become({ login });
    // Advancing by nothing still runs the waiting microtasks and timers of 0, in which the search
    // begins.
    return vi.advanceTimersByTimeAsync(0);
  };
  // Matching takes the requests off the list of open ones, so a second call returns just those
  // that came since.
  const questions = () => http.match(({ method, url }) => method === 'GET' && url.includes('betslips'));
  const ids = () => TestBed.inject(BetsService).getSelectionsIds();

  // A ticket counts if it holds every pick of the press and is at most 2 seconds older than it in
  // the operator's time. A device 120 seconds ahead puts the press at 11:58:00, so 11:58:01 fits.
  // One 600 seconds behind puts it at 12:10:00, so 12:09:50 is too old.
  it.each<[string, readonly unknown[], readonly string[], ahead?: number]>([
    ['go when a bet was placed with them since', [ticket('2026-05-01T12:00:04', 'b', 'a')], ['c']],
    ['go also when the device is ahead', [ticket('2026-05-01T11:58:01Z', 'a', 'b')], ['c'], 120],
    ['stay when the bet was another one', [ticket('2026-05-01T12:00:04Z', 'a', 'x')], ['a', 'b', 'c']],
    ['stay when the bet is older', [ticket('2026-05-01T11:59:50Z', 'a', 'b')], ['a', 'b', 'c']],
    ['stay also when the device is behind', [ticket('2026-05-01T12:09:50Z', 'a', 'b')], ['a', 'b', 'c'], -600],
    ['stay when nobody can say', [null, { bets: [{}], totalStake: {} }], ['a', 'b', 'c']],
  ])('%s', async (_name, newest, left, ahead) => {
    expect(questions()).toEqual([]);
    await signIn('marina', ahead);
    const [question, ...others] = questions();
    question!.flush({ data: newest });
    // A change in the betslip sets off the search again, but this press is known already and isn't
    // asked about twice.
    TestBed.inject(BetsService).setStakeToBet(5, 'c');
    await vi.advanceTimersByTimeAsync(30_000);
    expect([others, questions(), ids()]).toEqual([[], [], left]);
  });

  it('are looked for once more when the server has had its time, and stay when they were sent anew', async () => {
    // So soon after the press there are two looks: one at once and one when the time for an answer
    // is over.
    vi.setSystemTime(PRESS + 2000);
    await signIn('marina');
    questions()[0]!.flush({ data: [] });
    TestBed.inject(BetsService).setStakeToBet(5, 'a');
    await vi.advanceTimersByTimeAsync(1000);
    expect(questions()).toEqual([]);
    // The pick now waits for a newer answer on this page, so the ticket of the old press may no
    // longer remove it, though it names both picks.
    TestBed.inject(BetsService).setSent(['b'], 'marina');
    await vi.advanceTimersByTimeAsync(30_000);
    questions()[0]!.flush({ data: [ticket('2026-05-01T12:00:20Z', 'a', 'b')] });
    expect(ids()).toEqual(['b', 'c']);
  });

  it('are found also when the operator has taken them out since, which is no news then', async () => {
    // Picks that were sent stay in doubt after they have left the betslip, so the search still
    // includes them.
    TestBed.inject(BetsService).withdraw(['a', 'b', 'c']);
    await signIn('marina');
    questions()[0]!.flush({ data: [ticket('2026-05-01T12:00:04Z', 'a', 'b')] });
    // The ticket explains where "a" and "b" went; "c" was never sent, so its withdrawal is still
    // to be told.
    expect(TestBed.inject(WithdrawnPicks).untold?.selections).toEqual(['c']);
  });

  it('are told of once, after the dialog that sends their user to look, though they are found twice until then', async () => {
    vi.setSystemTime(PRESS + 2000);
    const told: unknown[] = [];
    TestBed.inject(SnackbarService)
      .getMessage()
      .subscribe(({ notTranslatedContent }) => told.push(notTranslatedContent));
    // The open dialog holds back the notice and the removal until it is closed.
    const data = { visible: true } as ModalComponent;
    TestBed.inject(ModalService).add({ component: ModalComponent, data });
    await signIn('marina');
    // The number lets the second find be recognised as the same ticket, so one notice is shown.
    const found = { ...ticket('2026-05-01T12:00:04Z', 'a', 'b'), uuid: 'found' };
    questions()[0]!.flush({ data: [found] });
    await vi.advanceTimersByTimeAsync(30_000);
    questions()[0]!.flush({ data: [found] });
    expect([told, ids()]).toEqual([[], ['a', 'b', 'c']]);
    data.visible = false;
    await vi.advanceTimersByTimeAsync(1000);
    expect([told, ids()]).toEqual([['aposta foi feita'], ['c']]);
  });

  it('are looked for once their user sees the page, since another window may still wait for the answer and tell it', async () => {
    const { visibilityChangeSubject$: isSeen$ } = TestBed.inject(VisibilityService);
    isSeen$.next(false);
    await signIn('marina');
    expect(questions()).toEqual([]);
    isSeen$.next(true);
    // The search was held back, not dropped: it goes on as soon as the page is seen.
    expect(questions()).toHaveLength(1);
  });

  it('go also when the answer was lost here, but not for the ticket of an earlier press, and are sent at the next', async () => {
    await signIn('marina');
    questions()[0]!.flush({ data: [] });
    const send = async () => {
      // It takes success and failure alike, so that a lost answer doesn't end the test as an
      // unhandled error.
      const outcome = vi.fn();
      const coupon = { bets: [] } as unknown as BetslipCouponData;
      TestBed.inject(SentPicks).send(coupon, ['c']).subscribe({ next: outcome, error: outcome });
      await vi.advanceTimersByTimeAsync(1000);
      return http.expectOne(({ method }) => method === 'POST');
    };
    const answered = { ...ticket(new Date().toISOString(), 'c'), uuid: 'answered' };
    // This answer makes the ticket known. The next press with the same pick loses its answer, and
    // the known ticket must not pass for its trace.
    (await send()).flush(answered);
    (await send()).error(new ProgressEvent('error'));
    await vi.advanceTimersByTimeAsync(0);
    questions()[0]!.error(new ProgressEvent('error'));
    // The failed question is repeated after a while.
    await vi.advanceTimersByTimeAsync(2000);
    questions()[0]!.flush({ data: [answered] });
    expect(ids()).toEqual(['a', 'b', 'c']);
    // As after a reload.
    TestBed.runInInjectionContext(() => new SentPicks());
    await vi.advanceTimersByTimeAsync(0);
    // The new instance has read the known ticket from the session, so it doesn't take it for the
    // lost bet either.
    questions().forEach((question) => question.flush({ data: [answered] }));
    expect(ids()).toEqual(['a', 'b', 'c']);

    (await send()).error(new ProgressEvent('error'));
    await vi.advanceTimersByTimeAsync(0);
    // A ticket with a new number stands beside the known one, and this one does settle the pick.
    questions()[0]!.flush({ data: [{ ...ticket(new Date().toISOString(), 'c'), uuid: 'lost' }, answered] });
    expect(ids()).toEqual(['a', 'b']);
  });

  it('are nothing to another user, and are looked for whenever their own comes back', async () => {
    await signIn('rafael');
    expect(questions()).toEqual([]);
    // A sign-out forgets which presses were looked for. Two rounds show that this holds for later
    // returns, too.
    for (const _ of [1, 2]) {
      user.leave();
      await signIn('marina');
      expect(questions()).toHaveLength(1);
    }
  });
});
