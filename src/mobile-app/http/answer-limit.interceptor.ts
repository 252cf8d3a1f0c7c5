/*
 * Puts a time limit on GET requests; those of other methods pass through without one. A GET that
 * runs out of time fails with status 0, so callers need no separate case for it.
 */
import { HttpErrorResponse, HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { Observable, throwError, timeout } from 'rxjs';

/** Ends each question that a server leaves unanswered, as a lost connection does. */
@Injectable()
export class AnswerLimitInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const answer$ = next.handle(request);
    if (request.method !== 'GET') {
      return answer$;
    }
    const { urlWithParams: url } = request;
    const error = new DOMException('The server stays silent.', 'TimeoutError');
    // The limit counts anew from each event of the answer. When it runs out, the request is
    // unsubscribed from, which also cancels it.
    return answer$.pipe(
      timeout({ each: ANSWER_LIMIT, with: () => throwError(() => new HttpErrorResponse({ error, url, status: 0 })) }),
    );
  }
}
