import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import {
  BehaviorSubject,
  catchError,
  defer,
  finalize,
  map,
  Observable,
  of,
  Subject,
  Subscription,
  switchMap,
  throwError,
  timeout,
} from 'rxjs';
import { LoginResponse } from '../../../models/login-response';
import { fromBase64Url, registrationFields, signInFields } from './webauthn-encoding';
import { createCredential, useCredential } from './webauthn-prompt';
import { WebauthnErrors } from './webauthn.enum';

const { WEBAUTHN_LOGIN_MOBILE } = LocalStorageNamespace;
const CREDENTIALS = 'credentials';

/** Which of the device's credentials belongs to which login. */
export interface WebauthnCredentials {
  readonly id: string;
  readonly username: string;
}

type InBase64<Original, Key extends keyof Original> = Omit<Original, Key> & Readonly<Record<Key, string>>;
type ListedCredential = InBase64<PublicKeyCredentialDescriptor, 'id'>;

/** The browser's own records, with texts where those have bytes. */
interface CreationOptions extends Omit<
  PublicKeyCredentialCreationOptions,
  'challenge' | 'user' | 'excludeCredentials'
> {
  readonly challenge: string;
  readonly user: InBase64<PublicKeyCredentialUserEntity, 'id'>;
  readonly excludeCredentials?: readonly ListedCredential[];
}

interface RequestOptions extends Omit<PublicKeyCredentialRequestOptions, 'challenge' | 'allowCredentials'> {
  readonly challenge: string;
  readonly allowCredentials?: readonly ListedCredential[];
}

/** Signs in with the credential that a phone's browser keeps behind finger or face. */
@Injectable()
export class WebauthnService {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly deviceStorage = inject(LocalStorageService);
  private readonly isEnabled = !!inject(EnvironmentHelper).environment.webauthnEnabled;
  private readonly urls = userApiUrls().webauthn;
  private username = '';
  private ceremony?: Subscription;
  /** Off once the device has refused because of a credential that nobody here knows any more. */
  private isExcluding = true;

  /** True while a ceremony runs. */
  readonly wait$ = new BehaviorSubject(false);
  readonly registerCredentials$ = new Subject<void>();
  readonly authenticate$ = new Subject<LoginResponse>();
  /** A failed request, the server's words, a member of `WebauthnErrors`, or the browser's refusal. */
  readonly error$ = new Subject<unknown>();

  /** Emits once. */
  isAvailable(): Observable<boolean> {
    return this.isEnabled ? this.isSupported() : of(false);
  }

  /** Emits once whether the browser can recognise its user. The web view of a phone app is never asked. */
  isSupported(): Observable<boolean> {
    return MobileGuardService.isMobileApp() || !('PublicKeyCredential' in window)
      ? of(false)
      : defer(() => PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable());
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
    const { username } = this;
    const ceremony$ = this.post<CreationOptions>(this.urls.registrationRequest).pipe(
      switchMap((options) => this.create(options)),
      switchMap((credential) =>
        this.post(this.urls.registrationResponse, registrationFields(credential)).pipe(map(() => credential.id)),
      ),
    );
    this.run(ceremony$, (id) => {
      this.deviceStorage.setValue(WEBAUTHN_LOGIN_MOBILE, CREDENTIALS, { id, username });
      this.registerCredentials$.next();
    });
  }

  /** Ends with `authenticate$` or `error$`. */
  authenticate(): void {
    const ceremony$ = this.post<RequestOptions>(this.urls.signinRequest, { login_username: this.username }).pipe(
      switchMap((options) => this.sign(options)),
      switchMap((credential) => this.post<LoginResponse>(this.urls.signinResponse, signInFields(credential))),
    );
    this.run(ceremony$, (response) => this.authenticate$.next(response));
  }

  /** Abandons a ceremony: nothing more comes of it. */
  cancel(): void {
    this.ceremony?.unsubscribe();
  }

  private run<Result>(ceremony$: Observable<Result>, onSuccess: (result: Result) => void): void {
    this.cancel();
    this.wait$.next(true);
    this.ceremony = ceremony$.pipe(finalize(() => this.wait$.next(false))).subscribe({
      next: onSuccess,
      error: (error: unknown) => this.error$.next(error),
    });
  }

  private create({ excludeCredentials, ...options }: CreationOptions): Observable<PublicKeyCredential> {
    const user = { ...options.user, id: fromBase64Url(options.user.id) };
    const publicKey = { ...options, user, challenge: fromBase64Url(options.challenge) };
    if (!excludeCredentials || !this.isExcluding) {
      return createCredential(publicKey);
    }
    return createCredential({ ...publicKey, excludeCredentials: excludeCredentials.map(withBytes) }).pipe(
      catchError((error: unknown) => {
        if (!(error instanceof DOMException && error.name === 'InvalidStateError')) {
          return throwError(() => error);
        }
        // The device still has a credential that was forgotten here after a sign-in by password: a new one replaces it.
        this.isExcluding = false;
        return createCredential(publicKey);
      }),
    );
  }

  private sign({ allowCredentials = [], ...options }: RequestOptions): Observable<PublicKeyCredential> {
    const known = this.getCachedCredentials()?.id;
    if (!allowCredentials.some(({ id }) => id === known)) {
      return throwError(() => WebauthnErrors.CREDENTIALS_NOT_ALLOWED);
    }
    return useCredential({
      ...options,
      challenge: fromBase64Url(options.challenge),
      allowCredentials: allowCredentials.map(withBytes),
    });
  }

  private post<Answer>(url: string, fields: object = {}): Observable<Answer> {
    const form = this.accounts.convertFormValuesToFormData(fields);
    return this.accounts.postFormData<Answer>(url, form).pipe(
      timeout(ANSWER_LIMIT),
      map((answer) => {
        const record = Object(answer) as { readonly fail?: unknown };
        if ('fail' in record) {
          throw record.fail;
        }
        return answer;
      }),
    );
  }
}

function withBytes(credential: ListedCredential): PublicKeyCredentialDescriptor {
  return { ...credential, id: fromBase64Url(credential.id) };
}
