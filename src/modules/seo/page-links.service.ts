/*
 * Keeps the canonical link, the alternate links and the robots element in step with the address.
 * Two subscriptions share the work: one follows finished navigations, the other the "leagues"
 * parameter of the query. They meet in dynamicCanonicalLink: while it holds the path of a single
 * league, the navigations leave the canonical link alone. The link to the mobile page is set from
 * outside, by a call for each page described.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { PRIMARY_OUTLET, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { PRE_MATCHES_PREFIX } from '@modules/core/api-repository/section-prefix';
import { CLASSIC_OFFER } from '@modules/core/api/classic-offer';
import { DeviceTypeService } from '@modules/shared/device/device-type.service';
import { Device } from '@modules/shared/enums/device.enum';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { distinctUntilChanged, EMPTY, map, Observable, of, switchMap, tap } from 'rxjs';
import { joinAddress } from './join-address';
import { PageHead } from './page-head.service';

/** Tells search engines which address stands for a page, and whether to keep it. */
@Injectable({ providedIn: 'root' })
export class PageLinks {
  private readonly head = inject(PageHead);
  private readonly router = inject(Router);
  private readonly classic = inject(CLASSIC_OFFER);
  private readonly deviceType = inject(DeviceTypeService);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly config = inject(EnvironmentHelper).config;

  /**
   * Each link keeps the address it had at the start. New addresses are built from that one, so the
   * rest of one page isn't added to that of the page before.
   */
  private readonly links = this.head.getAlternateLinks().map((link) => ({ link, start: link.href }));
  /**
   * Read before anything here writes to the element, so that it can be put back when the query
   * names no league.
   */
  private readonly initialRobots = this.head.getMeta('robots');
  /** The page of the one league that the query names. */
  private dynamicCanonicalLink?: string;

  /** The same page in the site's other languages. */
  prepareAlternateLink(): void {
    const locale = `${this.config.locale}/`;
    const path = location.pathname;
    // With the locale "br", "/br/pre-jogos/1" leaves "pre-jogos/1", which goes behind each link's
    // start. A path without the locale leaves '', and the links return to their starts.
    const rest = path.includes(locale) ? path.slice(path.indexOf(locale) + locale.length) : '';
    for (const { link, start } of this.links) {
      link.href = start + rest;
    }
  }

  /**
   * takeUntilDestroyed without an argument needs an injection context, so this has to be called
   * during construction, as SeoService does. The same holds for manageSeoWithLeaguesQueryParams.
   */
  manageCannonicalAndAlternateRel(): void {
    this.router.events.pipe(filterNavigationEnd, takeUntilDestroyed()).subscribe(({ url }) => {
      // The check also changes the head when it answers true, so the order counts: while a
      // league's path is set, it doesn't run at all.
      if (!this.dynamicCanonicalLink && !this.checkIfPageShouldBeSkippedByRobot(url)) {
        this.head.setCanonicalLink(this.getCanonicalAddress(url));
        this.prepareAlternateLink();
      }
    });
  }

  /** The page of a single league is the league's own; a choice of several is nobody's. */
  manageSeoWithLeaguesQueryParams(): void {
    // switchMap gives up the search for a league's link as soon as the parameter changes, so a
    // late path can't become the canonical link of another choice.
    this.router.routerState.root.queryParamMap
      .pipe(
        tap(() => (this.dynamicCanonicalLink = undefined)),
        map((query) => query.get('leagues')),
        distinctUntilChanged(),
        switchMap((leagues) => this.describeLeagues(leagues)),
        takeUntilDestroyed(),
      )
      .subscribe(({ robots, path }) => {
        // Undefined removes the element, which is right for a site that started without one.
        this.head.setMeta('robots', robots);
        // Without a path, as for several leagues, the canonical link stays the one that the
        // navigation has set.
        if (path) {
          this.dynamicCanonicalLink = path;
          this.head.setCanonicalLink(joinAddress(this.environment.baseUrl.web, path));
        }
      });
  }

  appendAlternateLinkPointsToMobilePage(address: string): void {
    if (this.config.app !== 'web' || !this.environment.appendAlternateLinkPointsToMobilePageOnNavigationEnd) {
      return;
    }
    const { mobile } = this.environment.baseUrl;
    // Only the main outlet's path counts: "/br/pre-jogos(modal:x)?a=1" gives "br/pre-jogos". The
    // address "/" has no such child and gives ''.
    const path = this.router.parseUrl(address).root.children[PRIMARY_OUTLET]?.toString() ?? '';
    // The link made by the first call holds the mobile address, so later calls find it again and
    // don't append another.
    const link =
      this.head.getAlternateLinks().find(({ href }) => href.includes(mobile)) ??
      this.head.createAlternateLinkAndAppendToDocument();
    link.href = joinAddress(mobile, this.dynamicCanonicalLink ?? path);
  }

  /** A dialog over a page isn't a page to find. */
  private checkIfPageShouldBeSkippedByRobot(address: string): boolean {
    if (this.deviceType.device === Device.mobileApp || address === '/') {
      return false;
    }
    const { [PRIMARY_OUTLET]: page, ['modal']: dialog } = this.router.parseUrl(address).root.children;
    // The home page is a single segment such as "br", or that with an empty second one. It may be
    // found even with a dialog over it.
    const isHomePage = page?.segments.length === 1 || (page?.segments.length === 2 && !page.segments[1]?.path);
    if (isHomePage || !dialog) {
      return false;
    }
    this.head.removeCanonicalLink();
    this.head.setMeta('robots', 'noindex,follow');
    return true;
  }

  private getCanonicalAddress(address: string): string {
    // On phones the address is rebuilt on the web site's base, with "/" written as the locale's
    // own path. Otherwise the browser's full address serves, query included; it is up to date, as
    // the navigation has ended.
    return this.environment.canonicalLinkOnMobilePointsToWeb && this.deviceType.device === Device.mobile
      ? joinAddress(this.environment.baseUrl.web, address === '/' ? `${this.config.locale}/` : address)
      : location.href;
  }

  /** Nothing for a league that nobody knows. */
  private describeLeagues(leagues: string | null): Observable<{ robots?: string; path?: string }> {
    if (leagues === null) {
      return of({ robots: this.initialRobots });
    }
    const ids = leagues.split(',');
    // "12,15" gives noindex and no path. "12" gives index together with the league's path, and
    // only once that path has been found.
    return ids.length > 1
      ? of({ robots: 'noindex,follow' })
      : this.getLinkToLeague(Number(ids[0])).pipe(map((path) => ({ robots: 'index,follow', path })));
  }

  /** Only the first generation keeps the tree that leads to a league. Its links are ones that the app redirects. */
  private getLinkToLeague(id: number): Observable<string> {
    // EMPTY sends nothing, so without the tree both robots and the canonical link stay as they
    // are.
    return this.classic
      ? this.classic.sportsGroups
          .getLinkToSportsGroupFromAnywhere(id, OpenSportsGroupNavigationTypes.prematch)
          .pipe(map((path) => path.replace(PRE_MATCHES_PREFIX, '/br/pre-jogos/')))
      : EMPTY;
  }
}
