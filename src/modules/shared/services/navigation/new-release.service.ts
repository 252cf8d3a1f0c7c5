import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, map, Observable, of, tap, timeout } from 'rxjs';
import { RedirectUrlService } from '../helpers/redirect-url.service';
import { lacksCode } from './lacks-connection';

/** An app this young has the newest code: another start would find no more, and might never end. */
const MINIMUM_AGE = 60_000;
const ANSWER_LIMIT = 5000;

/** A release takes away the code of pages that an app started before it hasn't opened yet: only a new start opens them. */
@Injectable({ providedIn: 'root' })
export class NewReleaseService {
  private readonly location = inject(Location);
  private readonly redirectUrl = inject(RedirectUrlService);

  /** Starts the app anew at the address that failed to open, and answers whether it does. */
  startAnew(address: string, error: unknown): Observable<boolean> {
    if (!lacksCode(error) || performance.now() < MINIMUM_AGE) {
      return of(false);
    }
    const page = this.location.prepareExternalUrl(address);
    // Without a connection the new start would end on the browser's own error page.
    return defer(() => fetch(page)).pipe(
      timeout(ANSWER_LIMIT),
      map(({ ok }) => ok),
      catchError(() => of(false)),
      tap((isThere) => isThere && this.redirectUrl.redirectUrl(page)),
    );
  }
}
