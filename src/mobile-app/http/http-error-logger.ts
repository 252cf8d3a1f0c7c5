/*
 * Writes errors to the console: a failed request as one line in the server's own words, anything
 * else as it is.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { errorMessage } from './error-message';

/** The last stop of every error that nobody handled. It only logs. */
@Injectable()
export class HttpErrorLogger implements ErrorHandler {
  private readonly environment = inject(EnvironmentHelper).environment;

  handleError(error: unknown): void {
    if (!this.environment.snackbarEnabled || !(error instanceof HttpErrorResponse)) {
      console.error(error);
      return;
    }
    const message = errorMessage(error.error);
    // An error without an address, or an edition without a list, silences nothing. A failed
    // request with no readable message leaves no line either.
    const silent = this.environment.snackbarErrorHttpUrlException?.some((part) => error.url?.includes(part));
    if (message && !silent) {
      console.log(`%c HTTP Error: ${message}`, 'background: #eeeeee; color: #f96262');
    }
  }
}
