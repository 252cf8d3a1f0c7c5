/*
 * Turns the router's snapshot of one navigation into a complete state record, with the breadcrumb
 * and page keys worked out by a builder. Fields that no navigation changes, such as
 * labelsBlacklist, come from the initial state.
 */
import { Injectable } from '@angular/core';
import { RouterStateSnapshot } from '@angular/router';
import { findLastActivatedRouteChild } from '@store/router/find-last-activated-route-child';
import { BreadcrumbBuilder } from './breadcrumb-builder';
import { Breadcrumb, RouterState, initialRouterState } from './router-state';

@Injectable({ providedIn: 'root' })
export class RouterStateSerializer {
  serialize(snapshot: RouterStateSnapshot): RouterState {
    // The builder keeps its results in fields, so each navigation gets its own.
    const builder = new BreadcrumbBuilder();
    builder.build(snapshot);
    const breadcrumb = builder.getBreadcrumb();
    return {
      ...initialRouterState,
      url: snapshot.url,
      queryParams: snapshot.root.queryParams,
      params: findLastActivatedRouteChild(snapshot.root).params,
      urlParts: snapshot.url.slice(1).split('/'),
      breadcrumb,
      subPage: builder.getSubPage(),
      getSubSubPage: builder.getSubSubPage(),
      routeData: builder.getRouteData(),
      isLastBreadcrumbVisible: builder.isLastBreadcrumbVisible(),
      lastBreadcrumb: breadcrumb.at(-1),
      shouldShowBreadcrumbBackButton: shouldShowBackButton(breadcrumb),
    };
  }
}

function shouldShowBackButton(breadcrumb: readonly Breadcrumb[]): boolean {
  const [first] = breadcrumb;
  const leadsBack = !!first && initialRouterState.breadcrumbBackButtonForFirstLabel.includes(first.label);
  // Three entries always lead back; two do so only below a listed first label, such as Resultados.
  return breadcrumb.length > 2 || (breadcrumb.length === 2 && leadsBack);
}
