/*
 * Subscribes to each kind of router message on creation and turns its payload into a navigation.
 * Full addresses go straight to the router, names of places and dialogs are looked up in two
 * tables, and fragments are applied relative to the page that is open. The service has to be
 * created before the first navigation ends, since fragments wait until it has seen one end.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationExtras, QueryParamsHandling, Router } from '@angular/router';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { findLastActivatedRouteChild } from '@store/router/find-last-activated-route-child';
import { combineLatest, first, map, Observable } from 'rxjs';
import { ZvkRouterMessageTransporterService } from './zvk-router-message-transporter.service';

const BACK_PREFIX = 'navigateBack---';
/** Stands between a fragment and the page that it is for. */
const PATH_MARK = 'fragmentPath=';

/** Moves the app where the elements of the web-components bundle ask for: they don't know its router. */
@Injectable({ providedIn: 'root' })
export class ZvkRouterNavigatorService {
  private readonly transporter = inject(ZvkRouterMessageTransporterService);
  private readonly navigation = inject(NavigationService);
  private readonly router = inject(Router);

  /**
   * In a map, a name from outside finds nothing but the entries listed here; a plain object would
   * also answer to inherited names such as "constructor". The navigation runs when the function is
   * called, not when the table is built.
   */
  private readonly places: ReadonlyMap<string, () => unknown> = new Map([
    ['responsibleGaming', () => this.router.navigateByUrl('/br/configurações/jogo-responsavel')],
    ['depositPage', () => this.navigation.navigateToDeposit()],
    ['cmsSupportPage', () => this.navigation.navigateToSupport()],
    ['privacyPolicyPage', () => this.navigation.navigateToPrivacyPolicy()],
    ['mobileApplicationPage', () => this.navigation.navigateToMobileApplication()],
    ['betBuilderPage', () => this.router.navigateByUrl('/br/betbuilder')],
    ['termsAndConditionPage', () => this.navigation.navigateToTermsAndConditions()],
  ]);

  private readonly dialogs: ReadonlyMap<string, () => unknown> = new Map([
    ['login', () => this.navigation.navigateToLogin()],
    ['reset-password', () => this.navigation.navigateToRestartPassword()],
    ['register', () => this.navigation.navigateToRegister()],
    ['remind-rg-limits-update', () => this.navigation.navigateToRemindRgLimitsUpdate()],
  ]);

  constructor() {
    this.init();
  }

  private init(): void {
    const { transporter, router } = this;
    this.follow(transporter.navigateToModal(), (name) => this.dialogs.get(name)?.());
    this.follow(transporter.navigateByUrl(), (url) => router.navigateByUrl(url));
    this.follow(transporter.navigateToPlace(), (place) => this.goTo(place));
    // The payload itself is the query handling: "preserve" keeps the query, and an empty one drops
    // it. The fragment goes because none is passed on.
    this.follow(transporter.clearFragment(), (queryParamsHandling) =>
      this.navigateFromPage('.', { queryParamsHandling: queryParamsHandling as QueryParamsHandling }),
    );
    this.follow(this.afterFirstPage(transporter.navigateToFragment()), (payload) => {
      // "faqfragmentPath=/br/ajuda" splits into the fragment "faq" and the path "/br/ajuda".
      // "modal-register" has no mark, so its path becomes "." and the page stays.
      const [fragment, path = '.'] = payload.split(PATH_MARK);
      return this.navigateFromPage(path, { fragment });
    });
  }

  /**
   * Without an argument, "takeUntilDestroyed" needs an injection context, so this may be called
   * only while the service is being constructed.
   */
  private follow(payloads: Observable<string>, act: (payload: string) => unknown): void {
    payloads.pipe(takeUntilDestroyed()).subscribe((payload) => act(payload));
  }

  private goTo(place: string): unknown {
    // "navigateBack---/br/pagamentos" leads to "/br/pagamentos", and the bare prefix leads to the
    // root page. An unknown place does nothing.
    return place.startsWith(BACK_PREFIX)
      ? this.router.navigateByUrl(place.slice(BACK_PREFIX.length))
      : this.places.get(place)?.();
  }

  private navigateFromPage(path: string, extras: NavigationExtras): Promise<boolean> {
    return this.router.navigate([path], {
      ...extras,
      relativeTo: findLastActivatedRouteChild(this.router.routerState.root),
    });
  }

  /** There is no page to add a fragment to before the first navigation has ended: the latest one waits for it. */
  private afterFirstPage(fragments: Observable<string>): Observable<string> {
    const firstPage = this.router.events.pipe(first((event) => event instanceof NavigationEnd));
    // The first page completes after one event but its value is kept, so later fragments pass at
    // once.
    return combineLatest([fragments, firstPage]).pipe(map(([payload]) => payload));
  }
}
