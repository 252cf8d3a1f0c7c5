/*
 * Wraps the fingerprint plugin's promises in observables. The device's storage gets the encoded
 * login and the plugin's token, and both are needed to ask the plugin for the password again.
 */
import { FingerprintPlugin, FingerprintPrompt } from '@modules/shared/phone-bridge/sensors';
import { BehaviorSubject, defer, map, Observable, of } from 'rxjs';
import { BiometricAuthProvider, BiometricDialogTexts, StoredPair } from './biometric-auth.tokens';
import { BiometricType } from './biometric-types.enum';
import { HiddenLogin } from './hidden-login';

const MAX_ATTEMPTS = 3;

/** An Android phone encrypts the password for an enrolled finger; the page keeps what comes out. */
export class AndroidBiometricAuthProvider implements BiometricAuthProvider {
  readonly isAvailable$ = new BehaviorSubject<boolean | undefined>(undefined);
  readonly biometricType$ = new BehaviorSubject<BiometricType | undefined>(undefined);

  constructor(
    private readonly plugin: FingerprintPlugin | undefined,
    private readonly clientId: string,
    private readonly login: HiddenLogin,
  ) {}

  async init(): Promise<void> {
    // A missing plugin and a failed question both end as undefined, and so as "not available".
    const answer = await this.plugin?.isAvailable().catch(() => undefined);
    const isAvailable = !!answer?.isAvailable && answer.hasEnrolledFingerprints;
    if (isAvailable) {
      // Comes before the availability, so whoever hears that the sensor is there can already read
      // its type. Without a usable sensor the type stays undefined.
      this.biometricType$.next(BiometricType.FINGERPRINT);
    }
    this.isAvailable$.next(isAvailable);
  }

  encryptCredentials(login: string, password: string, texts: BiometricDialogTexts): Observable<StoredPair> {
    // With defer the dialog opens at subscription, and a rejected or impossible call arrives as an
    // error of the observable. An answer without a fingerprint gives an empty pair, which
    // BiometricAuthService doesn't store.
    return defer(() => this.plugin!.encrypt({ ...this.prompt(login, texts), password })).pipe(
      map(({ withFingerprint, token }) => (withFingerprint ? [this.login.encode(login), token] : [])),
    );
  }

  decryptCredentials(encodedLogin: string, token: string, texts: BiometricDialogTexts): Observable<StoredPair> {
    const login = this.login.decode(encodedLogin);
    return defer(() => this.plugin!.decrypt({ ...this.prompt(login, texts), token })).pipe(
      map(({ password }) => [login, password]),
    );
  }

  /**
   * True means that the plugin reported no error; its own answer is not looked at. An empty pair
   * never reaches the plugin.
   */
  deleteHash([encodedLogin]: StoredPair): Observable<boolean> {
    if (!encodedLogin) {
      return of(true);
    }
    const owner = { clientId: this.clientId, username: this.login.decode(encodedLogin) };
    return defer(() => this.plugin!.delete(owner)).pipe(map(() => true));
  }

  private prompt(username: string, texts: BiometricDialogTexts): FingerprintPrompt {
    return { ...texts, clientId: this.clientId, username, maxAttempts: MAX_ATTEMPTS, isPasscodeAllowed: false };
  }
}
