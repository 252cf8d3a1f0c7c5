import { Location } from '@angular/common';
import { DestroyRef, DOCUMENT, ErrorHandler, inject, Injectable } from '@angular/core';
import { NavigationExtras, Router } from '@angular/router';
import { catchError, defer, first, forkJoin, map, NEVER, Observable, of, switchMap, timeout } from 'rxjs';
import { START_LIMIT } from '../../helpers/answer-limit';
import { RedirectUrlService } from '../helpers/redirect-url.service';
import { keptInSession } from '../storage/browser-storage';
import { isSamePage } from './has-dialog';
import { lacksCode } from './lacks-connection';
import { isCodeMissing, loadCode, loadMissingCode } from './load-code';
import { navigationAnswer } from './navigation-answer';
import { UnfinishedWork } from './unfinished-work.service';

/** The `info` of a navigation that nobody has asked for: the app opens a dialog by itself. */
export const BY_ITSELF = 'by itself';

/** Why the app starts anew. What a start hasn't found, another one finds no sooner than after a pause, in milliseconds. */
interface Reason {
  readonly pause: number;
  /** Under which the session keeps when the app has last done so, and at which address. */
  readonly key: string;
}

const FOR_PAGE: Reason = { pause: 60_000, key: 'lastStartForPage' };
/** For missing parts of a page. The user can do without them, and may have forbidden the browser to load them. */
const FOR_PARTS: Reason = { pause: 3_600_000, key: 'lastStartForParts' };

/** In milliseconds. A page that could open at once waits no longer for the answer whether a new start is better. */
const PATIENCE = 1000;

const LEFT_OPEN = 'leftOpen';

/**
 * Some code comes only with a new start of the app: a release has taken away the files that were there before it, and
 * browsers from before the autumn of 2026 refuse a script that has failed until they load another document.
 */
@Injectable({ providedIn: 'root' })
export class NewReleaseService {
  private readonly document = inject(DOCUMENT);
  private readonly location = inject(Location);
  private readonly redirectUrl = inject(RedirectUrlService);
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly work = inject(UnfinishedWork);
  /** The last page that failed while the server answered, and the one that was shown then. */
  private failure?: { readonly page: string; readonly shown: unknown };
  private readonly openParts = new Map<string, () => string | undefined>();
  private readonly partsLeftOpen = takeLeftOpen();

  /**
   * Opens the page once more, since the network may have been away for a moment only. If the page fails again, the app
   * starts anew there; for a dialog that nobody has asked for, only when the user changes the page. False when it does
   * neither.
   */
  startAnew(address: string, error: unknown, extras?: NavigationExtras): Observable<boolean> {
    if (!lacksCode(error)) {
      return of(false);
    }
    const page = this.location.prepareExternalUrl(address);
    return this.canStart(page).pipe(
      map((canStart) => {
        const shown = this.router.lastSuccessfulNavigation();
        if (!canStart) {
          return false;
        }
        if (this.failure?.page !== page || this.failure.shown !== shown) {
          this.failure = { page, shown };
          void navigationAnswer(this.router.navigateByUrl(address, extras), this.errorHandler);
          return true;
        }
        if (extras?.info === BY_ITSELF) {
          // Only a start brings the dialog back: it was for this moment.
          loadCode(() => Promise.reject(error as Error)).catch(() => undefined);
          return true;
        }
        return this.open(page, FOR_PAGE);
      }),
    );
  }

  /** Whether the page that is about to open may do so here. Else the app starts anew there, for code that is missing. */
  mayOpenPage(): boolean | Observable<boolean> {
    const { extractedUrl, extras } = this.router.currentNavigation()!;
    const isChange = !extras.skipLocationChange && !isSamePage(extractedUrl, this.router.parseUrl(this.router.url));
    if (!isCodeMissing() || !isChange || this.hasStarted(FOR_PARTS)) {
      return true;
    }
    const page = this.location.prepareExternalUrl(this.router.serializeUrl(extractedUrl));
    return forkJoin([loadMissingCode(), this.canStart(page)]).pipe(
      timeout(PATIENCE),
      map(([isHere, canStart]) => !isHere && canStart && this.open(page, FOR_PARTS)),
      catchError(() => of(false)),
      switchMap((starts) => (starts ? NEVER : of(true))),
    );
  }

  /** Without a connection a new start would end on the browser's own error page. */
  canStart(page = this.document.location.href): Observable<boolean> {
    return defer(() => fetch(page)).pipe(
      switchMap(({ ok }) => (ok ? this.work.isDone$.pipe(first(Boolean)) : of(false))),
      timeout(START_LIMIT),
      catchError(() => of(false)),
    );
  }

  /** The user wants another try, however short ago the last start was. */
  forgetLastStart(): void {
    keptInSession.delete(FOR_PAGE.key);
  }

  reload(): void {
    this.leaveOpen();
    this.document.location.reload();
  }

  /**
   * Keeps something open over a new start that the user hasn't chosen, for parts without an address, such as the
   * search. Gives what `read` gave before the start, once.
   */
  keepOpen(name: string, read: () => string | undefined): string | undefined {
    this.openParts.set(name, read);
    inject(DestroyRef).onDestroy(() => this.openParts.get(name) === read && this.openParts.delete(name));
    const state = this.partsLeftOpen[name];
    delete this.partsLeftOpen[name];
    return state;
  }

  private leaveOpen(): void {
    const parts = [...this.openParts].map(([name, read]) => [name, read()]);
    keptInSession.set(LEFT_OPEN, JSON.stringify(Object.fromEntries(parts)));
  }

  /** Before its first page a start counts for every address: one may lead to the other. */
  private hasStarted({ pause, key }: Reason, page?: string): boolean {
    const [time, lastPage] = keptInSession.get(key)?.split(' ') ?? [];
    const isRecent = Math.abs(Date.now() - Number(time)) < pause;
    return isRecent && (!page || page === lastPage || !this.router.lastSuccessfulNavigation());
  }

  private open(page: string, reason: Reason): boolean {
    if (this.hasStarted(reason, page)) {
      return false;
    }
    const { key, pause } = reason;
    keptInSession.set(key, `${Date.now()} ${page}`);
    // Where the next start would know nothing of this one, only the app's age keeps them apart.
    if (!keptInSession.outlastsPage(key) && performance.now() < pause) {
      return false;
    }
    const { href } = this.document.location;
    if (new URL(page, href).href === href) {
      // With a fragment the browser would only scroll.
      this.reload();
    } else {
      this.leaveOpen();
      this.redirectUrl.redirectUrl(page);
    }
    return true;
  }
}

function takeLeftOpen(): Record<string, string | undefined> {
  const parts = keptInSession.get(LEFT_OPEN);
  keptInSession.delete(LEFT_OPEN);
  return parts ? (JSON.parse(parts) as Record<string, string>) : {};
}
