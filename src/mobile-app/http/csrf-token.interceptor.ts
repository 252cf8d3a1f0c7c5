import { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest, HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { UserInfo } from '@modules/shared/models/user-info';
import { Observable, tap } from 'rxjs';
import { isBelow } from './is-below';

declare global {
  interface Window {
    /** Defined by whoever hosts the app, to learn each new token. */
    zvkSetupCsrfToken?: (token: string) => void;
    zvkCsrfToken?: string;
  }
}

/**
 * Learns the anti-forgery token from each user information and puts it on the requests to the user, wallet and
 * payment services, in place of the one that the request may have from the cookie.
 */
@Injectable()
export class CsrfTokenInterceptor implements HttpInterceptor {
  private readonly gateways = inject(EnvironmentHelper).environment.gatewaysUrl;
  private readonly protectedApis = [this.gateways.userApi, this.gateways.walletApi, this.gateways.paymentApi];
  private readonly infoUrl = userApiUrls().infoUrl;
  private token?: string;

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    if (isBelow(request.url, this.infoUrl)) {
      return next
        .handle(request)
        .pipe(tap((event) => event instanceof HttpResponse && this.learn(event.body as UserInfo | null)));
    }
    if (this.token && this.protectedApis.some((base) => isBelow(request.url, base))) {
      return next.handle(request.clone({ setHeaders: { 'X-CSRFToken': this.token } }));
    }
    return next.handle(request);
  }

  private learn(info: UserInfo | null): void {
    this.token = info?.csrf_token;
    if (this.token) {
      window.zvkSetupCsrfToken?.(this.token);
      window.zvkCsrfToken = this.token;
    }
  }
}
