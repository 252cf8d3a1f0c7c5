/*
 * Checks LeapService against a wallet whose answers the test releases by hand, and describeRefusal
 * against a table of statuses and codes. The first test is one continuous story: each step starts
 * from the game, user and call counts that the step before has left, so its steps cannot be
 * reordered.
 */
import { TestBed } from '@angular/core/testing';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { GameFailure, GameFrame } from '@modules/user-manager/models/wallet-records';
import { WalletService } from '@modules/user-manager/services/wallet.service';
import { provideUser, TestUser } from '@testing/test-user';
import { Subject } from 'rxjs';
import { describeRefusal } from './describe-refusal';
import { LeapService } from './leap.service';

describe('LeapService', () => {
  const intervalBalanceRequest = vi.fn();
  const user = Object.assign(new TestUser(), { intervalBalanceRequest }).become({ login: 'marina' });
  const answers: Subject<GameFrame | GameFailure>[] = [];
  // Each request gets its own Subject, kept in the order of asking, so a test can answer an old
  // request after a newer one was made.
  const getGame = vi.fn(() => {
    const answer = new Subject<GameFrame | GameFailure>();
    answers.push(answer);
    return answer;
  });

  it('shows only the last game, to the user for whom it was asked', () => {
    TestBed.configureTestingModule({
      providers: [provideUser(user), { provide: WalletService, useValue: { getGame } }],
    });
    const leap = TestBed.inject(LeapService);
    // With no game open the service answers undefined by itself, so creating it costs no request.
    expect(getGame).not.toHaveBeenCalled();

    leap.updateLeap({ walletId: 1, isMobile: true });
    leap.updateLeap({ walletId: 2, isMobile: true });
    // The answer to the first game comes after the second was launched, and must not show.
    answers[0]!.next({ iframeSrc: 'https://games.invalid/1' });
    expect(leap.iframe()).toBeUndefined();
    answers[1]!.next({ iframeSrc: 'https://games.invalid/2?a=b%20c&forceMobile=1&token=x' });
    // Removing forceMobile writes the query anew, which turns '%20' into '+'. The third address
    // below has no such parameter and keeps its spelling.
    expect(leap.iframe()).toBe('https://games.invalid/2?a=b+c&token=x');
    // No frame was showing at either launch so far, so there was no balance to refresh.
    expect(intervalBalanceRequest).not.toHaveBeenCalled();

    const displayed = vi.spyOn(TestBed.inject(TopDisplayService), 'sendAction');
    // The second game is still showing at this point, which is what triggers the one balance
    // request.
    leap.updateLeap({ walletId: 3, isMobile: false, isOnBothScreens: true });
    expect(intervalBalanceRequest).toHaveBeenCalledOnce();
    answers.at(-1)!.next({ iframeSrc: 'https://games.invalid/3?a=b' });
    expect(leap.iframe()).toBe('https://games.invalid/3?a=b&terminal=2');
    // The communication has to be started before the other screen gets its address: terminal=1
    // goes there, terminal=2 stays in this frame.
    expect(displayed.mock.calls).toEqual([
      ['startLeapCommunication'],
      ['iframeSrc', { iframeSrc: 'https://games.invalid/3?a=b&terminal=1' }],
    ]);

    // A new user makes the service ask again for game 3, so the last answer below belongs to
    // rafael's request and not to marina's.
    user.become({ login: 'rafael' });
    expect(leap.iframe()).toBeUndefined();
    answers.at(-1)!.next({ status: 406, error: { errorMessage: 'Não.', status: '' } });
    expect([leap.iframe(), leap.errorMessage()?.status]).toEqual([undefined, 406]);

    // Closing the game clears the refusal too, and with nothing open the user's leaving asks the
    // wallet for nothing.
    leap.updateLeap();
    const asked = getGame.mock.calls.length;
    user.leave();
    expect([leap.errorMessage(), getGame.mock.calls.length]).toEqual([undefined, asked]);
  });
});

// Each row holds the status, the code and the expected title, message and need for documents;
// undefined means that no refusal is told. The server's message is not passed on in every case:
// 403 keeps 'Não.', while 500 and the code 'error' leave it empty.
it.each([
  [406, 'casino_game_blocked', ['Jogo bloqueado', 'Não.', false]],
  [406, 'casino_game_blocked_duo_documents_required', ['Jogo bloqueado', 'Não.', true]],
  [406, 'age_verification_required', undefined],
  [406, 'error', ['Erro', '', false]],
  [403, '', ['Erro', 'Não.', false]],
  [404, '', undefined],
  [0, '', undefined],
  [500, '', ['Erro', '', false]],
])('tells of the refusal %i %s', (status, code, expected) => {
  const refusal = describeRefusal({ status, error: { errorMessage: 'Não.', status: code } });
  expect(refusal && [refusal.title, refusal.message, refusal.needsDocuments]).toEqual(expected);
});
