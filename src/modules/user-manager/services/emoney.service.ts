import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { mapLang } from '@modules/shared/helpers/map-lang';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { keptOnDevice } from '@modules/shared/services/storage/browser-storage';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { filter, map, Observable, switchMap, tap, timer } from 'rxjs';
import { AuthorizationService } from './authorization.service';

const CARD_NUMBER = 'terminalEpayCardNumber';
/** The operator books the card's money back within this time. */
const BOOKING_TIME = 1000;

/** The payment provider's loyalty card, with which users sign in at a terminal. */
@Injectable({ providedIn: 'root' })
export class EmoneyService {
  private readonly http = inject(HttpUserManagerService);
  private readonly authorization = inject(AuthorizationService);
  private readonly urls = userApiUrls().emoneyCard;
  private readonly language = mapLang(inject(EnvironmentHelper).config.locale);
  private cardNumber?: string;
  private isActivated?: boolean;
  /** The card's user hasn't come in yet: signing in sends away whoever was there, and the card stays. */
  private isNew = false;

  constructor() {
    this.authorization.isPlayer$.pipe(filter(Boolean), takeUntilDestroyed()).subscribe(() => (this.isNew = false));
    whenUserGoes(() => {
      if (!this.isNew) {
        this.setEpayCardNumber();
      }
    });
    if (keptOnDevice.get(CARD_NUMBER)) {
      // The terminal was started anew while somebody's card was active.
      this.emoneyLogout().subscribe({ error: () => undefined });
    }
  }

  getEmoneyIframeSrc(payCode: string): Observable<{ readonly iframe_src: string }> {
    const query = `?lang=${this.language}&pay_code=${encodeURIComponent(payCode)}&host=terminal`;
    return this.http.get(this.urls.paymentData + query);
  }

  /** Takes the whole message of the provider's page. */
  activateEmoneyCard(message: object): Observable<{ readonly status: GetInfoStatus }> {
    const options = { loadingBar: true, headers: { 'Content-Type': 'application/json' } };
    return this.http
      .post<{ readonly status: GetInfoStatus }>(this.urls.activate, message, options)
      .pipe(tap(() => (this.isActivated = true)));
  }

  /** Answers once the balance is current. */
  emoneyLogout(): Observable<void> {
    return this.deactivate('');
  }

  /** Ends the provider's session, too. */
  emoneyLogoutVoidSession(): Observable<void> {
    return this.deactivate(`?void_session=${encodeURIComponent(this.authorization.sessionId)}`);
  }

  setEpayCardNumber(number?: string): void {
    this.cardNumber = number || undefined;
    this.isNew = !!number;
    if (number) {
      keptOnDevice.set(CARD_NUMBER, number);
    } else {
      keptOnDevice.delete(CARD_NUMBER);
    }
  }

  /** Known since this start alone. */
  getEpayCardNumber(): string | undefined {
    return this.cardNumber;
  }

  isEpayActivated(): boolean | undefined {
    return this.isActivated;
  }

  private deactivate(query: string): Observable<void> {
    return this.http.delete(this.urls.deactivate + query).pipe(
      tap(() => (this.isActivated = false)),
      switchMap(() => timer(BOOKING_TIME)),
      switchMap(() => this.authorization.getBalance(true)),
      map(() => undefined),
    );
  }
}
