import { HttpEvent, HttpHandler, HttpInterceptor, HttpParams, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

/** Puts the query parameters in the order of their names, so that equal questions have equal addresses. */
@Injectable()
export class QueryParamsSortingInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const params = request.params
      .keys()
      .sort()
      .reduce((sorted, key) => sorted.set(key, request.params.get(key) ?? ''), new HttpParams());
    return next.handle(request.clone({ params }));
  }
}
