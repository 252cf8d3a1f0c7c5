/*
 * Gathers sports, live sports, recommended leagues and the path of the current page into signals,
 * and turns presses into navigation or shared state. The location and the chosen sport live in
 * MobileQuickMenuService: methods write to it and signals read its streams, so those presses come
 * back from there. The choice of recommended leagues and the unfolding of the path are linked
 * signals: a press sets them, and a change of their source sets them anew. The subpage and the
 * address parts come from the store.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterLink, RouterLinkActive } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AppVersionService } from '@modules/app-version/app-version.service';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { ClassicPromotedEventsService } from '@modules/core/recommendations/promoted-events/classic-promoted-events.service';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { LiveConferenceQueryParams } from '@modules/matches-container/live-conference/live-conference-query-params.enum';
import { AssetsSrcDirective } from '@modules/shared/assets-src/assets-src.directive';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { MenuLocation } from '@modules/shared/enums/menu-location.enum';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';
import { HelperService } from '@modules/shared/services/helpers/helper.service';
import { BreadcrumbManager } from '@modules/shared/services/navigation/breadcrumb-manager';
import { PageScrollManagerService } from '@modules/shared/services/page/page-scroll-manager.service';
import { SelectedSportsViewService } from '@modules/sidebar-sports/selected-sports-view.service';
import { SidebarSportsCheckboxDataControllerService } from '@modules/sidebar-sports/sidebar-sports-checkbox-data-controller.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { Store } from '@ngrx/store';
import { selectSubPage, selectUrlPartsWithoutQueryAndFragment } from '@store/router.selector';
import { Breadcrumb } from '@store/router/router-state';
import { map, switchMap } from 'rxjs';
import { MobileQuickMenuService } from './mobile-quick-menu.service';
import { injectQuickMenuBreadcrumb } from './quick-menu-breadcrumb';

/** The pictures of sport, region, league and match; the sport has one of its own. */
const BREADCRUMB_ICONS = [undefined, 'world', 'emblem', 'emblem'];

