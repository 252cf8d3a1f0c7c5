import { HttpErrorResponse, HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { UnfinishedWork } from '@modules/shared/services/navigation/unfinished-work.service';
import { SignInMark } from '@modules/shared/user/sign-in-mark';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { Observable, switchMap, throwError } from 'rxjs';
import { isBelow } from './is-below';

const NOT_SENT = 'Nada foi enviado.';

/**
 * Sends nothing in the name of a user who has gone: when somebody else has signed in in another window, what this
 * window does would be done for them. The window shows then who is there now.
 */
@Injectable()
export class UserChangeInterceptor implements HttpInterceptor {
  private readonly signInMark = inject(SignInMark);
  private readonly work = inject(UnfinishedWork);
  /** The authorization service can't be injected here: its own questions go through this interceptor. */
  private readonly injector = inject(Injector);
  /** These questions do something: they open a game or a payment, or make the user take part in a promotion. */
  private readonly acts = findActs();
  private readonly moneyless = findMoneyless();
  /** Nobody signs in in another window of it, and money that lies in its box waits for no question. */
  private readonly isMachine = inject(EnvironmentHelper).config.app === 'terminal';

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return this.isAct(request) ? this.work.follow(this.handleAct(request, next)) : next.handle(request);
  }

  private handleAct(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    if (this.signInMark.isOwn() && (this.signInMark.isOnDevice() || !this.mayMoveMoney(request))) {
      return next.handle(request);
    }
    const authorization = this.injector.get(AuthorizationService);
    if (!authorization.isLoggedIn.value) {
      return next.handle(request);
    }
    return authorization.isUserStillThere$.pipe(
      switchMap((isSame) => (isSame ? next.handle(request) : refuse(request.urlWithParams))),
    );
  }

  /** What has to leave together with the page can't wait for an answer. */
  private mayMoveMoney({ url, keepalive }: HttpRequest<unknown>): boolean {
    return !this.isMachine && !keepalive && !this.moneyless.some((address) => isBelow(url, address));
  }

  private isAct({ method, url }: HttpRequest<unknown>): boolean {
    return method !== 'GET' || this.acts.some((address) => isBelow(url, address));
  }
}

/** Fails as a refusal of the server does, so that nobody takes it for a lost answer. */
function refuse(url: string): Observable<never> {
  const error = { detail: NOT_SENT, error_message: NOT_SENT };
  return throwError(() => new HttpErrorResponse({ status: 409, statusText: 'Conflict', url, error }));
}

function findActs(): readonly string[] {
  const { emoneyCard, imagePromotion, paymenticonDataUrl } = userApiUrls();
  const { walletApi } = inject(EnvironmentHelper).environment.gatewaysUrl;
  return [
    emoneyCard.paymentData,
    imagePromotion.clickElements,
    paymenticonDataUrl,
    walletApi + walletApiAddresses.gameUrl,
  ];
}

/** What the app sends by itself, after each answer about the user and each change of the betslip. */
function findMoneyless(): readonly string[] {
  const { sportsBookApiV2Betslips } = inject(EnvironmentHelper).environment.gatewaysUrl;
  return [userApiUrls().sessionOfOtherDomains, `${sportsBookApiV2Betslips}validate/`];
}
