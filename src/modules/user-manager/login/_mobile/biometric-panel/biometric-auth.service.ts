import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { BehaviorSubject, EMPTY, filter, Observable, of, take, tap } from 'rxjs';
import { BIOMETRIC_AUTH_TOKEN, BiometricDialogTexts, StoredPair } from './biometric-auth.tokens';
import { BiometricType } from './biometric-types.enum';

const { BIOMETRIC_LOGIN_MOBILE } = LocalStorageNamespace;
const STORED_PAIR = 'encryptedCredentials';

/** Keeps login and password behind the phone's own sensor. Outside the phone apps it offers and touches nothing. */
@Injectable()
export class BiometricAuthService {
  private readonly provider = inject(BIOMETRIC_AUTH_TOKEN);
  private readonly deviceStorage = inject(LocalStorageService);
  private readonly isEnabled = !!inject(EnvironmentHelper).environment.biometricAuthEnabled;

  /** True while the phone's dialog is open, or the request that follows it runs. */
  readonly wait$ = new BehaviorSubject(false);

  constructor() {
    this.provider?.init();
  }

  /** Emits once. */
  isAvailable(): Observable<boolean> {
    return this.provider && this.isEnabled ? this.provider.isAvailable$.pipe(filter(isFilled), take(1)) : of(false);
  }

  /** Whether the device holds credentials. */
  isActive(): boolean {
    return this.getCachedHashArr().length > 0;
  }

  getBiometricType(): Observable<BiometricType> {
    return this.provider?.biometricType$.pipe(filter(isFilled)) ?? EMPTY;
  }

  /** Emits what is stored from now on; an error when the user has not been recognised. */
  encrypt(login: string, password: string, texts: BiometricDialogTexts): Observable<StoredPair> {
    return (
      this.provider?.encryptCredentials(login, password, texts).pipe(tap((pair) => this.cacheHashArr(pair))) ?? of([])
    );
  }

  /** Emits login and password; an error when the user has not been recognised. */
  decrypt(texts: BiometricDialogTexts): Observable<StoredPair> {
    const [login = '', token = ''] = this.getCachedHashArr();
    return this.provider?.decryptCredentials(login, token, texts) ?? of([]);
  }

  getCachedHashArr(): StoredPair {
    const pair = this.provider && this.deviceStorage.getValue<unknown>(BIOMETRIC_LOGIN_MOBILE, STORED_PAIR);
    return Array.isArray(pair) ? pair.filter((part) => typeof part === 'string') : [];
  }

  cacheHashArr(pair: StoredPair): void {
    if (pair.length > 0) {
      this.deviceStorage.setValue(BIOMETRIC_LOGIN_MOBILE, STORED_PAIR, pair);
    }
  }

  cleanUpHash(): void {
    if (this.provider) {
      // What the phone can't delete opens nothing without the stored pair.
      this.provider.deleteHash(this.getCachedHashArr()).subscribe({ error: () => undefined });
      this.deviceStorage.clearLocalStorage(BIOMETRIC_LOGIN_MOBILE);
    }
  }
}
