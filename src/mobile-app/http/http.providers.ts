import {
  FetchBackend,
  HTTP_INTERCEPTORS,
  HttpBackend,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import {
  EnvironmentProviders,
  ErrorHandler,
  makeEnvironmentProviders,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { AnswerLimitInterceptor } from './answer-limit.interceptor';
import { CsrfTokenInterceptor } from './csrf-token.interceptor';
import { DeviceHeaderInterceptor } from './device-header.interceptor';
import { DotSegmentInterceptor } from './dot-segment.interceptor';
import { HttpErrorLogger } from './http-error-logger';
import { OperatorTimeInterceptor } from './operator-time.interceptor';
import { QueryParamsEncodingInterceptor } from './query-params-encoding.interceptor';
import { QueryParamsSortingInterceptor } from './query-params-sorting.interceptor';
import { SessionCheckInterceptor } from './session-check.interceptor';
import { TransportBackend } from './transport.backend';
import { UserChangeInterceptor } from './user-change.interceptor';

/** In the order in which a request passes them: sorting after encoding would undo the strict encoding. */
const interceptors = [
  DotSegmentInterceptor,
  UserChangeInterceptor,
  SessionCheckInterceptor,
  AnswerLimitInterceptor,
  DeviceHeaderInterceptor,
  CsrfTokenInterceptor,
  OperatorTimeInterceptor,
  QueryParamsSortingInterceptor,
  QueryParamsEncodingInterceptor,
];

/** The HTTP client with the app's interceptors, and the log of what went wrong. */
export function provideHttp(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideHttpClient(withInterceptorsFromDi()),
    FetchBackend,
    { provide: HttpBackend, useClass: TransportBackend },
    interceptors.map((useClass) => ({ provide: HTTP_INTERCEPTORS, useClass, multi: true })),
    { provide: ErrorHandler, useClass: HttpErrorLogger },
    // Without them an error thrown in a stream reaches no error handler.
    provideBrowserGlobalErrorListeners(),
  ]);
}
