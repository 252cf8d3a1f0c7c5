/*
 * Writes the title, the description and related elements of the head after each navigation. The
 * constructor starts everything: manageSeo joins the navigations with three files of the editors,
 * describePage chooses the source of the texts, and PageLinks looks after the links. An entry for
 * the league or match comes first, then one for the exact address, and then a text built from the
 * route, the match and the translations. What a source lacks is filled from the texts the page
 * started with.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CLASSIC_OFFER } from '@modules/core/api/classic-offer';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { MatchDetailsStorage } from '@modules/shared/services/page/match-details-storage.service';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  first,
  from,
  map,
  Observable,
  of,
  OperatorFunction,
  startWith,
  switchMap,
  tap,
} from 'rxjs';
import { joinAddress } from './join-address';
import { PageHead } from './page-head.service';
import { PageLinks } from './page-links.service';
import { fillPageTextTemplate, getMatchDescription, getSubpageText, SeoMatch } from './page-texts';
import { readSeoExtras, SeoExtraEntry } from './seo-extra-entry';
import { findSeoExtra, readSeoPage, SeoPage } from './seo-page';

/** What the editors have written for single pages, by the page's address as the router writes it. */
type PageMetas = Readonly<Partial<Record<string, Partial<PageMeta>>>>;

interface PageMeta {
  readonly title: string;
  readonly description: string;
}

/**
 * The url may be longer or shorter than a page's address; describePage accepts either one within
 * the other.
 */
interface WebSeoSetting {
  readonly url: string;
  readonly robots?: string;
  readonly canonical?: string;
}

interface Translation {
  readonly label: string;
  readonly name: string;
}

/**
 * Keeps the page's head in step with the navigation, for search engines. It is created with the frame, so that whoever
 * follows the navigation later finds its news.
 */
@Injectable({ providedIn: 'root' })
export class SeoService {
  private readonly head = inject(PageHead);
  private readonly links = inject(PageLinks);
  private readonly router = inject(Router);
  private readonly classic = inject(CLASSIC_OFFER);
  private readonly cms = inject(CmsService);
  private readonly matchStorage = inject(MatchDetailsStorage);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly isFirstPageShown$ = inject(FirstPageService).isShown$;

  /** The page has a text of its own in place of the footer's. */
  readonly customFooterHidden$ = new BehaviorSubject(false);

  /**
   * Read while the service is being created, before its constructor body subscribes to anything,
   * so these are still the texts the page was delivered with.
   */
  private readonly defaultMeta: PageMeta = {
    title: this.head.getTitle(),
    description: this.head.getMeta('description') ?? '',
  };
  private translations: readonly Translation[] = [];

  constructor() {
    this.links.prepareAlternateLink();
    // At the end of a navigation the subscriptions run in the order they were made. manageSeo
    // comes first, so the robots text that PageLinks sets for a dialog is written after that of
    // the web settings.
    if (!this.environment.cmsHeadlessApiEnabled) {
      this.manageSeo();
    }
    this.links.manageCannonicalAndAlternateRel();
    this.links.manageSeoWithLeaguesQueryParams();
  }

  transmitTranslations(translations: readonly Translation[]): void {
    // A plain field that starts no rewriting: the texts count from the next description on. Until
    // then translate answers ''.
    this.translations = translations;
  }

