import {
  BehaviorSubject,
  distinctUntilChanged,
  filter,
  map,
  merge,
  Observable,
  shareReplay,
  switchMap,
  take,
  timer,
} from 'rxjs';
import { UserType } from '../enums/user-type.enum';
import { RealityCheck, TemporaryLimits } from '../models/user-balance';
import { GetInfoStatus, RgLicenseType, UserInfo } from '../models/user-info';
import { UserState } from './user-state';

const DEFAULT_COUNTRY = 'BR';
/** A request that differs by country waits no longer than this for the user's. */
const COUNTRY_LIMIT = 2000;

interface QueryOptions {
  readonly params?: Readonly<Record<string, string>>;
}

/** What features ask about the user. */
export abstract class UserQueries extends UserState {
  /** True once the first question about the user has been answered or has failed. */
  protected readonly isInfoSettled$ = new BehaviorSubject(false);
  private readonly country$ = this.userInfoDataSubject$.pipe(map(readCountry), distinctUntilChanged());
  private readonly countryDecided$ = merge(this.isInfoSettled$.pipe(filter(Boolean)), timer(COUNTRY_LIMIT)).pipe(
    take(1),
    shareReplay(1),
  );

  readonly userFromUk$ = this.checkIfCountry('GB');
  readonly userFromCA$ = this.checkIfCountry('CA');
  userFromBR = false;

  /** Whom a shop's machine signs in: its own account, or a cashier. Unset everywhere else. */
  wantedUserType?: UserType;

  /** From now on no host answers for the machine. */
  emulateTerminal(): void {
    // Nobody else has one.
  }

  /** The latest answer about the user, null before the first. */
  getUserInfoData(): Observable<UserInfo | null> {
    return this.userInfoDataSubject$.asObservable();
  }

  /** The account's country in upper case, empty while signed out; nothing before the first answer. */
  getUserCountry(): Observable<string> {
    return this.userInfoDataSubject$.pipe(
      filter((info) => info !== null),
      map((info) => (isSignedIn(info) && info.country?.toUpperCase()) || ''),
      distinctUntilChanged(),
    );
  }

  /** The country of the connection's address in upper case; nothing until it is known. */
  getUserCountryIP(): Observable<string> {
    return this.userInfoDataSubject$.pipe(
      map((info) => info?.country_ip?.toUpperCase()),
      filter((country) => country !== undefined),
      distinctUntilChanged(),
    );
  }

  /** The account's country while signed in, else that of the connection; "BR" until one is known. */
  getUserCountryWithDefault(): Observable<string> {
    return this.country$.pipe(
      map((country) => country || DEFAULT_COUNTRY),
      distinctUntilChanged(),
    );
  }

  checkIfCountriesIp(code: string): Observable<boolean> {
    return this.getUserCountryIP().pipe(map((country) => country === code));
  }

  checkIfBR(): void {
    this.userFromBR = readCountry(this.userInfoDataSubject$.value) === 'BR';
  }

  /** Sends a request whose answer differs by country. It waits a moment for the user's, so that it's asked once. */
  getRequestWithCountry<Options extends QueryOptions, Answer>(
    options: Options,
    send: (options: Options) => Observable<Answer>,
  ): Observable<Answer> {
    return this.countryDecided$.pipe(
      switchMap(() => this.getUserCountryWithDefault().pipe(take(1))),
      switchMap((country) => send({ ...options, params: { ...options.params, country } })),
    );
  }

  getUserLicenseType(): Observable<RgLicenseType | undefined> {
    return this.followInfo((info) => info?.rg_license_type);
  }

  checkUserLicenseType(type: RgLicenseType): Observable<boolean> {
    return this.followInfo((info) => info?.rg_license_type === type);
  }

  getIsPayAndPlayRegisterEnabled(): Observable<boolean> {
    return this.followInfo((info) => info?.pay_and_play_register ?? false);
  }

  getIsAuthologicEnabled(): Observable<boolean> {
    return this.isAuthologicEnabled$.asObservable();
  }

  getIsUserEmailVerified(): Observable<boolean> {
    return this.followInfo((info) => info?.email_verified ?? true);
  }

  isUserRegisteredViaAuthologic(): Observable<boolean> {
    return this.userRegisteredViaAuthologic$.asObservable();
  }

  isUserAccountFullRegistered(): Observable<boolean> {
    return this.userAccountFullRegistered$.asObservable();
  }

  getUserAccountTemporary(): Observable<boolean> {
    return this.userAccountTemporary$.asObservable();
  }

  /** Null for an account that isn't temporary. */
  getTemporaryLimits(): Observable<TemporaryLimits | null> {
    return this.temporaryLimits.asObservable();
  }

  getRealityCheckData(): RealityCheck | null {
    return this.realityCheckData;
  }

  checkNewTermsHasBeenAccepted(): boolean {
    return this.newTermsAccepted;
  }

  validatePin(pin: string): boolean {
    return /^\d{4}$/.test(pin);
  }

  private checkIfCountry(code: string): Observable<boolean> {
    return this.country$.pipe(
      map((country) => country === code),
      distinctUntilChanged(),
    );
  }

  private followInfo<Fact>(read: (info: UserInfo | null) => Fact): Observable<Fact> {
    return this.userInfoDataSubject$.pipe(map(read), distinctUntilChanged());
  }
}

function isSignedIn(info: UserInfo): boolean {
  return info.status === GetInfoStatus.logged;
}

/** The country by which the user is treated: the account's while signed in, else that of the connection. */
function readCountry(info: UserInfo | null): string {
  return (info && (isSignedIn(info) ? info.country : info.country_ip)?.toUpperCase()) || '';
}
