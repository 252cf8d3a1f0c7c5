/*
 * Asks the CMS at the start and at each return to the foreground whether a notice should replace
 * the app. An answer with a selected, filled view closes the gate; any other answer, an error or a
 * timeout opens it. Notice and flag are changed together through two small methods, so they do not
 * drift apart.
 */
import { ErrorHandler, inject, Injectable, SecurityContext } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DomSanitizer } from '@angular/platform-browser';
import { START_LIMIT } from '@modules/shared/helpers/answer-limit';
import { AccessRestrictionsContent } from '@modules/shared/models/access-restrictions-content';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { BehaviorSubject, catchError, EMPTY, Observable, switchMap, tap, timeout } from 'rxjs';
import { whenInForeground } from './when-in-foreground';

/** The gate that editors close with a notice of their own. Trouble with their service leaves it open. */
@Injectable({ providedIn: 'root' })
export class CmsBlockingService {
  private readonly cms = inject(CmsService);
  private readonly sanitizer = inject(DomSanitizer);
  private readonly errorHandler = inject(ErrorHandler);

  /**
   * Stays undefined until the first answer or failure, and the combined mode waits for that.
   */
  readonly blockApp$ = new BehaviorSubject<boolean | undefined>(undefined);
  readonly viewContent$ = new BehaviorSubject('');

  constructor() {
    whenInForeground()
      .pipe(
        switchMap(() => this.getViewContent()),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  private getViewContent(): Observable<unknown> {
    // The error is caught inside this inner stream. Caught further out, one failure would end the
    // outer stream, and later returns to the foreground would ask nothing.
    return this.cms.getMobileAppAccessRestrictionsContent().pipe(
      // The app shows nothing before the answer.
      timeout({ first: START_LIMIT }),
      tap((content) => this.decide(content || {})),
      catchError((error: unknown) => this.handleHttpError(error)),
    );
  }

  /**
   * The gate closes only if the selected name is found and its content is not empty: selectedView
   * "a" with an "a" whose content is "" opens it.
   */
  private decide({ views, selectedView }: AccessRestrictionsContent): void {
    const view = views?.find(({ name }) => name === selectedView);
    if (view?.content) {
      this.blockApp(view.content);
    } else {
      this.unblockApp();
    }
  }

  private blockApp(markup: string): void {
    // The markup is sanitised as HTML before it is published, and a null result becomes an empty
    // string. It precedes the flag, so the view has its text when it is shown.
    this.viewContent$.next(this.sanitizer.sanitize(SecurityContext.HTML, markup) ?? '');
    this.blockApp$.next(true);
  }

  private unblockApp(): void {
    this.viewContent$.next('');
    this.blockApp$.next(false);
  }

  private handleHttpError(error: unknown): Observable<never> {
    this.unblockApp();
    this.errorHandler.handleError(error);
    // Completes this request without a value; the next return to the foreground starts a new one.
    return EMPTY;
  }
}
