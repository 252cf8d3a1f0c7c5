import { BehaviorSubject, map, Subject } from 'rxjs';
import { UserType } from '../enums/user-type.enum';
import { TerminalAuthResponse } from '../models/terminal-auth-response';
import { PendingLimit, RealityCheck, TemporaryLimits, UserBalance } from '../models/user-balance';
import { GetInfoStatus, SessionTime, UserInfo, WalletInfoMisc } from '../models/user-info';

/** Bonuses whose code holds one of these don't multiply what is won. */
const CODES_WITHOUT_MULTIPLIER = ['ndNm_', 'wbNm_', 'manualNm_', 'rlNm_'];

/** What the app holds of its user. Null, or an empty text, stands for what isn't known or belongs to nobody. */
export abstract class UserState {
  /** Unset until the first answer has decided. True may repeat with a new sign-in. */
  readonly isLoggedIn = new BehaviorSubject<boolean | undefined>(undefined);
  /** True once the first session check has answered, failed or taken too long. */
  readonly sessionChecked$ = new BehaviorSubject(false);
  /** A sign-in was answered, but with nothing that the app knows how to go on with. */
  readonly loginFailed$ = new Subject<void>();
  /** Every sign-out, but not the end of a session by the server. */
  readonly logout$ = new Subject<true>();
  /** Nothing is left of the user who was signed in: whatever else was kept of them has to go, too. */
  readonly userGone$ = new Subject<void>();
  /** Another window of the browser has signed somebody in, who is there now. */
  readonly signedInElsewhere$ = new Subject<void>();
  /** The server has ended the session. */
  readonly autoLogoutEvent = new Subject<void>();
  readonly isMerchant$ = new BehaviorSubject<boolean | undefined>(undefined);
  readonly isPlayer$ = new BehaviorSubject<boolean | undefined>(undefined);

  userType: UserType | null = null;
  username = '';
  firstName = '';
  /** Names the user's socket channel. */
  sessionId = '';
  userVerified = false;
  protected newTermsAccepted = false;
  termsVersion = '';
  canBeBlockViaRealityCheck = false;

  /** The latest answer about the user, signed in or not: it doesn't tell whether anybody is. */
  protected readonly userInfoDataSubject$ = new BehaviorSubject<UserInfo | null>(null);
  /** The same, once everything else has taken the answer in. */
  readonly infoResponseSubject$ = new BehaviorSubject<UserInfo | null>(null);
  /** The latest answer with the data for promotions; null after each sign-in and sign-out until the next one. */
  readonly sliderInfoResponseSubject$ = new BehaviorSubject<UserInfo | null>(null);
  /** The error body of the last information request that failed. */
  readonly infoErrorResponseSubject$ = new BehaviorSubject<unknown>(null);
  protected readonly userCountrySubject$ = new BehaviorSubject<string | undefined>(undefined);
  readonly lastLoginAt$ = new BehaviorSubject<string | undefined>(undefined);
  readonly sessionTime$ = new BehaviorSubject<SessionTime | null>(null);
  protected readonly userAccountTemporary$ = new BehaviorSubject(false);
  protected readonly userAccountFullRegistered$ = new BehaviorSubject(false);
  protected readonly userRegisteredViaAuthologic$ = new BehaviorSubject(false);
  protected readonly isAuthologicEnabled$ = new BehaviorSubject(false);
  readonly registrationShortCompletion$ = new BehaviorSubject(false);
  /** Null while nobody is signed in. */
  readonly walletInfoMisc$ = new BehaviorSubject<WalletInfoMisc | null>(null);

  /** A shop's machine, or a cashier's phone, is asking the operator to let it in: only then is it known who uses it. */
  readonly isLogging$ = new BehaviorSubject(false);
  /** By which terminal or cashier's device the user signed in, and the error body of the last one that was refused. */
  readonly terminalAuthResponse$ = new BehaviorSubject<TerminalAuthResponse | null>(null);
  readonly terminalAuthErrorResponse$ = new BehaviorSubject<unknown>(null);

  readonly balance = new BehaviorSubject<number | null>(null);
  /** Follows `balance` once its readers have had the new figure. */
  lastBalanceValue: number | null = null;
  readonly bonusBalance = new BehaviorSubject<number | null>(null);
  readonly savedWin$ = new BehaviorSubject<number | null>(null);
  readonly bonusMultiplier = new BehaviorSubject<number | null>(null);
  readonly bonusCode$ = new BehaviorSubject('');
  readonly bonusPart = new BehaviorSubject<string | null>(null);
  readonly bonusRealPart = new BehaviorSubject<string | null>(null);
  readonly bonusDividedMultiplier$ = new BehaviorSubject(false);
  protected readonly temporaryLimits = new BehaviorSubject<TemporaryLimits | null>(null);
  readonly currency = new BehaviorSubject<string | null>(null);
  readonly promoDeposit = new BehaviorSubject<number | null>(null);
  readonly points = new BehaviorSubject<number | null>(null);
  readonly confirmLimits = new BehaviorSubject<readonly PendingLimit[] | null>(null);
  /** The whole answer, for whoever shows more than one figure of it. */
  readonly balanceSource = new BehaviorSubject<UserBalance | null>(null);
  realityCheckData: RealityCheck | null = null;

  /** Whether the betslip shows by how much the bonus multiplies a win. */
  readonly displayMultiplier$ = this.bonusCode$.pipe(
    map((code) => !CODES_WITHOUT_MULTIPLIER.some((part) => code.includes(part))),
  );

  /** After every answer about a signed-in user: a bet that waited for the sign-in may be placed. */
  readonly checkPlaceBetAfterLogin$ = new Subject<void>();
  /** Set while a bet waits for the sign-in. A listener clears it before it places the bet, or it places two. */
  isLoggingFromPlaceBetButton = false;

