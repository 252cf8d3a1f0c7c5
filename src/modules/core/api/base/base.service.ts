import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ApiConfig } from '@modules/core/api-providers/api-config';
import { Observable, throwError } from 'rxjs';

/** What every client of the first-generation API has: its base address, its headers, and its way to fail. */
export abstract class BaseService {
  protected readonly http = inject(HttpClient);
  protected readonly environment = inject(EnvironmentHelper).environment;

  protected url: string = this.environment.gatewaysUrl.sportsBookApi;
  protected urlApi2: string = this.environment.gatewaysUrl.sportsBookApi;
  /** Both generations take the same. */
  protected readonly headers = inject(ApiConfig).headers;

  /** Fails with the message of the error. */
  protected handleError(error: unknown): Promise<never> {
    return Promise.reject(reasonOf(error));
  }

  protected handlerErrorRx(error: unknown): Observable<never> {
    return throwError(() => reasonOf(error));
  }
}

function reasonOf(error: unknown): unknown {
  return (error as Partial<Error> | undefined)?.message || error;
}
