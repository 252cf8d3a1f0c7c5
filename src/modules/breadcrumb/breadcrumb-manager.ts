import { Breadcrumb } from '@store/router/router-state';

/** Pages whose addresses hold no names of sports groups. */
const PLAIN_SUB_PAGES: readonly (string | undefined)[] = ['my-bets', 'my-bets-detail', 'promotions'];

/** Turns entries of the breadcrumb into what the user sees, and into the way to their pages. */
export class BreadcrumbManager {
  /** The router commands of the entry's page. The address names the groups first; the entry has their ids first. */
  getSeoRouterParams(
    { routerPath, routerParams }: Pick<Breadcrumb, 'routerPath' | 'routerParams'>,
    subPage: string | undefined,
  ): string[] {
    if (PLAIN_SUB_PAGES.includes(subPage) || routerParams.length === 0) {
      return [routerPath, ...routerParams];
    }
    const half = Math.floor(routerParams.length / 2);
    return [routerPath, ...routerParams.slice(half), '--', ...routerParams.slice(0, half)];
  }
}
