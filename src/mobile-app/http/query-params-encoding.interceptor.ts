/*
 * Rebuilds each request's query in two parts before passing it on: the parameter object gets a
 * strict codec, and a query already written into the address text is encoded separately.
 */
import { HttpEvent, HttpHandler, HttpInterceptor, HttpParams, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { StrictParameterCodec } from './strict-parameter-codec';
import { UrlQueryEncoder } from './url-query-encoder';

/** Percent-encodes the whole query, which the framework does only in part: it leaves "+", "@", ":" and others. */
@Injectable()
export class QueryParamsEncodingInterceptor implements HttpInterceptor {
  private readonly encoder = new StrictParameterCodec();
  private readonly urlQueryEncoder = new UrlQueryEncoder();

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    // HttpParams takes its codec only on construction, so the old parameters are written out as
    // text and parsed again.
    const params = new HttpParams({ fromString: request.params.toString(), encoder: this.encoder });
    // For example, "?q=a+b" in the address becomes "?q=a%2Bb".
    return next.handle(request.clone({ params, url: this.urlQueryEncoder.encodeUrl(request.url) }));
  }
}
