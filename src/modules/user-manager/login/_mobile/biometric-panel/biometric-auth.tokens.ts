import { InjectionToken } from '@angular/core';
import { Observable } from 'rxjs';
import { BiometricType } from './biometric-types.enum';

/** The login and what gives the password back, as the device keeps them; empty for none. */
export type StoredPair = readonly string[];

/** What the phone's own dialog says while it waits for the finger or the face. */
export interface BiometricDialogTexts {
  readonly title: string;
  readonly message: string;
  readonly hint: string;
}

/** The sensor of one kind of phone, and the secrets behind it. */
export interface BiometricAuthProvider {
  /** Unset until the phone has answered. */
  readonly isAvailable$: Observable<boolean | undefined>;
  readonly biometricType$: Observable<BiometricType | undefined>;
  init(): void;
  encryptCredentials(login: string, password: string, texts: BiometricDialogTexts): Observable<StoredPair>;
  /** Emits login and password. */
  decryptCredentials(login: string, token: string, texts: BiometricDialogTexts): Observable<StoredPair>;
  deleteHash(pair: StoredPair): Observable<boolean>;
}

/** Null where the page doesn't run in a phone app. */
export const BIOMETRIC_AUTH_TOKEN = new InjectionToken<BiometricAuthProvider | null>('BIOMETRIC_AUTH_TOKEN');
