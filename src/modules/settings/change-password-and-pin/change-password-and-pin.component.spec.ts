/*
 * Drives the form through its DOM, with the real PinService and real Web Crypto encryption, while
 * the server's answers and the other quick sign-ins are doubles. Each test calls start to set the
 * record on the device, send to fill in and submit the form, and then reads the modal's text, the
 * requests and the record that is left. The table covers PIN changes with and without a new
 * password; the tests after it cover refusals, a lost connection and the switch to another quick
 * way.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { BiometricAuthService } from '@modules/user-manager/login/_mobile/biometric-panel/biometric-auth.service';
import { LoginMobileService } from '@modules/user-manager/login/_mobile/login-mobile.service';
import { DeviceKey } from '@modules/user-manager/login/_mobile/pin-panel/device-key';
import { PinService } from '@modules/user-manager/login/_mobile/pin-panel/pin.service';
import { WebauthnService } from '@modules/user-manager/login/_mobile/webauthn-panel/webauthn.service';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { Observable, of, throwError } from 'rxjs';
import { SignInAgainService } from '../sign-in-again.service';
import { ChangePasswordAndPinComponent } from './change-password-and-pin.component';

const WRONG_PIN = 'O código PIN atual não confere.';
const SAVED = 'Os dados foram salvos com êxito.';

describe('the form for password and PIN', () => {
  // Both requests succeed unless a test queues a failure with mockReturnValueOnce, which holds for
  // one call.
  const changePassword = vi.fn((_: object): Observable<unknown> => of(null));
  const checkPassword = vi.fn((_: string): Observable<unknown> => of(null));
  const signInAgain = { start: vi.fn(), isRunning: () => false };
  let fixture: ComponentFixture<ChangePasswordAndPinComponent>;
  let pin: PinService;
  const find = <T extends HTMLElement>(selector: string) => fixture.nativeElement.querySelector(selector) as T;

  /** The device holds a record with the PIN "1379" and the given password. */
  async function start(password?: string): Promise<void> {
    // A real AES-GCM key made for each start, so a wrong PIN fails in the real decryption and not
    // in a double.
    const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
    const device = { cleanUpHash: vi.fn(), cleanUpCredentials: vi.fn() };
    // The component's own providers are replaced by a list without PinService. It therefore takes
    // the one from the TestBed, and the test and the component work on the same instance.
    TestBed.configureTestingModule({
      providers: [
        provideEdition({ environment: { pinAuthEnabled: true } }),
        provideUser(Object.assign(new TestUser().become({ login: 'marina' }), { changePassword, checkPassword })),
        { provide: DeviceKey, useValue: { isSupported: true, get: async () => key } },
        { provide: NavigationService, useValue: {} },
        { provide: SignInAgainService, useValue: signInAgain },
        PinService,
      ],
    }).overrideComponent(ChangePasswordAndPinComponent, {
      set: {
        providers: [
          { provide: BiometricAuthService, useValue: device },
          { provide: WebauthnService, useValue: device },
          {
            provide: LoginMobileService,
            useValue: { init: () => undefined, getCanSwitchToOtherAuthMethod: () => of(true) },
          },
        ],
      },
    });
    pin = TestBed.inject(PinService);
    // Without this, a record from an earlier test could remain, and start without a password would
    // not mean an empty device.
    pin.cleanUpHash();
    // The record has to be there before the component is created: its constructor reads isActive
    // to decide whether the current PIN is asked for.
    if (password) {
      pin.cacheHash(await pin.encrypt('marina', password, '1379'));
    }
    fixture = TestBed.createComponent(ChangePasswordAndPinComponent);
    fixture.detectChanges();
  }

  // Fills the fields by their ids, submits and answers with the modal's text. The input events are
  // needed because the reactive form takes over a value on that event, not when the property is
  // set.
  async function send(values: Readonly<Record<string, string>>): Promise<string> {
    for (const [id, value] of Object.entries(values)) {
      find<HTMLInputElement>(`#${id}`).value = value;
      find(`#${id}`).dispatchEvent(new Event('input'));
    }
    find('form').dispatchEvent(new Event('submit'));
    // Saving passes through several promises, so the modal opens some turns after the submit. Each
    // try renders first; the failed expectation makes waitFor try again.
    await vi.waitFor(() => {
      fixture.detectChanges();
      expect(find('result-modal .is-visible')).not.toBeNull();
    });
    return find('.sb-modal__text').textContent;
  }

  // Opens the record that is on the device now. The second item of the answer is the password in
  // it, or an empty string if the code doesn't open it.
  const read = (code: string) => pin.decrypt(pin.getCachedHash(), code);

  // Sets the counts of calls back to zero; the implementations given to vi.fn stay.
  beforeEach(() => vi.clearAllMocks());

  // Columns: the password in the record, the fields besides old password "old" and new PIN "2468",
  // the expected text, and the number of password changes sent. The third row has the right PIN
  // but a record with "older", so the typed "old" is refused without a request.
  it.each([
    ['old', { current_pin: '1379' }, SAVED, 0],
    ['old', { current_pin: '0000' }, WRONG_PIN, 0],
    ['older', { current_pin: '1379' }, WRONG_PIN, 0],
    [undefined, {}, SAVED, 0],
    ['old', { new_password: 'new', new_password_repeat: 'new', current_pin: '1379' }, SAVED, 1],
    ['old', { new_password: 'new', new_password_repeat: 'new', current_pin: '0000' }, WRONG_PIN, 0],
  ])('with a record of "%s" takes %j for a new PIN: %s', async (stored, values, text, requests) => {
    await start(stored);
    expect(await send({ old_password: 'old', new_pin: '2468', ...values })).toBe(text);
    expect(changePassword).toHaveBeenCalledTimes(requests);
    // The new PIN opens the record only after a success, and finds the password that now holds:
    // "new" if one was sent, otherwise "old". After a refusal the former record is still there and
    // "2468" yields nothing.
    expect((await read('2468'))[1]).toBe(text === SAVED ? (requests ? 'new' : 'old') : '');

    // Closing the modal is what starts the new sign-in, and only after a success.
    find('.sb-modal__action button').click();
    expect(signInAgain.start).toHaveBeenCalledTimes(text === SAVED ? 1 : 0);
    expect(pin.isActive()).toBe(stored !== undefined || text === SAVED);
  });

  it('drops the record of an old password, but not when the new one is refused', async () => {
    await start('old');
    const error = { error_message: 'A senha atual está incorreta.' };
    // Only the first attempt is refused. The second one below gets the default success.
    changePassword.mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status: 406, error })));
    const values = { old_password: 'old', new_password: 'new', new_password_repeat: 'new' };
    expect(await send(values)).toBe(error.error_message);
    // After the refusal the record still stands, since it is replaced only after the server has
    // agreed, and the form has been emptied.
    expect([pin.isActive(), find<HTMLInputElement>('#new_password').value]).toEqual([true, '']);
    find('.sb-modal__action button').click();
    fixture.detectChanges();
    expect(await send(values)).toBe(SAVED);
    // No new PIN was given, so the record with the replaced password is gone.
    expect(pin.isActive()).toBe(false);
  });

  // With no record there is nothing on the device to compare the password with, so it goes to
  // checkPassword. The mistyped "odl" is refused there, and no record may come of it.
  it('sets the first PIN only with a password that the server takes', async () => {
    await start();
    const error = { error_message: 'O nome de usuário ou a senha estão incorretos.' };
    checkPassword.mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status: 406, error })));
    expect(await send({ old_password: 'odl', new_pin: '2468' })).toBe(error.error_message);
    expect([checkPassword.mock.calls, pin.isActive()]).toEqual([[['odl']], false]);
    find('.sb-modal__action button').click();
    expect(signInAgain.start).not.toHaveBeenCalled();
  });

  // Status 0 means that no answer came. The password may have been changed all the same, so the
  // text has to leave that open.
  it("doesn't take a lost connection for a password that stays as it was", async () => {
    await start();
    changePassword.mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status: 0 })));
    const values = { old_password: 'old', new_password: 'new', new_password_repeat: 'new' };
    expect(await send(values)).toContain('Não sabemos se a senha foi alterada.');
  });

  // The button calls for a sign-in without a new PIN, so the record is dropped and the sign-in
  // starts at once, with no modal between.
  it('forgets every quick way when another one is wanted', async () => {
    await start('old');
    find('section button').click();
    expect([pin.isActive(), signInAgain.start.mock.calls.length]).toEqual([false, 1]);
  });
});
