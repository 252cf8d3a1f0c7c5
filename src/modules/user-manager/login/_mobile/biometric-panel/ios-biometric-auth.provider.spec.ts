/*
 * Runs BiometricAuthService with the real sign-in providers against a fake iPhone keychain. The
 * tests follow a password from encrypt to decrypt and removal, and check what is left on each
 * side: the pair in localStorage and the password in the keychain.
 */
import { TestBed } from '@angular/core/testing';
import { KeychainPlugin } from '@modules/shared/phone-bridge/sensors';
import { provideEdition } from '@testing/provide-edition';
import { firstValueFrom } from 'rxjs';
import { QUICK_SIGN_IN_PROVIDERS } from '../quick-sign-in-providers';
import { BiometricAuthService } from './biometric-auth.service';
import { BiometricType } from './biometric-types.enum';

/** Holds one password and shows it to a face that it knows. */
class FakeKeychain implements KeychainPlugin {
  /**
   * Keyed by client id alone, so a second save under the same id replaces the first.
   */
  readonly passwords = new Map<string, string>();
  /**
   * When set, verify rejects with this very object, and the stored password stays unless the
   * provider deletes it.
   */
  failure?: { readonly code: string };

  constructor(private readonly sensor: string) {}

  isAvailable = async () => this.sensor;
  save = async (clientId: string, password: string) => void this.passwords.set(clientId, password);
  delete = async (clientId: string) => void this.passwords.delete(clientId);
  verify = async (clientId: string) => {
    if (this.failure) {
      throw this.failure;
    }
    return this.passwords.get(clientId)!;
  };
}

const texts = { title: 'Autenticação', message: 'Mostre seu rosto', hint: '' };

function setUp(sensor = 'face') {
  const keychain = new FakeKeychain(sensor);
  // Must be in place before the inject below, which builds the provider from the bridge.
  window.phoneBridge = { device: { model: 'iPhone', platform: 'iOS', uuid: 'a1b2' }, keychain };
  TestBed.configureTestingModule({
    providers: [
      QUICK_SIGN_IN_PROVIDERS,
      provideEdition({ environment: { biometricAuthEnabled: true, biometricAuthClientId: 'korvano' } }),
    ],
  });
  return { keychain, service: TestBed.inject(BiometricAuthService) };
}

afterEach(() => {
  // A bridge or a stored pair left behind would make the next test start with a phone or with
  // credentials.
  delete window.phoneBridge;
  localStorage.clear();
});

it.each([
  ['face', BiometricType.FACE_ID],
  ['touch', BiometricType.FINGERPRINT],
])('knows an iPhone with the sensor "%s"', async (sensor, type) => {
  const { service } = setUp(sensor);
  expect(await firstValueFrom(service.isAvailable())).toBe(true);
  expect(await firstValueFrom(service.getBiometricType())).toBe(type);
});

it('keeps the password in the keychain alone, and gives it back to the right face', async () => {
  const { keychain, service } = setUp();
  await firstValueFrom(service.encrypt('marina', 'segredo 1', texts));
  expect(service.isActive()).toBe(true);
  // The login is stored too, but only encoded, so neither word may show up in plain text.
  expect(JSON.stringify(localStorage)).not.toMatch(/marina|segredo/);
  // The two halves meet again here: the login is decoded from localStorage, the password comes
  // from the keychain.
  expect(await firstValueFrom(service.decrypt(texts))).toEqual(['marina', 'segredo 1']);

  service.cleanUpHash();
  // cleanUpHash returns without waiting for the keychain, so the test has to.
  await vi.waitFor(() => expect(keychain.passwords.size).toBe(0));
  expect(service.isActive()).toBe(false);
});

// Code "-4" keeps the password for another try, while "-1" makes the provider delete it.
it.each([
  ['-4', 1],
  ['-1', 0],
])('after a failure with the code %s leaves %i passwords in the keychain', async (code, count) => {
  const { keychain, service } = setUp();
  await firstValueFrom(service.encrypt('marina', 'segredo 1', texts));
  keychain.failure = { code };
  // The caller gets the plugin's own error object, not a wrapped one.
  await expect(firstValueFrom(service.decrypt(texts))).rejects.toBe(keychain.failure);
  // Read without waiting, so the deletion must have been asked for before the error reaches the
  // caller.
  expect(keychain.passwords.size).toBe(count);
});
