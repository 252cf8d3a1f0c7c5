import { Location } from '@angular/common';
import { DOCUMENT, ErrorHandler, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, defer, map, Observable, of, tap, timeout } from 'rxjs';
import { START_LIMIT } from '../../helpers/answer-limit';
import { RedirectUrlService } from '../helpers/redirect-url.service';
import { lacksCode } from './lacks-connection';
import { navigationAnswer } from './navigation-answer';

/** An app this young has the newest code: another start would find no more, and might never end. */
const MINIMUM_AGE = 60_000;

/** A release takes away the code of pages that an app started before it hasn't opened yet: only a new start opens them. */
@Injectable({ providedIn: 'root' })
export class NewReleaseService {
  private readonly document = inject(DOCUMENT);
  private readonly location = inject(Location);
  private readonly redirectUrl = inject(RedirectUrlService);
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);
  /** The last page that failed while the server answered. */
  private failedPage?: string;

  /**
   * Opens the page once more, since the network may have been away for a moment only, and starts the app anew there if
   * it fails again. Answers whether it does either.
   */
  startAnew(address: string, error: unknown): Observable<boolean> {
    if (!lacksCode(error) || performance.now() < MINIMUM_AGE) {
      return of(false);
    }
    const page = this.location.prepareExternalUrl(address);
    return this.canStart(page).pipe(
      tap((canStart) => {
        if (canStart && this.failedPage === page) {
          this.redirectUrl.redirectUrl(page);
        } else if (canStart) {
          this.failedPage = page;
          void navigationAnswer(this.router.navigateByUrl(address), this.errorHandler);
        }
      }),
    );
  }

  /** Without a connection a new start would end on the browser's own error page. */
  canStart(page = this.document.location.href): Observable<boolean> {
    return defer(() => fetch(page)).pipe(
      timeout(START_LIMIT),
      map(({ ok }) => ok),
      catchError(() => of(false)),
    );
  }

  reload(): void {
    this.document.location.reload();
  }
}