  isUserTypePlayer(): boolean {
    return this.userType === UserType.player;
  }

  isUserTypeMerchant(): boolean {
    return this.userType === UserType.merchant;
  }

  isUserTypeTerminal(): boolean {
    return this.userType === UserType.terminal;
  }

  isLoggedInAsPlayer(): boolean {
    return this.isLoggedIn.value === true && this.isUserTypePlayer();
  }

  isLoggedInAsMerchant(): boolean {
    return this.isLoggedIn.value === true && this.isUserTypeMerchant();
  }

  isLoggedInAsTerminal(): boolean {
    return this.isLoggedIn.value === true && this.isUserTypeTerminal();
  }

  holdUser(info: UserInfo): void {
    this.username = info.login ?? '';
    this.firstName = info.first_name ?? '';
    this.userVerified =
      info.verified || (!!info.is_full_data && !info.temporary_account && !info.ukgc_restricted_player);
    if (info.user_type === UserType.player && this.userType !== UserType.player) {
      this.isPlayer$.next(true);
    }
    if (info.user_type === UserType.merchant) {
      this.isMerchant$.next(true);
    }
    this.userType = info.user_type ?? null;
    this.newTermsAccepted = !info.accept_new_terms || !!info.parent_id;
    this.termsVersion = info.terms_version ?? '';
    this.canBeBlockViaRealityCheck = !!info.can_be_block_via_reality_check_popup;
    this.lastLoginAt$.next(info.last_login_at);
    this.sessionTime$.next({
      lastLoginAt: info.last_login_at ?? '',
      currentServerTime: info.current_server_time ?? '',
    });
    this.userAccountTemporary$.next(!!info.temporary_account);
    this.userAccountFullRegistered$.next(!!info.is_full_data);
    this.userRegisteredViaAuthologic$.next(!!info.registered_via_authologic);
  }

  /** What promotions want to know comes only with some answers. */
  holdSliderData(info: UserInfo): void {
    this.sliderInfoResponseSubject$.next(info);
    if (info.status === GetInfoStatus.logged) {
      this.walletInfoMisc$.next({
        roles: info.roles ?? [],
        usedBonuses: info.used_bonuses ?? [],
        depositMadeCount: info.total_deposit_number ?? 0,
      });
    }
  }

  /** `UserBalanceUpdates` alone asks for the balance, and hands each answer over here. */
  holdBalance(balance: UserBalance): void {
    this.balance.next(balance.balance);
    this.lastBalanceValue = balance.balance;
    this.bonusBalance.next(Number(balance.bonus_balance ?? 0));
    this.savedWin$.next(balance.saved_win ?? 0);
    this.bonusMultiplier.next(balance.bonus_multiplier ?? null);
    this.bonusCode$.next(balance.bonus_code ?? '');
    this.bonusPart.next(balance.bonus_part ?? null);
    this.bonusRealPart.next(balance.real_part ?? null);
    this.bonusDividedMultiplier$.next(!!balance.bonus_divided_multiplier);
    this.currency.next(balance.currency ?? null);
    this.points.next(balance.points ?? null);
    this.promoDeposit.next(balance.promo_deposit ?? null);
    this.balanceSource.next(balance);
    this.temporaryLimits.next(readTemporaryLimits(balance));
    this.realityCheckData = balance.reality_check ?? this.realityCheckData;
    if (balance.confirm_limits?.length) {
      this.confirmLimits.next(balance.confirm_limits);
    }
  }

  /** Leaves nothing behind of the user who has gone. An answer that tells of nobody stays. */
  forgetUser(): void {
    const info = this.userInfoDataSubject$.value;
    if (info?.status === GetInfoStatus.logged) {
      const visitor: UserInfo = { status: GetInfoStatus.notLogged, country_ip: info.country_ip };
      this.userInfoDataSubject$.next(visitor);
      this.infoResponseSubject$.next(visitor);
    }
    this.resetBalance();
    this.userType = null;
    this.username = '';
    this.firstName = '';
    this.userVerified = false;
    this.newTermsAccepted = false;
    this.termsVersion = '';
    this.canBeBlockViaRealityCheck = false;
    this.isLoggingFromPlaceBetButton = false;
    if (this.sliderInfoResponseSubject$.value?.status !== GetInfoStatus.notLogged) {
      this.sliderInfoResponseSubject$.next(null);
    }
    this.userCountrySubject$.next(undefined);
    this.lastLoginAt$.next(undefined);
    this.sessionTime$.next(null);
    this.userAccountTemporary$.next(false);
    this.userAccountFullRegistered$.next(false);
    this.userRegisteredViaAuthologic$.next(false);
    this.isAuthologicEnabled$.next(false);
    this.registrationShortCompletion$.next(false);
    this.walletInfoMisc$.next(null);
    this.userGone$.next();
  }

  resetBalance(): void {
    for (const figure of [
      this.balance,
      this.bonusBalance,
      this.savedWin$,
      this.bonusMultiplier,
      this.bonusPart,
      this.bonusRealPart,
      this.currency,
      this.points,
      this.promoDeposit,
      this.temporaryLimits,
      this.confirmLimits,
      this.balanceSource,
    ]) {
      figure.next(null);
    }
    this.lastBalanceValue = null;
    this.bonusCode$.next('');
    this.bonusDividedMultiplier$.next(false);
    this.realityCheckData = null;
  }
}

function readTemporaryLimits({ temporary_limits: limits }: UserBalance): TemporaryLimits | null {
  return limits
    ? {
        limit: limits.limit,
        currentLimit: limits.current_limit,
        limitWarningThreshold: limits.limit_warning_threshold,
      }
    : null;
}
