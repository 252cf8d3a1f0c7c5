import { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest, HttpResponse } from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { readServerDate } from '@modules/shared/helpers/date-figures';
import { isClockInDoubt, learnOperatorTime, readPageStart } from '@modules/shared/helpers/operator-time';
import { UserInfo } from '@modules/shared/models/user-info';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { catchError, EMPTY, exhaustMap, filter, interval, Observable, tap } from 'rxjs';
import { isBelow } from './is-below';

/** In milliseconds. Nothing tells that somebody has set the clock. */
const CLOCK_INTERVAL = 10_000;

/**
 * Learns the operator's time from each user information: everybody is asked who they are, and no such answer is kept.
 * Visitors and screens are asked once, and again when their clock was set.
 */
@Injectable()
export class OperatorTimeInterceptor implements HttpInterceptor {
  private readonly infoUrl = userApiUrls().infoUrl;

  constructor() {
    // The service can't be injected here: its own questions go through this interceptor.
    const injector = inject(Injector);
    interval(CLOCK_INTERVAL)
      .pipe(
        filter(isClockInDoubt),
        // One at a time: a silent operator would soon hold all connections of the browser.
        exhaustMap(() =>
          injector
            .get(AuthorizationService)
            // Nobody waits for it, so it needs no loading bar.
            .getInfo(true, false)
            .pipe(catchError(() => EMPTY)),
        ),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const answer$ = next.handle(request);
    if (!isBelow(request.url, this.infoUrl)) {
      return answer$;
    }
    const askedAt = Date.now();
    const pageStart = readPageStart();
    return answer$.pipe(
      tap((event) => {
        if (event instanceof HttpResponse) {
          // Another origin may keep its headers to itself.
          const { current_server_time: time = '' } = (event.body ?? {}) as UserInfo;
          const answeredAt = Date.parse(event.headers.get('date') ?? '') || readServerDate(time).getTime();
          learnOperatorTime(answeredAt, askedAt, pageStart);
        }
      }),
    );
  }
}
