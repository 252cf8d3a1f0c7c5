/*
 * Saves a password in the keychain under the client id and gets it back through the plugin's
 * verify call. The stored pair holds just the encoded login and a fixed marker, so decrypting
 * ignores the token and joins the decoded login with what the keychain releases. Until init has
 * run, both subjects say undefined. A failed save or verify goes through one method, which decides
 * whether the keychain entry is deleted.
 */
import { KeychainPlugin } from '@modules/shared/phone-bridge/sensors';
import { BehaviorSubject, catchError, defer, map, Observable, of, switchMap, throwError } from 'rxjs';
import { BiometricAuthProvider, BiometricDialogTexts, StoredPair } from './biometric-auth.tokens';
import { BiometricType } from './biometric-types.enum';
import { HiddenLogin } from './hidden-login';

/** Stands where other phones keep a token: here the password itself lies in the keychain. */
const IN_KEYCHAIN = 'password-hash';
/** The code of the one failure after which the keychain keeps the password. */
const KEEPS_PASSWORD = '-4';

/** An iPhone keeps the password in its keychain and releases it after Touch ID or Face ID. */
export class IosBiometricAuthProvider implements BiometricAuthProvider {
  readonly isAvailable$ = new BehaviorSubject<boolean | undefined>(undefined);
  readonly biometricType$ = new BehaviorSubject<BiometricType | undefined>(undefined);

  constructor(
    private readonly plugin: KeychainPlugin | undefined,
    private readonly clientId: string,
    private readonly login: HiddenLogin,
  ) {}

  async init(): Promise<void> {
    const sensor = await this.plugin?.isAvailable().catch(() => undefined);
    // The type goes out before the availability, so whoever reacts to true already finds it. A
    // missing plugin or a failed query ends as false.
    if (sensor) {
      this.biometricType$.next(sensor === 'touch' ? BiometricType.FINGERPRINT : BiometricType.FACE_ID);
    }
    this.isAvailable$.next(!!sensor);
  }

  encryptCredentials(login: string, password: string, { message }: BiometricDialogTexts): Observable<StoredPair> {
    return defer(() => this.plugin!.save(this.clientId, password)).pipe(
      switchMap(() => this.plugin!.verify(this.clientId, message)),
      map(() => [this.login.encode(login), IN_KEYCHAIN]),
      catchError((error: unknown) => this.forgetPassword(error)),
    );
  }

  decryptCredentials(encodedLogin: string, _token: string, { message }: BiometricDialogTexts): Observable<StoredPair> {
    return defer(() => this.plugin!.verify(this.clientId, message)).pipe(
      map((password) => [this.login.decode(encodedLogin), password]),
      catchError((error: unknown) => this.forgetPassword(error)),
    );
  }

  deleteHash(): Observable<boolean> {
    return defer(() => this.plugin!.delete(this.clientId)).pipe(
      map(() => true),
      catchError(() => of(false)),
    );
  }

  private forgetPassword(error: unknown): Observable<never> {
    const failure$ = throwError(() => error);
    const code = String((error as { readonly code?: unknown } | null)?.code);
    // An error without a code reads as the text "undefined" here, so the entry is deleted. Since
    // deleteHash turns its own failure into false, the first error still reaches the caller.
    return code === KEEPS_PASSWORD ? failure$ : this.deleteHash().pipe(switchMap(() => failure$));
  }
}
