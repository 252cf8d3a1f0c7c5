/*
 * Loads the tree of sports groups once and keeps it in two shapes: nested for those who show it,
 * and as a flat list in which a group's ancestors can be looked up by `parentId`. Router commands
 * and links are built from the flat list, so they wait until it is filled. The constructor starts
 * the loading, which needs an injection context. In the second generation `request` ends without
 * an answer, so the nested stream stays silent, the flat list stays empty and no navigation comes
 * about.
 */
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationExtras, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ApiConfig } from '@modules/core/api-providers/api-config';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { leavesPage } from '@modules/core/api-repository/leaves-page';
import { groupPrefix, PRE_MATCHES_PREFIX } from '@modules/core/api-repository/section-prefix';
import { SportsGroupNavigation } from '@modules/core/api-repository/sports-group-navigation';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { encodeNameSegment } from '@modules/shared/helpers/encode-path-segment';
import { filterNotEmpty } from '@modules/shared/helpers/stream-operators';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { RuntimeSettingsService } from '@modules/shared/runtime-settings/runtime-settings.service';
import { HelperService } from '@modules/shared/services/helpers/helper.service';
import { Store } from '@ngrx/store';
import { selectLastBreadcrumbRouterPath } from '@store/router.selector';
import {
  BehaviorSubject,
  combineLatest,
  EMPTY,
  filter,
  map,
  Observable,
  of,
  ReplaySubject,
  Subject,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import { BaseApiService } from '../base/base-api.service';
import { buildTreeFromChildToParent, convertToFlattenedArray } from './sports-tree-order';

/**
 * Ends with a slash, so joining it with a name gives "conference-view//name";
 * `getLinkToSportsGroupFromAnywhere` reduces such runs to one slash.
 */
const CONFERENCE_PREFIX = '/en/live/conference-view/';

/** All groups of the offer, loaded once, and the ways to their pages. The second generation leaves the tree empty. */
export abstract class SportsTree extends BaseApiService {
  private readonly groupsUrl = `${this.url}${this.offerUrl}sports-groups/`;
  protected readonly language = { lang: inject(ApiConfig).apiLanguage };
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly helper = inject(HelperService);

  /**
   * Has no value before the tree comes, whereas the flat list starts as an empty array. Whoever
   * subscribes later gets the tree at once.
   */
  private readonly treeDataCache = new ReplaySubject<readonly SportsGroup[]>(1);
  private readonly sportsGroupsFlattenedSubject$ = new BehaviorSubject<readonly SportsGroup[]>([]);
  /** The group that a navigation opens. */
  readonly filterLiveSport$ = new Subject<number>();

  constructor() {
    super();
    // This app loads no tree, so here, too, nothing is ever opened or linked.
    if (inject(EnvironmentHelper).config.app !== 'authorization-bar') {
      this.setupTreeData();
    }
  }

  /** The sports, with all that stands below them. */
  getTreeData(): Observable<readonly SportsGroup[]> {
    return this.treeDataCache;
  }

  /** All groups in one list, each before its children; empty until the tree has come. */
  getFlattenedData(): Observable<readonly SportsGroup[]> {
    return this.sportsGroupsFlattenedSubject$.asObservable();
  }

  /** Without a type the current section stays. */
  openSportsGroupFromAnywhere(
    id: number,
    type?: OpenSportsGroupNavigationTypes | null,
    navigationExtras?: NavigationExtras,
  ): void {
    // The tree may come long after the click. Once `leavesPage` has emitted, a late tree no longer
    // navigates.
    this.buildNavigatorToSportsGroup(id, type, navigationExtras)
      .pipe(takeUntil(leavesPage(this.router)))
      .subscribe(({ commands }) => {
        this.filterLiveSport$.next(id);
        void this.router.navigate([...commands], navigationExtras);
      });
  }

  getLinkToSportsGroupFromAnywhere(
    id: number,
    type?: OpenSportsGroupNavigationTypes | null,
    navigationExtras?: NavigationExtras,
  ): Observable<string> {
    return this.buildNavigatorToSportsGroup(id, type, navigationExtras).pipe(
      map(({ commands: [section, ...segments] }) => {
        // The section goes in as it is, because its slashes separate segments; encoding it would
        // destroy them.
        const path = [section, ...segments.map(encodeNameSegment)].join('/').replace(/\/{2,}/g, '/');
        // Of the extras only the fragment gets into the link.
        return navigationExtras?.fragment ? `${path}#${navigationExtras.fragment}` : path;
      }),
    );
  }

  /** Waits for the tree. Ends without a value when there is no id. */
  buildNavigatorToSportsGroup(
    id: number,
    type?: OpenSportsGroupNavigationTypes | null,
    navigationExtras?: NavigationExtras,
  ): Observable<SportsGroupNavigation> {
    if (!id) {
      return EMPTY;
    }
    // Both sources end after one value, so there is one navigation for each call, and later
    // changes of the section don't repeat it.
    return combineLatest([this.getSection(type), this.getFlattenedData().pipe(filterNotEmpty(), take(1))]).pipe(
      map(([section, groups]) => {
        const path = buildTreeFromChildToParent(groups, id);
        const names = path.map(({ name }) => this.helper.stringToUrl(name));
        // For group 30 below 20 below 10: the section, the three names from the sport down, "--",
        // 10, 20, 30. An id that isn't in the tree leaves just the section and "--".
        return { commands: [section, ...names, '--', ...path.map((group) => group.id)], navigationExtras };
      }),
    );
  }

  /**
   * `EMPTY` ends without a value, so `firstValueFrom` on it needs a default, or it rejects.
   */
  protected request<Answer>(path: string, params: Record<string, string>): Observable<Answer> {
    return this.environment.api2Enabled
      ? EMPTY
      : this.http.get<Answer>(this.groupsUrl + path, { headers: this.headers, params, withCredentials: true });
  }

  private getSection(type?: OpenSportsGroupNavigationTypes | null): Observable<string> {
    if (!type) {
      return this.store.select(selectLastBreadcrumbRouterPath).pipe(
        take(1),
        map((path) => path ?? PRE_MATCHES_PREFIX),
      );
    }
    return of(type === OpenSportsGroupNavigationTypes.liveConference ? CONFERENCE_PREFIX : groupPrefix(type));
  }

  /**
   * Must be called while the constructor runs: `inject` and `takeUntilDestroyed` both need its
   * injection context.
   */
  private setupTreeData(): void {
    inject(RuntimeSettingsService)
      .isMatchOfferEnabled()
      .pipe(
        filter(Boolean),
        take(1),
        switchMap(() => this.request<SportsGroup[]>('tree/', this.language)),
        keepTrying(),
        takeUntilDestroyed(),
      )
      .subscribe((groups) => {
        const tree = groups.map((group) => new SportsGroup(group));
        this.treeDataCache.next(tree);
        // A group without children is the same object in both shapes; one with children is a copy
        // here, so a change to it doesn't reach the tree.
        this.sportsGroupsFlattenedSubject$.next(convertToFlattenedArray(tree));
      });
  }
}
