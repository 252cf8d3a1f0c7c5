import { inject, Injectable } from '@angular/core';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { BehaviorSubject, Observable, of, Subject } from 'rxjs';
import { LoginResponse } from '../../../models/login-response';

const { WEBAUTHN_LOGIN_MOBILE } = LocalStorageNamespace;
const CREDENTIALS = 'credentials';

/** Which of the device's credentials belongs to which login. */
export interface WebauthnCredentials {
  readonly id: string;
  readonly username: string;
}

/** Signs in with the credential that a phone's browser keeps behind finger or face. */
@Injectable()
export class WebauthnService {
  private readonly deviceStorage = inject(LocalStorageService);
  protected username = '';

  /** True while a ceremony runs. */
  readonly wait$ = new BehaviorSubject(false);
  readonly registerCredentials$ = new Subject<void>();
  readonly authenticate$ = new Subject<LoginResponse>();
  /** A failed request, the server's words, a member of `WebauthnErrors`, or the browser's refusal. */
  readonly error$ = new Subject<unknown>();

  /** Emits once. */
  isAvailable(): Observable<boolean> {
    return of(false);
  }

  /** Whether the device holds a credential. */
  isActive(): boolean {
    return this.getCachedCredentials() !== null;
  }

  getCachedCredentials(): WebauthnCredentials | null {
    return this.deviceStorage.getValue<WebauthnCredentials>(WEBAUTHN_LOGIN_MOBILE, CREDENTIALS) ?? null;
  }

  cleanUpCredentials(): void {
    if (this.isActive()) {
      this.deviceStorage.setValue(WEBAUTHN_LOGIN_MOBILE, CREDENTIALS, null);
    }
  }

  /** For the next ceremony. */
  setUsername(username: string): void {
    this.username = username;
  }

  /** Ends with `registerCredentials$` or `error$`. */
  registerCredential(): void {
    this.error$.next(new Error('No ceremony is available here.'));
  }

  /** Ends with `authenticate$` or `error$`. */
  authenticate(): void {
    this.error$.next(new Error('No ceremony is available here.'));
  }

  /** Abandons a ceremony: nothing more comes of it. */
  cancel(): void {
    this.wait$.next(false);
  }
}