/** Short ways to the sports and pages of the first-generation offer, for pages that place it. */
@Component({
  selector: 'mobile-app-quick-menu',
  imports: [AssetsSrcDirective, AsyncPipe, RouterLink, RouterLinkActive, UrlTreePipe],
  templateUrl: './mobile-app-quick-menu.component.html',
  styleUrl: './mobile-app-quick-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileAppQuickMenuComponent {
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly helper = inject(HelperService);
  private readonly pageScroll = inject(PageScrollManagerService);
  private readonly sportsGroupsService = inject(SportsGroupsService);
  private readonly promotedEvents = inject(PromotedEventsService);
  private readonly classicPromotedEvents = inject(ClassicPromotedEventsService);
  private readonly sidebarSelection = inject(SidebarSportsCheckboxDataControllerService);
  private readonly mobileQuickMenuService = inject(MobileQuickMenuService);
  /**
   * One instance serves both the path on show and openBreadcrumb, which turns an entry of that
   * path back into an address.
   */
  private readonly breadcrumbManager = new BreadcrumbManager();
  private readonly config = inject(EnvironmentHelper).config;
  /**
   * Has to end with a slash, since 'br/casino/' is joined to it directly.
   */
  private readonly webAddress = inject(EnvironmentHelper).environment.baseUrl.web;

  protected readonly menuLocation = MenuLocation;
  protected readonly casinoUrl = `${this.webAddress}br/casino/`;
  protected readonly liveCasinoUrl = `${this.webAddress}br/live-casino/`;
  protected readonly showVirtualSports = !!this.config.customEnvironment.showVirtualSports;
  /**
   * AppVersionService is injected only inside the mobile app; elsewhere a constant false takes its
   * place, so the template can call updateApp() either way.
   */
  protected readonly updateApp = inject(MobileGuardService).isMobileApp
    ? toSignal(inject(AppVersionService).updateApp)
    : signal(false);
  protected readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);
  protected readonly earlyCashoutCount = toSignal(inject(MyBetsService).earlyCashoutCount$);

  protected readonly location = toSignal(this.mobileQuickMenuService.location$);
  protected readonly selectedPrematchSportIndex = toSignal(this.mobileQuickMenuService.selectedPrematchSportIndex$);
  protected readonly selectedLiveSportId = toSignal(this.mobileQuickMenuService.selectedLiveSportId$);
  protected readonly packages = toSignal(this.mobileQuickMenuService.packages);
  /**
   * A prematch count of 0 drops a sport. Each link is a stream made once per answer: building it
   * in the template would hand the async pipe a new stream at every check.
   */
  protected readonly sportsGroups = toSignal(
    this.sportsGroupsService
      .getTreeData()
      .pipe(
        map((sports) =>
          sports
            .filter(({ count }) => count.prematch)
            .map(({ id, name, label }) => ({ id, name, label, link: this.getLinkToSportsGroup(id) })),
        ),
      ),
  );

  /**
   * A failing stream would make every read of the signal throw, so the error is caught before
   * toSignal. The empty list stands until leagues arrive.
   */
  protected readonly promotedLeagues = toSignal(
    this.promotedEvents.getEvents().pipe(
      switchMap((events) => this.classicPromotedEvents.getLeagues(events)),
      catchToEmpty(),
    ),
    { initialValue: [] },
  );
  /**
   * A league whose id is missing or 0 drops out, because flatMap flattens the empty array to
   * nothing; the ids 30 and 31 give '30,31'.
   */
  protected readonly allPromotedLeaguesIdsQueryParam = computed(() =>
    this.promotedLeagues()
      .flatMap(({ league }) => league.id || [])
      .join(),
  );
  /** Whether the recommended competitions are the current choice: from the press on, until their page closes. */
  protected readonly promotedLeaguesActive = linkedSignal(
    toSignal(inject(SelectedSportsViewService).visible, { requireSync: true }),
  );
  protected readonly activePopularCompetition = signal<number | null>(null);

  protected readonly subPage = this.store.selectSignal(selectSubPage);
  protected readonly breadcrumb = toSignal(injectQuickMenuBreadcrumb(this.breadcrumbManager), { initialValue: [] });
  /**
   * Takes at most four steps. The first finds its picture by its own label, so 'futebol' leads to
   * img/icons/sports/futebol.png, and the second uses world.png. The filter runs after the map, so
   * isMatch still rests on the original position; a fourth step stays only when it is marked
   * visible.
   */
  protected readonly breadcrumbEntries = computed(() =>
    this.breadcrumb()
      .slice(0, BREADCRUMB_ICONS.length)
      .map((entry, index) => ({
        entry,
        text: entry.unsanitizedLabel || entry.label,
        icon: `img/icons/sports/${BREADCRUMB_ICONS[index] ?? entry.label}.png`,
        isMatch: index === BREADCRUMB_ICONS.length - 1,
      }))
      .filter(({ entry, isMatch }) => !isMatch || entry.visible),
  );
  protected readonly breadcrumbExpanded = linkedSignal({
    source: this.store.selectSignal(selectUrlPartsWithoutQueryAndFragment),
    // Counts the numeric parts of the address: --/10/20/30 has three and unfolds the path, --/12
    // has one and keeps it folded. A press on the toggle holds until the address parts change.
    computation: (parts) => parts.filter((part) => this.helper.isNumeric(part)).length > 1,
  });

  protected selectPrematchSport(id: number): void {
    this.mobileQuickMenuService.changePrematchSport(id);
  }

  protected selectLiveSport(id: number): void {
    this.mobileQuickMenuService.changeLiveSport(id);
    // The path is the same for each sport; only the query parameter tells the live page which one
    // is meant.
    void this.router.navigate(['/br/ao vivo'], { queryParams: { [LiveConferenceQueryParams.discipline]: id } });
    this.pageScroll.scrollToTop('auto');
  }

  protected changeMenuLocation(location: MenuLocation): void {
    this.mobileQuickMenuService.location$.next(location);
    // A sport chosen in the old location must not stay marked in the new one, so both choices are
    // cleared whichever location is pressed.
    this.mobileQuickMenuService.changePrematchSport(null);
    this.mobileQuickMenuService.changeLiveSport(null);
  }

  protected selectPopularCompetitionsSports(): void {
    // Shows the choice at once, without waiting for SelectedSportsViewService to report its page;
    // the league pressed earlier loses its mark.
    this.promotedLeaguesActive.set(true);
    this.activePopularCompetition.set(null);
  }

  protected onClickLeague(id: number): void {
    this.activePopularCompetition.set(id);
    // Choosing a single league drops the selection held by the sidebar.
    this.sidebarSelection.clearSelectedData();
  }

  protected toggleBreadcrumb(): void {
    this.breadcrumbExpanded.update((isExpanded) => !isExpanded);
  }

  protected openBreadcrumb(entry: Breadcrumb): void {
    // The subpage is read at the press, so the address fits the part of the offer shown then.
    void this.router.navigate(this.breadcrumbManager.getSeoRouterParams(entry, this.subPage()));
  }

  /** A picture that nobody has drawn leaves its place free. */
  protected hide({ target }: Event): void {
    (target as HTMLElement).style.visibility = 'hidden';
  }

  private getLinkToSportsGroup(id: number) {
    return this.sportsGroupsService.getLinkToSportsGroupFromAnywhere(id, OpenSportsGroupNavigationTypes.prematch);
  }
}
