import { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { triggerCheckSession } from '@modules/core/api/user-manager/check-session-trigger';
import { isUnknownToServer } from '@modules/shared/forms/read-refusal';
import { Observable, tap } from 'rxjs';

/** Has the session checked when a server doesn't know the user in whose name a request was sent. */
@Injectable()
export class SessionCheckInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const answer$ = next.handle(request);
    return request.withCredentials
      ? answer$.pipe(tap({ error: (error) => isUnknownToServer(error) && triggerCheckSession() }))
      : answer$;
  }
}