  private manageSeo(): void {
    // combineLatest waits for a value from each source. orEmpty gives each file an empty one at
    // once, so the first navigation is described without delay, and each file that arrives later
    // describes the current page again.
    combineLatest([
      this.router.events.pipe(
        filterNavigationEnd,
        tap((end) => this.handleRedirectPrerender(end)),
      ),
      this.afterFirstPage(this.cms.getMeta()).pipe(orEmpty<PageMetas>({})),
      this.afterFirstPage(this.cms.seoExtra$).pipe(map(readSeoExtras), orEmpty<readonly SeoExtraEntry[]>([])),
      this.cms.getWebSeoSettings().pipe(orEmpty<readonly WebSeoSetting[]>([])),
    ])
      .pipe(
        switchMap(([{ urlAfterRedirects }, metas, extras, webSettings]) =>
          this.describePage(urlAfterRedirects, metas, extras, webSettings),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(({ title, description }) => {
        this.head.setTitle(title);
        this.head.setMeta('description', description);
      });
  }

  /** What only search engines read gives way to what the user waits for. */
  private afterFirstPage<File>(file$: Observable<File>): Observable<File> {
    // first(Boolean) waits for the first true and then lets go, and only then is the file
    // subscribed to. orEmpty stands outside this, so it covers the waiting time as well.
    return this.isFirstPageShown$.pipe(
      first(Boolean),
      switchMap(() => file$),
    );
  }

  /** A prerendering server answers with the redirect itself. */
  private handleRedirectPrerender({ url, urlAfterRedirects }: NavigationEnd): void {
    // From "/a" to "/b" the head gets 301 and a Location that ends in "/b". Without a redirect
    // both elements are removed, or those of an earlier navigation would remain.
    const isRedirected = url !== urlAfterRedirects;
    this.head.setMeta('prerender-status-code', isRedirected ? '301' : undefined);
    this.head.setMeta(
      'prerender-header',
      isRedirected ? `Location: ${joinAddress(location.origin, urlAfterRedirects)}` : undefined,
    );
  }

  private describePage(
    address: string,
    metas: PageMetas,
    extras: readonly SeoExtraEntry[],
    webSettings: readonly WebSeoSetting[],
  ): Observable<PageMeta> {
    const page = readSeoPage(this.router.routerState.root, this.environment.api2Enabled);
    const extra = page && findSeoExtra(extras, page);
    // Set before the choice of a source, so each page decides anew, and one without an entry
    // brings the footer back.
    this.customFooterHidden$.next(!!extra);
    this.links.appendAlternateLinkPointsToMobilePage(address);
    if (extra) {
      return of(this.complete({ title: extra.metaTitle, description: extra.metaDescription }));
    }
    // The whole address is the key, query and fragment included, so the same path with another
    // query isn't found.
    const meta = metas[address];
    if (meta) {
      return of(this.complete(meta));
    }
    // "/br/ajuda" fits a setting for "/br/ajuda/regras" as well as one for "/br". The first that
    // fits wins, so the order of the file decides.
    this.setWebSeoSettings(webSettings.find(({ url }) => url.includes(address) || address.includes(url)));
    // The match may come several times, and each time the texts are written anew, until switchMap
    // ends this with the next navigation or file. A page with only a dialog at its end gets the
    // site's own texts.
    return page ? this.getMatch(page).pipe(map((match) => this.writeMeta(page, match))) : of(this.defaultMeta);
  }

  /** What the editors have left out is that of the whole site. */
  private complete({ title, description }: Partial<PageMeta>): PageMeta {
    // An empty text counts as left out too, which ?? would let through.
    return { title: title || this.defaultMeta.title, description: description || this.defaultMeta.description };
  }

  private writeMeta(page: SeoPage, match: SeoMatch | null | undefined): PageMeta {
    const subpage = getSubpageText(page, match, this.translate);
    const { brandName } = this.environment;
    // A pattern "%subpage% - %brandName%" with "Futebol" and "Abc" gives "Futebol - Abc". The
    // title needs no match, while the description falls back to the site's own unless names and
    // league are known.
    return {
      title: subpage
        ? fillPageTextTemplate(this.translate('subpages-page-title'), { subpage, brandName })
        : this.defaultMeta.title,
      description: getMatchDescription(match, this.translate('event-description')) ?? this.defaultMeta.description,
    };
  }

  /** The match of the page at each of its changes; nothing on pages without one and until it is known. */
  private getMatch({ matchId }: SeoPage): Observable<SeoMatch | null | undefined> {
    if (!matchId) {
      return of(undefined);
    }
    // In the first generation a failed request becomes undefined, so the title can still be made
    // from the route. In the second the storage may hold another page's match, so the ids are
    // compared before its names are used.
    return this.classic
      ? from(this.classic.matches.getMatchById(matchId)).pipe(catchError(() => of(undefined)))
      : this.matchStorage.match$.pipe(map((match) => (match?.id === matchId ? match : undefined)));
  }

  private setWebSeoSettings(setting: WebSeoSetting | undefined): void {
    if (setting?.robots) {
      this.head.setMeta('robots', setting.robots);
    }
    if (setting?.canonical) {
      this.head.setMeta('canonical', setting.canonical);
    } else {
      this.head.setMeta('robots');
      this.head.setMeta('canonical');
    }
  }

  private readonly translate = (label: string): string =>
    this.translations.find((translation) => translation.label === label)?.name ?? '';
}

/** What the editors have written; the empty value until it comes, for a blank file and after a failure. */
function orEmpty<File extends object>(empty: File): OperatorFunction<unknown, File> {
  // startWith stands last, so the empty value comes first, before the file's stream has sent
  // anything. After a failure the empty value is sent again and the stream completes;
  // combineLatest keeps that value, and later navigations are still described.
  return (file$) =>
    file$.pipe(
      map((file) => (file || empty) as File),
      catchError(() => of(empty)),
      startWith(empty),
    );
}
