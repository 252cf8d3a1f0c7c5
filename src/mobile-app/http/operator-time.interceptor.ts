import { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest, HttpResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { readServerDate } from '@modules/shared/helpers/date-figures';
import { learnOperatorTime } from '@modules/shared/helpers/operator-time';
import { UserInfo } from '@modules/shared/models/user-info';
import { Observable, tap } from 'rxjs';
import { isBelow } from './is-below';

/** Learns the operator's time from each user information: everybody is asked who they are, and no such answer is kept. */
@Injectable()
export class OperatorTimeInterceptor implements HttpInterceptor {
  private readonly infoUrl = userApiUrls().infoUrl;

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const answer$ = next.handle(request);
    if (!isBelow(request.url, this.infoUrl)) {
      return answer$;
    }
    const askedAt = Date.now();
    return answer$.pipe(
      tap((event) => {
        if (event instanceof HttpResponse) {
          // Another origin may keep its headers to itself.
          const { current_server_time: time = '' } = (event.body ?? {}) as UserInfo;
          learnOperatorTime(Date.parse(event.headers.get('date') ?? '') || readServerDate(time).getTime(), askedAt);
        }
      }),
    );
  }
}
