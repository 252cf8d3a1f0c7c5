import { ActivatedRouteSnapshot, Params, RouterStateSnapshot } from '@angular/router';
import type { AppRoute, RouteData } from '@modules/shared/routing/app-route';
import { Breadcrumb } from './router-state';

/** What one route of the chain from the root to the page adds. */
interface BaseBreadcrumb {
  readonly label?: string;
  readonly icon?: string;
  /** The path patterns down to this route, each followed by "/". */
  readonly url: string;
  /** The values that the address gives to the pattern's parameters; absent when it has none. */
  readonly params?: readonly string[];
  /** Absent when the route has data that doesn't say. */
  readonly visible?: boolean;
  readonly subPage?: string;
  readonly subSubPage?: string;
  readonly routeData?: RouteData;
  readonly fragment: string | null;
  readonly queryParams: Params;
}

/** How many entries show in the sections whose deeper pages have a heading of their own. */
const visibleEntries: Readonly<Record<string, number>> = { live: 3, 'pre-matches': 4 };

/**
 * Turns the routes of one navigation into the breadcrumb and the page's keys. It reads the routes' own configuration:
 * the snapshots' data is inherited, which would hide who says what.
 */
export class BreadcrumbBuilder {
  private breadcrumb: readonly Breadcrumb[] = [];
  private subPage?: string;
  private subSubPage?: string;
  private routeData?: RouteData;
  private lastVisible = true;

  build({ root }: RouterStateSnapshot): void {
    const chain = createBaseBreadcrumb(root);
    this.subPage = chain.findLast(({ subPage }) => subPage)?.subPage;
    this.subSubPage = chain.findLast(({ subSubPage }) => subSubPage)?.subSubPage;
    this.routeData = chain.findLast(({ routeData }) => routeData)?.routeData;

    const kept = chain.filter(isNecessary);
    this.lastVisible = kept.at(-1)?.visible ?? true;
    this.breadcrumb = prepareFinalBreadcrumb(kept);
    this.attachFragmentAndQuery(kept);
    this.setVisibleBreadcrumb();
  }

  /** A new list of the same entries. */
  getBreadcrumb(): Breadcrumb[] {
    return [...this.breadcrumb];
  }

  getSubPage(): string | undefined {
    return this.subPage;
  }

  getSubSubPage(): string | undefined {
    return this.subSubPage;
  }

  getRouteData(): RouteData | undefined {
    return this.routeData;
  }

  isLastBreadcrumbVisible(): boolean {
    return this.lastVisible;
  }

  private attachFragmentAndQuery(kept: readonly BaseBreadcrumb[]): void {
    const parent = kept.at(-2);
    if (!parent) {
      return;
    }
    for (const entry of this.breadcrumb) {
      entry.queryParams = parent.queryParams;
    }
    for (const entry of this.breadcrumb.slice(-2)) {
      entry.fragment = parent.fragment;
    }
  }

  private setVisibleBreadcrumb(): void {
    const count = visibleEntries[this.subPage ?? ''] ?? Infinity;
    for (const [index, entry] of this.breadcrumb.entries()) {
      entry.visible = index < count;
    }
  }
}

/** The primary outlet's routes from the root to the page; dialogs are no part of it. */
function createBaseBreadcrumb(root: ActivatedRouteSnapshot): BaseBreadcrumb[] {
  const chain: BaseBreadcrumb[] = [];
  let url = '';
  for (let route: ActivatedRouteSnapshot | null = root; route; route = route.firstChild) {
    const { label, path, matchedPath, data }: AppRoute = route.routeConfig ?? {};
    url += `${path ?? matchedPath ?? ''}/`;
    chain.push({
      label: label ?? data?.label,
      icon: data?.icon,
      url,
      params: url.includes(':') ? getParams(url, route) : undefined,
      visible: data ? data.breadcrumbVisible : true,
      subPage: data?.subPage,
      subSubPage: data?.subSubPage,
      routeData: data,
      fragment: route.fragment,
      queryParams: route.queryParams,
    });
  }
  return chain;
}

/** The route's own address segments, at most one for each parameter of the whole pattern. */
function getParams(url: string, route: ActivatedRouteSnapshot): string[] {
  const names = url
    .replace('--/', '')
    .split(':')
    .map((piece) => piece.slice(0, -1))
    .filter((name) => !name.includes('/'));
  return route.url
    .map(({ path }) => path)
    .filter((path) => path !== '--')
    .slice(0, names.length);
}

function isNecessary({ label, url }: BaseBreadcrumb): boolean {
  return !!label || (url.includes(':') && !url.endsWith('//'));
}

/** The routes' labels first, then what the address itself names. */
function prepareFinalBreadcrumb(kept: readonly BaseBreadcrumb[]): Breadcrumb[] {
  const labelled = kept.filter(({ params }) => !params);
  const anchor = labelled.at(-1);
  const entries = labelled.map(({ label = '', url, icon }) => createEntry(label, url, [], icon));
  if (!anchor) {
    return entries;
  }
  const onlyFromParams = labelled[0]?.label === 'Bets' || labelled[0]?.subPage === 'promotions';
  const split = onlyFromParams ? splitNothing : kept.at(-1)?.subPage === 'my-bets' ? splitPlaces : splitSlugsAndIds;
  return [...entries, ...kept.flatMap(({ params }) => (params ? split(params, anchor.url) : []))];
}

function splitNothing(values: readonly string[], routerPath: string): Breadcrumb[] {
  return values.map((value, index) => createEntry(value, routerPath, values.slice(0, index + 1)));
}

/** The combinations of a bet stand below the bet; the last page of such a path has no name of its own. */
function splitPlaces(values: readonly string[], routerPath: string): Breadcrumb[] {
  return splitNothing(values.slice(0, -1), routerPath);
}

/** The address names sports groups and matches by their slugs, then by as many ids in the same order. */
function splitSlugsAndIds(values: readonly string[], routerPath: string): Breadcrumb[] {
  const half = Math.floor(values.length / 2);
  const slugs = values.slice(0, half);
  const ids = values.slice(half);
  return slugs.map((slug, index) =>
    createEntry(slug, routerPath, [...ids.slice(0, index + 1), ...slugs.slice(0, index + 1)]),
  );
}

function createEntry(label: string, routerPath: string, routerParams: readonly string[], icon?: string): Breadcrumb {
  return { label, routerPath, routerParams: [...routerParams], icon, visible: true };
}
