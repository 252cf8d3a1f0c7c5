import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { SignedId } from '@modules/core/api/terminal/terminal-host';
import { TopDisplayAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { NetworkConnectionService } from '@modules/shared/device/network-connection.service';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { UserInfo } from '@modules/shared/models/user-info';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import {
  BehaviorSubject,
  combineLatest,
  defer,
  distinctUntilChanged,
  EMPTY,
  exhaustMap,
  interval,
  map,
  Observable,
  startWith,
  Subject,
  switchMap,
  takeWhile,
  tap,
} from 'rxjs';
import { DeviceAuthorizationService } from './device-authorization.service';

/** After the return of the network: from one try to the next. */
const RETURN_INTERVAL = 5000;

/** Who is using a shop's machine: a kiosk signs itself in, a till waits for its cashier. */
@Injectable({ providedIn: 'root' })
export class TerminalAuthorizationService extends DeviceAuthorizationService {
  private readonly topDisplay = inject(TopDisplayService);
  private readonly settings = inject(SettingsService);
  /** On an emulated terminal everybody can sign in and out. */
  private readonly isEmulated$ = new BehaviorSubject(false);

  /** A kiosk signs itself in again when its user has signed out. */
  autoLoginTerminalAfterLogout = true;
  /** Somebody asks to be signed out. The session may have ended before, or live on when the operator doesn't answer. */
  readonly signOut$ = new Subject<void>();
  readonly canShowLoginButton: Observable<boolean> = combineLatest([this.isLoggedIn, this.isEmulated$]).pipe(
    map(([isLoggedIn, isEmulated]) => !isLoggedIn && (isEmulated || this.isSellpointTerminal)),
    distinctUntilChanged(),
  );
  readonly canShowLogoutButton: Observable<boolean> = combineLatest([
    this.isLoggedIn,
    this.isEmulated$,
    this.infoResponseSubject$,
  ]).pipe(
    map(([isLoggedIn, isEmulated]) =>
      isEmulated ? !!isLoggedIn : this.isLoggedInAsPlayer() || this.isLoggedInAsMerchant(),
    ),
    distinctUntilChanged(),
  );

  constructor() {
    super();
    this.watchNetworkConnection();
  }

  /** A cashier's machine. */
  get isSellpointTerminal(): boolean {
    return !!window.TerminalSerialNumber?.().includes('sellpoint');
  }

  override emulateTerminal(): void {
    this.autoLoginTerminalAfterLogout = false;
    this.isEmulated$.next(true);
  }

  override logOut(): Observable<unknown> {
    return defer(() => {
      this.signOut$.next();
      return super.logOut();
    });
  }

  /** Ends a cashier's session, and no other one. */
  logoutMerchant(): void {
    if (this.isLoggedInAsMerchant()) {
      this.ignoreFailure(this.logOut()).subscribe();
    }
  }

  override handleLogout<Result>(result?: Result): Result | undefined {
    if (this.isUserTypeMerchant()) {
      // Its screen showed the customer what the cashier was typing.
      this.topDisplay.sendAction(TopDisplayAction.VIDEO);
    }
    super.handleLogout(result);
    if (this.autoLoginTerminalAfterLogout) {
      void this.checkTerminalAutoLoginThenLogin();
    }
    return result;
  }

  protected override canAuthorize(): boolean {
    return !!window.TerminalSignedId;
  }

  protected override async getSignedId(token: unknown): Promise<SignedId> {
    const signedId = await window.TerminalSignedId?.(token);
    if (!signedId) {
      throw new Error("The terminal's host has gone.");
    }
    return signedId;
  }

  protected override needsTerminalAuth({ user_type: type }: UserInfo): boolean {
    return (
      (this.userType === null && type !== UserType.player) ||
      (this.userType !== UserType.merchant && type === UserType.merchant) ||
      this.forceNeedsTerminalAuth
    );
  }

  protected override handleTerminalAuthError(): void {
    this.snackbar.show({ content: SnackContentEnum.CANNOT_LOGIN_AS_TERMINAL });
  }

  protected override refreshesWithoutUser(): boolean {
    return true;
  }

  /**
   * Whoever was signed in is signed out, also if the session ended while there was no network. Nobody is asked to sign
   * in again: the next one may be another person.
   */
  protected override handleSignedOutAnswer(): void {
    if (this.isLoggedIn.value || this.userType !== null) {
      this.handleLogout();
    } else {
      void this.signInAtStart();
    }
  }

  /** What waits for the first answer about the user learns only how this has ended. */
  private async signInAtStart(): Promise<void> {
    await this.checkTerminalAutoLoginThenLogin();
    if (this.isLoggedIn.value === undefined && !this.isLogging) {
      this.isLoggedIn.next(false);
    }
  }

  private async checkTerminalAutoLogin(): Promise<boolean> {
    const { terminal } = await this.settings.getSettings();
    const isWanted = this.config.customEnvironment.terminal?.forcedAutoAuthentication || terminal?.autoAuthentication;
    return !!isWanted && !this.isSellpointTerminal;
  }

  private async checkTerminalAutoLoginThenLogin(force = false): Promise<void> {
    if ((await this.checkTerminalAutoLogin()) && (this.userType === null || force)) {
      await this.terminalAuth(UserType.terminal);
    }
  }

  /** Without a network nobody can bet. */
  private watchNetworkConnection(): void {
    inject(NetworkConnectionService)
      .isConnected$.pipe(
        tap((isConnected) => {
          if (!isConnected) {
            this.isLoggedIn.next(false);
            this.lastLoginAt$.next(undefined);
          }
        }),
        switchMap((isConnected) => (isConnected ? this.returnToWork() : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /** Who was signed in finds the session again, if it still lives. A network that has just returned may fail at first. */
  private returnToWork(): Observable<unknown> {
    return interval(RETURN_INTERVAL).pipe(
      takeWhile(() => !this.isLoggedIn.value && this.userType !== null),
      startWith(undefined),
      exhaustMap(() =>
        this.isUserTypePlayer() || this.isUserTypeMerchant()
          ? this.ignoreFailure(this.getInfo())
          : this.checkTerminalAutoLoginThenLogin(true),
      ),
    );
  }
}
