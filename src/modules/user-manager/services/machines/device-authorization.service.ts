import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { signId } from '@modules/core/api/terminal/rsa-keys';
import { SignedId } from '@modules/core/api/terminal/terminal-host';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { TerminalAuthResponse } from '@modules/shared/models/terminal-auth-response';
import { UserInfo } from '@modules/shared/models/user-info';
import {
  catchError,
  EMPTY,
  filter,
  firstValueFrom,
  interval,
  merge,
  Observable,
  Subject,
  switchMap,
  takeUntil,
  timeout,
} from 'rxjs';
import { AuthorizationService } from '../authorization.service';

const JSON_BODY = { loadingBar: true, headers: { 'Content-Type': 'application/json' } };

/** Has the operator let the device itself in, by a signature, before anybody may use it for a shop. */
@Injectable()
export abstract class DeviceAuthorizationService extends AuthorizationService {
  readonly REFRESH_SESSION_INTERVAL = 60_000;

  /** Every answer about a signed-in user leads to another authorisation. */
  forceNeedsTerminalAuth = false;
  terminalAuthResponse?: TerminalAuthResponse;

  private readonly visitBegins$ = new Subject<void>();
  private readonly authUrl = `${this.environment.gatewaysUrl.sportsBookApi}_api/v1/auth/terminal/`;

  constructor() {
    super();
    this.initTerminalRefreshSessionInterval();
  }

  /** An authorisation is under way. Further ones are left out. */
  get isLogging(): boolean {
    return this.isLogging$.value;
  }

  /** By name: for devices that the operator knows without a signature. */
  async terminalAuth(wantedUserType: UserType, byName = false): Promise<void> {
    if (!this.isLogging && this.canAuthorize()) {
      await this.allowTerminalAuth(wantedUserType, byName);
    }
  }

  /** As the host of a terminal signs. */
  generateSignedId(token: unknown, name: string, privateKey: string): Promise<SignedId> {
    return signId(token, name, privateKey);
  }

  protected abstract canAuthorize(): boolean;
  protected abstract getSignedId(token: unknown): Promise<SignedId>;
  protected abstract needsTerminalAuth(info: UserInfo): boolean;
  protected abstract handleTerminalAuthError(error: unknown): void;

  /** An authorisation that is under way is for whoever was there before: its answer may not bring them back. */
  protected override beginVisit(): void {
    super.beginVisit();
    this.visitBegins$.next();
  }

  protected override handleGetInfoLoggedResponse(info: UserInfo): void {
    if (info.user_type && this.needsTerminalAuth(info)) {
      void this.terminalAuth(info.user_type);
    } else {
      super.handleGetInfoLoggedResponse(info);
    }
  }

  /** Whether the user is asked about also while nobody is signed in. */
  protected refreshesWithoutUser(): boolean {
    return false;
  }

  private async allowTerminalAuth(wantedUserType: UserType, byName: boolean): Promise<void> {
    this.isLogging$.next(true);
    this.wantedUserType = wantedUserType;
    const answer$ = this.generateToken().pipe(
      switchMap((token) => this.getSignedId(token)),
      switchMap((signedId) => this.postTerminalAuth(signedId, byName)),
      takeUntil(this.visitBegins$),
    );
    try {
      const answer = await firstValueFrom(answer$, { defaultValue: undefined });
      if (answer) {
        this.handleTerminalAuth(answer, wantedUserType);
      }
    } catch (error) {
      console.error(error);
    } finally {
      this.isLogging$.next(false);
    }
  }

  private generateToken(): Observable<unknown> {
    return this.accounts.get(`${this.authUrl}generate-token/`, {});
  }

  /** Without an answer when the device is refused. */
  private postTerminalAuth({ signature, signed_data }: SignedId, byName: boolean): Observable<TerminalAuthResponse> {
    const body = byName
      ? { name: window.TerminalSerialNumber?.() ?? '' }
      : { terminal_signed_id: { signature, signed_data } };
    return this.accounts.post<TerminalAuthResponse>(this.authUrl, body, JSON_BODY).pipe(
      // Pages wait for the outcome, and no other try begins before it.
      timeout(ANSWER_LIMIT),
      catchError((error: unknown) => {
        this.terminalAuthErrorResponse$.next(error instanceof HttpErrorResponse ? error.error : undefined);
        this.handleTerminalAuthError(error);
        return EMPTY;
      }),
    );
  }

  private handleTerminalAuth(answer: TerminalAuthResponse, wantedUserType: UserType): void {
    const isSomebodyElse = this.userType !== wantedUserType;
    // The session belongs to somebody else now: nothing may stay of whoever was there before.
    if (this.userType !== null && isSomebodyElse) {
      this.dismissUser();
    }
    this.beginVisit();
    if (isSomebodyElse) {
      this.signInMark.renew();
    }
    this.terminalAuthResponse = answer;
    this.terminalAuthResponse$.next(answer);
    this.terminalAuthErrorResponse$.next(null);
    this.userType = wantedUserType;
    this.isLoggedIn.next(true);
    this.refreshSession(false, true);
  }

  /** Who stands before the screen keeps the session alive. One that a player has left has to end some time. */
  private initTerminalRefreshSessionInterval(): void {
    const period = this.REFRESH_SESSION_INTERVAL;
    const always$ = interval(period).pipe(filter(() => !this.isLoggedInAsPlayer()));
    const whileUsed$ = this.activity
      .intervalWhileActive(period)
      .pipe(filter((tick) => tick > 0 && this.isLoggedInAsPlayer()));
    this.isLoggedIn
      .pipe(
        switchMap((isLoggedIn) => (isLoggedIn || this.refreshesWithoutUser() ? merge(always$, whileUsed$) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.refreshSession());
  }
}
