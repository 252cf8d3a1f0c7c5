/*
 * Checks that the notice of a booked bet is shown again after a reload if it stood too briefly,
 * and not to another user. Opening a page anew replaces the services but keeps the session
 * storage, which carries the bet from one page to the next.
 */
import { TestBed } from '@angular/core/testing';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { provideUser, TestUser } from '@testing/test-user';
import { UntoldBet } from './untold-bet';

describe('a booked bet', () => {
  /** As after a reload. Gives what its notices say. */
  function openPage(login: string): readonly unknown[] {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({ providers: [provideUser(new TestUser().become({ login }))] });
    const told: unknown[] = [];
    TestBed.inject(SnackbarService)
      .getMessage()
      .subscribe(({ notTranslatedContent }) => told.push(notTranslatedContent));
    TestBed.inject(UntoldBet);
    return told;
  }

  beforeEach(() => {
    vi.useFakeTimers();
    sessionStorage.clear();
  });
  afterEach(() => vi.useRealTimers());

  it.each([
    ['once more when the page went before anybody could read the notice', 500, 'marina', ['aposta foi feita']],
    ['once when it could be read', 1500, 'marina', []],
    ['to nobody else', 500, 'rafael', []],
  ])('is told of %s', async (_, readFor, login, later) => {
    const told = openPage('marina');
    const news = TestBed.inject(UntoldBet);
    news.begin('a');
    news.tell();
    // The second call must not add a notice, as the bet was already shown by this instance.
    news.tell();
    // A notice counts as read after 1000 milliseconds: 500 leaves the bet due, 1500 ends it.
    await vi.advanceTimersByTimeAsync(readFor);
    expect(told).toEqual(['aposta foi feita']);
    const toldLater = openPage(login);
    await vi.advanceTimersByTimeAsync(5000);
    expect(toldLater).toEqual(later);
  });
});
