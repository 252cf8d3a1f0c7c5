import { ErrorHandler, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationError, NavigationStart, Router, UrlTree } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import {
  BehaviorSubject,
  catchError,
  defer,
  EMPTY,
  filter,
  map,
  Observable,
  of,
  switchMap,
  takeUntil,
  timeout,
} from 'rxjs';
import { CmsHeadlessRepository } from '../cms/cms-headless-repository.service';
import { RedirectUrlService } from '../helpers/redirect-url.service';
import { isSamePage } from './has-dialog';
import { lacksConnection } from './lacks-connection';
import { navigationAnswer } from './navigation-answer';
import { NewReleaseService } from './new-release.service';
import { UrlParts } from './url-parts';

/** The operator's map of moved pages has this long to answer. */
const REDIRECTIONS_LIMIT = 5000;
const HOME_PATHS = ['/', '/br/'];

/** Finds a way on from addresses that no page has, and from pages that fail to open. */
@Injectable({ providedIn: 'root' })
export class FailedNavigationService {
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly redirectUrl = inject(RedirectUrlService);
  private readonly snackbar = inject(SnackbarService);
  private readonly newRelease = inject(NewReleaseService);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly headlessRepository = this.environment.cmsHeadlessApiEnabled && inject(CmsHeadlessRepository);

  /** Set for one navigation: if its address leads nowhere the user stays on the page, where else the home page opens. */
  readonly blockNavigateTo404$ = new BehaviorSubject(false);
  /** The home page itself didn't open, so there is nowhere left to go. */
  readonly isHomeFailed = signal(false);
  /** The address of a first page that finds no connection: there is no other to stay on. */
  readonly unreachablePage = signal<string | undefined>(undefined);
  /** Looked up since a page has opened last: moved pages may lead to each other in a circle. */
  private readonly lookedUp = new Set<string>();

  constructor() {
    this.router.events.pipe(filterNavigationEnd, takeUntilDestroyed()).subscribe(() => {
      this.blockNavigateTo404$.next(false);
      this.isHomeFailed.set(false);
      this.unreachablePage.set(undefined);
      this.lookedUp.clear();
    });
    // The authorization bar has no pages to go to.
    if (inject(EnvironmentHelper).config.app !== 'authorization-bar') {
      this.followFailures();
    }
  }

  /** The page to open instead. Without one the answer is whether the home page shall open; else the user stays. */
  findWayOn(address: string): Observable<UrlTree | boolean> {
    return this.findMovedPage(address).pipe(map((page) => page ?? this.findWayOut(address)));
  }

  /** Says that a page can't open for want of a connection. The user stays where they are. */
  tellNoConnection(address: string): void {
    this.blockNavigateTo404$.next(false);
    if (this.router.lastSuccessfulNavigation()) {
      this.snackbar.show({ content: SnackContentEnum.CONNECTION_PROBLEM });
    } else {
      this.unreachablePage.set(address);
    }
  }

  /** Opens the page that found no connection. */
  tryAgain(): void {
    const address = this.unreachablePage();
    if (address) {
      this.unreachablePage.set(undefined);
      this.newRelease.forgetLastStart();
      void navigationAnswer(this.router.navigateByUrl(address), this.errorHandler);
    }
  }

  private followFailures(): void {
    const { events } = this.router;
    // Whoever has gone elsewhere in the meantime isn't called back.
    const nextNavigation$ = events.pipe(filter((event) => event instanceof NavigationStart));
    events
      .pipe(
        filter((event) => event instanceof NavigationError),
        switchMap(({ url, error }) =>
          this.newRelease.startAnew(url, error, this.router.currentNavigation()?.extras).pipe(
            filter((starts) => !starts),
            switchMap(() => this.handleFailure(url, error)),
            takeUntil(nextNavigation$),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((wayOn) => this.goOn(wayOn));
  }

  private handleFailure(url: string, error: unknown): Observable<UrlTree | boolean | 'failed'> {
    if (lacksConnection(error)) {
      this.tellNoConnection(url);
      return EMPTY;
    }
    if (this.isDialogOfShownPage(url)) {
      return EMPTY;
    }
    return HOME_PATHS.includes(new UrlParts(url).path) ? of('failed') : this.findWayOn(url);
  }

  private goOn(wayOn: UrlTree | boolean | 'failed'): void {
    if (wayOn === 'failed') {
      this.isHomeFailed.set(true);
    } else if (wayOn) {
      void navigationAnswer(this.router.navigateByUrl(wayOn === true ? '/' : wayOn), this.errorHandler);
    }
  }

  /** Nothing of the page is lost when a dialog above it doesn't open. */
  private isDialogOfShownPage(address: string): boolean {
    const failed = this.router.parseUrl(address);
    return !!failed.root.children['modal'] && isSamePage(failed, this.router.parseUrl(this.router.url));
  }

  /** Where the operator has moved the page. A map that can't be read has no entry for it. */
  private findMovedPage(address: string): Observable<UrlTree | undefined> {
    const repository = this.headlessRepository;
    const failed = new UrlParts(address);
    if (!repository || this.lookedUp.has(failed.path)) {
      return of(undefined);
    }
    this.lookedUp.add(failed.path);
    return defer(() => repository.getRedirectionsMap()).pipe(
      timeout(REDIRECTIONS_LIMIT),
      map((redirections) => {
        const target = redirections[failed.path];
        return target ? this.createPage(new UrlParts(target), failed) : undefined;
      }),
      catchError(() => of(undefined)),
    );
  }

  private createPage(target: UrlParts, failed: UrlParts): UrlTree {
    const fragment = target.getFragment();
    const page = this.router.parseUrl(fragment ? `${target.path}#${fragment}` : target.path);
    page.queryParams = failed.getQueryParams() ?? {};
    return page;
  }

  private findWayOut(address: string): boolean {
    const outside = this.environment.customExternalRedirectionMap?.[new UrlParts(address).path];
    if (outside) {
      this.redirectUrl.redirectUrl(outside);
      return false;
    }
    const isBlocked = this.blockNavigateTo404$.value;
    this.blockNavigateTo404$.next(false);
    console.log('not found route, blocNavigate to home page', isBlocked);
    return !isBlocked;
  }
}
