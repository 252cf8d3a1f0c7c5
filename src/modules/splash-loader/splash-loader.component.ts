import {
  AfterViewInit,
  ChangeDetectorRef,
  Component,
  DOCUMENT,
  DestroyRef,
  Injector,
  afterNextRender,
  inject,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { isHomePage } from '@modules/shared/helpers/is-home-page';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { FailedNavigationService } from '@modules/shared/services/navigation/failed-navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  BehaviorSubject,
  Observable,
  Subject,
  combineLatest,
  delay,
  distinctUntilChanged,
  filter,
  fromEvent,
  map,
  of,
  skip,
  startWith,
  switchMap,
  take,
  takeUntil,
  tap,
  timeout,
} from 'rxjs';
import { FirstPageService } from './first-page.service';
import { SPLASH_WIDGETS, SplashLoaderService, SplashWidget } from './splash-loader.service';

const APP_NOT_READY_TIMEOUT = 5000;
const IS_TOP_READY_TIMEOUT = 30000;
const PRERENDER_READY_DELAY = 1000;
/** In which the page can be drawn before more is loaded. */
const FIRST_PAGE_REST = 300;
/** The frame leaves out what nobody can see. */
const HIDDEN_PAGE_CLASS = 'has-hidden-page';

/** These lists may stay empty for a long time; after `IS_TOP_READY_TIMEOUT` without news nobody waits for them. */
const WIDGETS_WITH_LIMIT: readonly SplashWidget[] = ['TopFiveLive', 'SoonPre', 'TopFive'];

declare global {
  interface Window {
    /** Services that render the page for search engines wait for it. */
    prerenderReady?: boolean;
  }
}

/**
 * Covers the app until the start page has something to show, a second page has been opened, or, in a browser, the wait
 * has been long enough. It draws itself by hand, so the refresh of every frame passes it by.
 */
@Component({
  selector: 'splash-loader',
  imports: [ZvkIconComponent],
  templateUrl: './splash-loader.component.html',
  styleUrl: './splash-loader.component.scss',
})
export class SplashLoaderComponent implements AfterViewInit {
  private readonly widgets = inject(SplashLoaderService);
  private readonly firstPage = inject(FirstPageService);
  private readonly router = inject(Router);
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly window = inject(DOCUMENT).defaultView!;
  private readonly bodyClasses = inject(DOCUMENT).body.classList;
  /** In place of the first page stands a word about the connection. */
  private readonly unreachablePage$ = toObservable(inject(FailedNavigationService).unreachablePage).pipe(
    filter(Boolean),
    takeUntilDestroyed(),
  );
  private readonly isMobileApp = inject(MobileGuardService).isMobileApp;
  private readonly sessionChecked$ = inject(UserQueries).sessionChecked$;

  protected isAppReady = false;
  protected isNavigationChanged = false;
  protected crashedWhileLoading = false;
  protected readonly isOffline = !navigator.onLine;
  private readonly isAppReady$ = new Subject<void>();
  private readonly isGone$ = new Subject<void>();

  constructor() {
    this.changeDetector.detach();
    this.hideHomePage();
  }

  ngAfterViewInit(): void {
    this.setupPrerenderReady();
    this.announceFirstPage();
    this.watchInternetConnectionChange();
    this.watchOverCrashed();
    this.checkIfAppIsReady();
    this.checkNavigation();
    this.unreachablePage$.subscribe(() => this.announceReady());
    this.changeDetector.detectChanges();
  }

  /**
   * Until it can be seen it isn't laid out, which spares a slow phone a tenth of the start. Other pages may measure what
   * they draw, and so do the first generation's lists.
   */
  private hideHomePage(): void {
    const { api2Enabled } = inject(EnvironmentHelper).environment;
    this.bodyClasses.toggle(HIDDEN_PAGE_CLASS, api2Enabled && isHomePage(this.window.location));
  }

  private setupPrerenderReady(): void {
    this.isAppReady$
      .pipe(delay(PRERENDER_READY_DELAY), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => (this.window.prerenderReady = true));
  }

  private announceFirstPage(): void {
    this.isGone$
      .pipe(
        tap(() => this.firstPage.isCovered.set(false)),
        delay(FIRST_PAGE_REST),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.firstPage.isShown$.next(true));
  }

  /** An app that was started without a connection has loaded too little to go on. */
  private watchInternetConnectionChange(): void {
    if (this.isOffline) {
      fromEvent(this.window, 'online')
        .pipe(take(1), takeUntil(this.isAppReady$), takeUntilDestroyed(this.destroyRef))
        .subscribe(() => this.window.location.reload());
    }
  }

  /** In a browser a widget that never reports must not hide the app for good. */
  private watchOverCrashed(): void {
    if (this.isMobileApp) {
      return;
    }
    this.sessionChecked$
      .pipe(filter(Boolean), take(1), delay(APP_NOT_READY_TIMEOUT), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.crashedWhileLoading = true;
        this.announceReady();
      });
  }

  /**
   * The address is looked at when the last condition comes true and at every later router event: "/" is about to
   * lead somewhere else. A page that has just been opened says only when it is drawn what has to be waited for.
   * A required update or the link that started the phone app may have opened its page before the splash existed.
   */
  private checkIfAppIsReady(): void {
    const isReady$ = new BehaviorSubject(false);
    combineLatest([
      of(navigator.onLine),
      this.sessionChecked$,
      ...SPLASH_WIDGETS.map((widget) => this.isWidgetReady(widget)),
    ])
      .pipe(
        map((conditions) => conditions.every(Boolean)),
        distinctUntilChanged(),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(isReady$);
    this.router.events
      .pipe(
        startWith(undefined),
        switchMap(() => this.nextDrawing()),
        switchMap(() => isReady$),
        filter((isReady) => isReady && this.router.url !== '/'),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.announceReady());
  }

  /** The next time that the whole app has been drawn, which needs no frame: a hidden page draws, too. */
  private nextDrawing(): Observable<void> {
    return new Observable((subscriber) => {
      const drawing = afterNextRender({ read: () => subscriber.next() }, { injector: this.injector });
      return () => drawing.destroy();
    });
  }

  /** A widget that isn't in the page counts as ready. */
  private isWidgetReady(widget: SplashWidget): Observable<boolean> {
    const changes$ = combineLatest([this.widgets[`get${widget}IsInDOM`](), this.widgets[`get${widget}Ready`]()]).pipe(
      distinctUntilChanged(
        ([wasInPage, wasReady], [isInPage, isReady]) => wasInPage === isInPage && wasReady === isReady,
      ),
    );
    const isReady$ = changes$.pipe(map(([isInPage, isReady]) => !isInPage || isReady));
    return WIDGETS_WITH_LIMIT.includes(widget)
      ? isReady$.pipe(timeout({ each: IS_TOP_READY_TIMEOUT, with: () => of(true) }))
      : isReady$;
  }

  private checkNavigation(): void {
    this.router.events
      .pipe(filterNavigationEnd, skip(1), take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.isNavigationChanged = true;
        this.uncover();
      });
  }

  private announceReady(): void {
    if (!this.isAppReady) {
      this.isAppReady = true;
      this.isAppReady$.next();
    }
    this.uncover();
  }

  private uncover(): void {
    this.bodyClasses.remove(HIDDEN_PAGE_CLASS);
    this.changeDetector.detectChanges();
    this.isGone$.next();
  }
}
