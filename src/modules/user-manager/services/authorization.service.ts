import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { GetInfoStatus, UserInfo } from '../models/user-info';
import {
  BehaviorSubject,
  catchError,
  distinctUntilChanged,
  filter,
  map,
  merge,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  tap,
  timeout,
  timer,
} from 'rxjs';

/** The start waits no longer than this for an answer: the app then opens for a signed-out user. */
const ANSWER_LIMIT = 5000;
/** A request that differs by country waits no longer than this for the user's. */
const COUNTRY_LIMIT = 2000;
const DEFAULT_COUNTRY = 'BR';

interface QueryOptions {
  readonly params?: Readonly<Record<string, string>>;
}

/** Who is using the app. Whatever navigates or guards injects this service, so it injects none of them. */
@Injectable({ providedIn: 'root' })
export class AuthorizationService {
  private readonly http = inject(HttpClient);
  private readonly accounts = inject(HttpUserManagerService);
  private readonly deviceStorage = inject(LocalStorageService);
  private readonly urls = userApiUrls();

  /** Unset until the first answer has decided. */
  readonly isLoggedIn = new BehaviorSubject<boolean | undefined>(undefined);
  /** True once the first session check has answered, failed or taken too long. */
  readonly sessionChecked$ = new BehaviorSubject(false);
  readonly infoResponseSubject$ = new BehaviorSubject<UserInfo | null>(null);
  /** The answer that also tells which bonuses and deposits the user has had. */
  readonly sliderInfoResponseSubject$ = this.infoResponseSubject$;
  /** The account balance, unset until the first answer. */
  readonly balance = new BehaviorSubject<number | undefined>(undefined);
  /** Tells the betslip to place the bet that was waiting for the sign-in. */
  readonly checkPlaceBetAfterLogin$ = new Subject<void>();
  userType: UserType | null = null;
  newTermsAccepted = false;

  private readonly isNewTermsModalDisabled$ = new BehaviorSubject(false);

  constructor() {
    this.refreshSession();
  }

  refreshSession(): void {
    this.ask(this.urls.checkSessionUrl).subscribe(() => this.sessionChecked$.next(true));
    this.ask<UserInfo>(this.urls.infoUrl).subscribe((info) => this.handleGetInfoData(info));
  }

  /** Asks anew who the user is. */
  getInfo(): Observable<UserInfo> {
    return this.accounts.get<UserInfo>(this.urls.infoUrl).pipe(tap((info) => this.handleGetInfoData(info)));
  }

  /** The latest answer about the user, and nothing before the first. */
  getUserInfoData(): Observable<UserInfo | null> {
    return this.infoResponseSubject$.asObservable();
  }

  /** Reaches the server even when the page is being left. */
  logOut(): Observable<unknown> {
    return this.accounts.post(this.urls.logout, '', { keepalive: true }).pipe(tap(() => this.handleLogout()));
  }

  /** The terms count as accepted when the answer's status is "success". */
  acceptNewTerms(accepted: boolean): Observable<{ readonly status?: string }> {
    const form = this.accounts.createUrlEncoding({ accept_new_terms: accepted });
    return this.accounts.post(this.urls.acceptNewTermsUrl, form);
  }

  setNewTermsAsAccepted(): void {
    this.newTermsAccepted = true;
  }

  /** Remembers that the user has left to read the terms without accepting them. */
  setUpLocalStorageTermsNotAccepted(): void {
    this.deviceStorage.setValue(LocalStorageNamespace.TERMS_ACCEPTED, 'accepted', false);
  }

  /** Whether the question about the new terms waits while the user reads them. */
  isNewTermsModalDisabled(): Observable<boolean> {
    return this.isNewTermsModalDisabled$.asObservable();
  }

  disableNewTermsModal(): void {
    this.isNewTermsModalDisabled$.next(true);
  }

  enableNewTermsModal(): void {
    this.isNewTermsModalDisabled$.next(false);
  }

  /** Whether nothing is missing any more to prove who the signed-in user is. */
  get userVerified(): boolean {
    const info = this.infoResponseSubject$.value;
    const isComplete = !!info?.is_full_data && !info.temporary_account && !info.ukgc_restricted_player;
    return this.isLoggedIn.value === true && (!!info?.verified || isComplete);
  }

  showAgeVerificationModal(): void {
    // No account needs the dialog yet.
  }

  enableGdprModalOnSamePage(): void {
    // The dialog doesn't open yet, so nothing holds it back.
  }

  isUserTypePlayer(): boolean {
    return this.userType === UserType.player;
  }

  isUserTypeMerchant(): boolean {
    return this.userType === UserType.merchant;
  }

  isUserTypeTerminal(): boolean {
    return this.userType === UserType.terminal;
  }

  /** The account's country in upper case, empty while signed out. */
  getUserCountry(): Observable<string> {
    return this.infoResponseSubject$.pipe(
      filter((info) => info !== null),
      map((info) => info.country?.toUpperCase() ?? ''),
      distinctUntilChanged(),
    );
  }

  /** The country of the connection's address in upper case; nothing until it is known. */
  getUserCountryIP(): Observable<string> {
    return this.infoResponseSubject$.pipe(
      map((info) => info?.country_ip?.toUpperCase()),
      filter((country) => country !== undefined),
      distinctUntilChanged(),
    );
  }

  /** The account's country while signed in, else that of the connection; "BR" until one is known. */
  getUserCountryWithDefault(): Observable<string> {
    return this.infoResponseSubject$.pipe(
      map((info) => {
        const country = info?.status === GetInfoStatus.logged ? info.country : info?.country_ip;
        return country?.toUpperCase() || DEFAULT_COUNTRY;
      }),
      distinctUntilChanged(),
    );
  }

  /** Sends a request whose answer differs by country. It waits a moment for the user's, so that it's asked once. */
  getRequestWithCountry<Options extends QueryOptions, Answer>(
    options: Options,
    send: (options: Options) => Observable<Answer>,
  ): Observable<Answer> {
    return merge(this.isLoggedIn.pipe(filter(isDefined)), timer(COUNTRY_LIMIT)).pipe(
      take(1),
      switchMap(() => this.getUserCountryWithDefault().pipe(take(1))),
      switchMap((country) => send({ ...options, params: { ...options.params, country } })),
    );
  }

  /** The answer, or nothing in its place when the request failed or took too long. */
  private ask<T>(url: string): Observable<T | undefined> {
    return this.http.get<T>(url, { withCredentials: true }).pipe(
      timeout(ANSWER_LIMIT),
      catchError(() => of(undefined)),
    );
  }

  private handleLogout(): void {
    this.userType = null;
    this.isLoggedIn.next(false);
  }

  private handleGetInfoData(info: UserInfo | undefined): void {
    if (info) {
      const signedIn = info.status === GetInfoStatus.logged;
      this.userType = (signedIn && info.user_type) || null;
      this.infoResponseSubject$.next(info);
      this.isLoggedIn.next(signedIn);
    } else if (this.isLoggedIn.value === undefined) {
      this.isLoggedIn.next(false);
    }
  }
}
