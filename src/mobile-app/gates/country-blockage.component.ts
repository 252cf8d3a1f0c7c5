/*
 * Waits for both country answers and a known login state, then for the app to be open, and decides
 * once whether to show a notice. The choice itself is made by chooseCountryNotice; this component
 * shows the result, moves the focus to it and remembers in the session that it was closed. Some
 * notices also end the session: the user is taken to the home page at once and signed out on
 * leaving the app.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  ErrorHandler,
  inject,
  Injector,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { KeepFocusDirective } from '@modules/shared/directives/keep-focus.directive';
import { filterDefined, filterEquals } from '@modules/shared/helpers/stream-operators';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { keptInSession } from '@modules/shared/services/storage/browser-storage';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { combineLatest, delayWhen, filter, fromEvent, merge, take } from 'rxjs';
import { AccessRestrictionMode } from './access-restrictions/access-restriction-mode.enum';
import { AccessRestrictionsService } from './access-restrictions/access-restrictions.service';
import { chooseCountryNotice, NoticeCountry } from './country-notice';

/** The session's mark that the user has closed the notice. */
const STORAGE_KEY = 'country-blockage';
/**
 * Just this value keeps the notice away; an absent mark lets it be chosen.
 */
const CLOSED = 'closed';

/** Tells visitors of some countries that this site is not for them, and where to go. It decides once per start. */
@Component({
  selector: 'country-blockage',
  imports: [KeepFocusDirective],
  templateUrl: './country-blockage.component.html',
  styleUrl: './country-blockage.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountryBlockageComponent implements OnInit {
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly visibility = inject(VisibilityService);
  private readonly redirectUrlService = inject(RedirectUrlService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly accessMode$ = inject(AccessRestrictionsService).currentAccessRestrictionMode$;
  private readonly injector = inject(Injector);
  private readonly lang = inject(EnvironmentHelper).config.locale;

  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');
  protected readonly environment = inject(EnvironmentHelper).environment;
  protected readonly sites = this.environment.otherSites;
  protected readonly country = signal<NoticeCountry | undefined>(undefined);
  /**
   * The notice is visible exactly while a country is set, so closing it means unsetting the
   * country.
   */
  protected readonly showModalContent = computed(() => this.country() !== undefined);

  ngOnInit(): void {
    // Nothing is decided until all three have answered. Taking one set before the delay freezes
    // these values: a login while a gate is still closed does not change the decision.
    combineLatest([
      this.authorization.getUserCountryIP(),
      this.authorization.getUserCountry(),
      this.authorization.isLoggedIn.pipe(filterDefined()),
    ])
      .pipe(
        take(1),
        // Until the app opens, the notice can't take the focus.
        delayWhen(() => this.accessMode$.pipe(filter((mode) => mode === AccessRestrictionMode.unblocked))),
      )
      .subscribe((visitor) => this.decide(...visitor));
  }

  protected onHide(): void {
    this.country.set(undefined);
    // Remembered for the session, so a reload in the same tab does not bring the notice back.
    keptInSession.set(STORAGE_KEY, CLOSED);
  }

  /** A user whose sign-out fails stays. */
  protected onNavigateToKorvanocomCasino(): void {
    // Built as a function because it must wait: for a signed-in user it runs once the sign-out
    // succeeds, otherwise at once.
    const leave = () => this.redirectUrlService.redirectUrl(`${this.sites.international.address}/${this.lang}/casino/`);
    if (this.authorization.isLoggedIn.value) {
      this.logOut(leave);
    } else {
      leave();
    }
  }

  private decide(...visitor: Parameters<typeof chooseCountryNotice>): void {
    // A notice that was closed earlier counts as no notice at all, so its endsSession has no
    // effect either.
    const notice = keptInSession.get(STORAGE_KEY) === CLOSED ? undefined : chooseCountryNotice(...visitor);
    this.country.set(notice?.country);
    if (notice) {
      // Setting the signal does not draw anything yet, and the required query would throw if its
      // element were not there, so the focus waits for the next render. The injector is passed
      // because this runs in a subscription, outside any injection context.
      afterNextRender({ read: () => this.text().nativeElement.focus() }, { injector: this.injector });
    }
    if (notice?.endsSession) {
      void this.navigation.navigateToHomePage();
      this.logOutAfterClose();
    }
  }

  /**
   * Hiding the app and leaving the page may both be reported for one departure; taking one value
   * makes that a single sign-out. The login check comes before it, so leaving while signed out
   * does not use up the one chance.
   */
  private logOutAfterClose(): void {
    merge(this.visibility.activityChangeSubject$.pipe(filterEquals(false)), fromEvent(window, 'pagehide'))
      .pipe(
        filter(() => !!this.authorization.isLoggedIn.value),
        take(1),
      )
      .subscribe(() => {
        // The request is sent before the navigation and its answer is not awaited, as the page may
        // be about to go.
        this.logOut();
        void this.navigation.navigateToHomePage();
      });
  }

  /**
   * The next step runs on success alone. A failure goes to the error handler, so a caller that
   * passes a redirect does not leave the page.
   */
  private logOut(next?: () => void): void {
    this.authorization.logOut().subscribe({ next, error: (error) => this.errorHandler.handleError(error) });
  }
}
