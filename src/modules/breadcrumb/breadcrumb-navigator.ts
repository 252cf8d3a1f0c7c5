/*
 * Carries out clicks on entries and the way back. A click first asks `BreadcrumbData` whether the
 * entry's page can be opened, then goes through `navigateToBreadcrumb`, which picks the route by
 * the kind of page. `goBack` finds its target by rules whose order matters and, if that is an
 * entry, uses the same method without asking first. Every route ends in `navigate`.
 */
import { inject, Injectable } from '@angular/core';
import { NavigationExtras, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { leavesPage } from '@modules/core/api-repository/leaves-page';
import { BreadcrumbManager } from '@modules/shared/services/navigation/breadcrumb-manager';
import { NavigationDirectionService } from '@modules/shared/services/navigation/navigation-direction.service';
import { Breadcrumb } from '@store/router/router-state';
import { filter, takeUntil } from 'rxjs';
import { BreadcrumbData } from './breadcrumb-data';
import { BreadcrumbPage } from './breadcrumb-page';

/** Pages right below a section that has no page of its own to go back to. */
const FIRST_LEVEL_SUB_PAGES = ['live', 'esport', 'payments', 'my-bets', 'virtual-sports', 'profile', 'my-bonuses'];

/** Leads from the breadcrumb bar to the pages of its entries. */
@Injectable()
export class BreadcrumbNavigator {
  private readonly data = inject(BreadcrumbData);
  private readonly router = inject(Router);
  private readonly direction = inject(NavigationDirectionService);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly manager = new BreadcrumbManager();

  /** Opens the entry, unless its page would be empty or the user sets off for another page before that is known. */
  navigateThroughBreadcrumb(page: BreadcrumbPage, entry: Breadcrumb): void {
    // A source that ends without a value has the same effect as false: nothing is opened.
    this.data
      .checkIfCanNavigate(page.subPage, entry)
      .pipe(filter(Boolean), takeUntil(leavesPage(this.router)))
      .subscribe(() => this.navigateToBreadcrumb(page, entry));
  }

  navigateToBreadcrumb(page: BreadcrumbPage, entry: Breadcrumb): void {
    const { subPage } = page;
    const { routerParams, fragment, queryParams } = entry;
    if (subPage === 'virtual') {
      this.navigate(this.getVirtualResultsCommands(entry));
    } else if (subPage === 'virtual-sports') {
      // Entries of this page lead nowhere.
      return;
    } else if (isFromEsport(page) && routerParams.length <= 2) {
      const [disciplineId] = routerParams;
      // Only a pair of parameters names a discipline: `['7', 'x']` opens the section with
      // `disciplineId` 7, while one or none opens it without a filter. Longer lists take the
      // ordinary way below.
      this.navigate(['/br/e-sport'], routerParams.length === 2 ? { queryParams: { disciplineId } } : {});
    } else {
      // Set before the navigation starts, and only for this ordinary way.
      this.direction.setNavigateFromBreadcrumb();
      this.navigate(this.manager.getSeoRouterParams(entry, subPage), { fragment: fragment ?? undefined, queryParams });
    }
  }

  goBack(page: BreadcrumbPage): void {
    const target = this.findBackTarget(page);
    // An array holds router commands, an object is an entry, and with undefined the user stays on
    // the page.
    if (Array.isArray(target)) {
      this.navigate(target);
    } else if (target) {
      this.navigateToBreadcrumb(page, target);
    }
  }

  /** An entry, or the router commands of a page that isn't on the path. */
  private findBackTarget(page: BreadcrumbPage): Breadcrumb | string[] | undefined {
    const { breadcrumbData: entries, subPage = '' } = page;
    if (subPage === 'bet-builder') {
      // In the match view the path shown is that of the league, so its last entry is the target;
      // otherwise the last is the page itself. Of four entries that means the fourth or the third.
      return entries.length > 1 ? entries.at(page.isBBMatchView ? -1 : -2) : ['/br/'];
    }
    // Stands before the first-level check, which would send a path of one entry to the start page
    // instead.
    if (subPage !== 'player-bets' && entries[0]?.routerPath.includes('player-bets-')) {
      return ['/br/apostas-no-jogador'];
    }
    if (this.isFirstLevel(entries.length, subPage)) {
      return ['/br/'];
    }
    if (subPage === 'pre-matches') {
      // A list of chosen leagues in the query goes back to the whole offer, not to a single group.
      return entries.some(({ queryParams }) => queryParams?.['leagues'])
        ? ['/br/pre-jogos']
        : this.data.getLastNotEmptyBreadcrumb(page.breadcrumbDataWithoutBlacklistedLabels);
    }
    if (subPage === 'my-bets-detail') {
      // With two entries the second one's label becomes the last part of the address; otherwise
      // the list of bets opens. A path of one entry gets here because `isFirstLevel` leaves this
      // page out.
      return ['/br/minhas-apostas', ...(entries.length === 2 ? [entries[1]!.label] : [])];
    }
    return page.goBackBreadcrumb;
  }

  private isFirstLevel(count: number, subPage: string): boolean {
    // Without free play this page counts as first level, so two entries lead back to the start
    // page.
    const isGameWithoutSection = subPage === 'bet-on-action' && !this.environment.betOnActionFreeToPlayEnabled;
    return (
      (count === 1 && subPage !== 'my-bets-detail') ||
      (count === 2 && (FIRST_LEVEL_SUB_PAGES.includes(subPage) || isGameWithoutSection))
    );
  }

  private getVirtualResultsCommands(entry: Breadcrumb): string[] {
    // The empty piece before the first slash counts too: `/br/resultados/` splits into four.
    if (entry.routerPath.split('/').length === 4) {
      return ['/br/resultados'];
    }
    // A label such as `12` opens the entry's own page; one that isn't a number opens the virtual
    // results.
    return Number.isNaN(Number(entry.label))
      ? ['/br/resultados/virtual']
      : this.manager.getSeoRouterParams(entry, 'virtual');
  }

  private navigate(commands: string[], extras?: NavigationExtras): void {
    void this.router.navigate(commands, extras);
  }
}

/** Whether the user came to the page from the e-sport section. */
export function isFromEsport({ breadcrumbData: [first] }: BreadcrumbPage): boolean {
  // Any value that isn't empty counts, and a path without entries gives false.
  return !!first?.queryParams?.['fromEsport'];
}
