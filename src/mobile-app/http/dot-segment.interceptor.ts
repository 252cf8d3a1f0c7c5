import { HttpErrorResponse, HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { hasDotSegment } from '@modules/shared/helpers/encode-path-segment';
import { Observable, throwError } from 'rxjs';

/** An address or a scanned code may hold ".." in place of an id. No server knows such an id, and none is asked. */
@Injectable()
export class DotSegmentInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const { url } = request;
    return hasDotSegment(url)
      ? throwError(() => new HttpErrorResponse({ status: 404, statusText: 'Not Found', url }))
      : next.handle(request);
  }
}
