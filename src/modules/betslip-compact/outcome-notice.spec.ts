/*
 * Checks when OutcomeNotice tells of a bet's end and when it stays silent. The tests move queue
 * entries, dialogs and the panel by hand, and collect the snackbar's texts in one list. Time
 * decides most outcomes: how long the line was uncovered, whether a press came within the 300 ms
 * reaction time, and the 500 ms pause after the last dialog change. That is why the clock is fake
 * and advanced in exact steps.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PlaceBetQueueStatus } from '@modules/betslip/enums/place-bet-queue-status.enum';
import { PlaceBetQueueService } from '@modules/betslip/services/placement/place-bet-queue.service';
import { PlacementNoticesService } from '@modules/betslip/services/placement/placement-notices.service';
import { UntoldBet } from '@modules/betslip/services/placement/untold-bet';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ModalService } from '@modules/shared/modal/modal.service';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { OutcomeNotice } from './outcome-notice';

const { success, error } = PlaceBetQueueStatus;
/**
 * Shared by all tests, and signed in again before each one, because one case signs it out.
 */
const user = new TestUser();
const nothing = () => undefined;
/**
 * The third argument makes it a quick bet; the tests for bets placed from the panel leave it out.
 * Returns the queue id.
 */
const startAnother = () => TestBed.inject(PlaceBetQueueService).addBetToQueueNotify(null, null, true);
/**
 * This refusal carries no code, so the service does not filter it out as a mere notice and takes
 * the user as told by a dialog.
 */
const explain = () => TestBed.inject(PlacementNoticesService).rejected$.next({ detail: 'Nada foi enviado.' });

/**
 * A success is told through UntoldBet, which therefore has to know of the bet before the status
 * changes. A refusal goes straight to the snackbar and needs no such step.
 */
const end = (id: number, status: PlaceBetQueueStatus) => {
  if (status === success) {
    TestBed.inject(UntoldBet).begin('a');
  }
  TestBed.inject(PlaceBetQueueService).updateBetStatus(id, status);
};

/** What the notices have said. */
let told: unknown[];

beforeEach(() => {
  vi.useFakeTimers();
  sessionStorage.clear();
  TestBed.configureTestingModule({
    providers: [
      provideEdition(),
      provideHttpClient(),
      provideHttpClientTesting(),
      provideUser(user.become({}, { balance: 100, currency: 'BRL' })),
      provideSettings({}),
    ],
  });
  told = [];
  TestBed.inject(SnackbarService)
    .getMessage()
    .subscribe(({ notTranslatedContent }) => told.push(notTranslatedContent));
});
afterEach(() => vi.useRealTimers());

/** The dialog is open from one time to another, in milliseconds after the outcome. */
it.each([
  ['a dialog from before the line to after it', -100, 8000, success, nothing, ['aposta foi feita']],
  ['a dialog right after the line came', 300, 8000, success, nothing, ['aposta foi feita']],
  ['a dialog that left no time to read', -100, 4500, error, nothing, ['aposta cancelada']],
  ['a dialog that left time to read', -100, 2000, success, nothing, []],
  ['a dialog after the line was read', 2000, 8000, success, nothing, []],
  ['another dialog that said the same', -100, 8000, error, explain, []],
  ['placed something else since', -100, 8000, error, startAnother, []],
  ['signed out since', -100, 8000, success, () => user.leave(), []],
])('whoever had %s', async (_, from, to, status, meanwhile, words) => {
  // Created before the bet is queued, because the service ignores everything until it has seen an
  // entry in processing.
  TestBed.inject(OutcomeNotice);
  const isOpen = signal(false);
  // A getter, so that each look at the dialog reads the signal. With a fixed value, the service's
  // computed would not notice it opening or closing.
  const data = { get visible() { return isOpen(); } } as ModalComponent; // prettier-ignore
  TestBed.inject(ModalService).add({ component: ModalComponent, data });
  // The outcome comes at 200 ms on the fake clock. From -100 to 8000 thus means open at 100 and
  // closed at 8200.
  setTimeout(() => isOpen.set(true), 200 + from);
  setTimeout(() => isOpen.set(false), 200 + to);
  const queue = TestBed.inject(PlaceBetQueueService);
  const id = queue.addBetToQueueNotify(null, null, true);
  await vi.advanceTimersByTimeAsync(200);
  end(id, status);
  // Runs in the same instant as the outcome, well before any notice can be due.
  meanwhile();
  await vi.advanceTimersByTimeAsync(7900);
  // The clock stands at 8100. A dialog that closes at 8200 is still open, so nothing may have been
  // said; one that closed at 4700 has left time for the notice.
  expect(told).toEqual(to < 5000 ? words : []);
  // Moves to 10100, past the last closing at 8200 and the 500 ms pause that follows it.
  await vi.advanceTimersByTimeAsync(2000);
  expect(told).toEqual(words);
});

it.each([
  ['was taken', success, false, nothing, ['aposta foi feita']],
  ['was refused', error, false, nothing, ['aposta cancelada']],
  ['was refused, which a dialog has explained', error, false, explain, []],
  ['was taken, which the open panel tells', success, true, nothing, []],
])('whoever has closed the panel is told at once that its bet %s', async (_, status, isOpen, meanwhile, words) => {
  // The panel is open while the bet is placed. Only its state when the outcome arrives decides
  // whether a notice is due.
  TestBed.inject(ToggleService).betslipActive = true;
  const queue = TestBed.inject(PlaceBetQueueService);
  // Of this one the ticket has told, before anybody listened here.
  queue.updateBetStatus(queue.addBetToQueueNotify(null, null), success);
  TestBed.inject(OutcomeNotice);
  const id = queue.addBetToQueueNotify(null, null);
  // Has to come before the outcome, since the service reads the panel's state at the moment the
  // status changes.
  TestBed.inject(ToggleService).betslipActive = isOpen;
  end(id, status);
  meanwhile();
  // Longer than the 500 ms pause that even an immediate notice waits for.
  await vi.advanceTimersByTimeAsync(1000);
  expect(told).toEqual(words);
});

it('whoever has opened the panel over the line is told at once', async () => {
  TestBed.inject(OutcomeNotice);
  const id = startAnother();
  // Opened while the bet is still processing, so the panel covers the line from its first moment
  // and no reading time is waited for.
  TestBed.inject(ToggleService).betslipActive = true;
  end(id, error);
  await vi.advanceTimersByTimeAsync(1000);
  expect(told).toEqual(['aposta cancelada']);
});

it.each([
  [100, success, ['aposta foi feita']],
  [500, success, []],
  [100, error, ['aposta cancelada']],
  [500, error, []],
])(
  'whoever goes on by a press %i ms after the line came is told only what they can have missed',
  async (after, status, words) => {
    TestBed.inject(OutcomeNotice);
    const id = startAnother();
    end(id, status);
    await vi.advanceTimersByTimeAsync(after);
    // The press is announced before the entry is removed, as endOutcome does. The other way round,
    // the removal would count as a line gone unread. At 100 ms the press falls within the 300 ms
    // reaction time and is ignored, so the notice comes; at 500 ms it proves that the line was
    // seen.
    TestBed.inject(OutcomeNotice).linePassed$.next();
    TestBed.inject(PlaceBetQueueService).updateBetStatus(id, PlaceBetQueueStatus.softDelete);
    await vi.advanceTimersByTimeAsync(2000);
    expect(told).toEqual(words);
  },
);
