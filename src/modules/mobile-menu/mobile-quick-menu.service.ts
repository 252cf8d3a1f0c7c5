import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { LiveConferenceQueryParams } from '@modules/matches-container/live-conference/live-conference-query-params.enum';
import { MenuLocation } from '@modules/shared/enums/menu-location.enum';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { HelperService } from '@modules/shared/services/helpers/helper.service';
import { Store } from '@ngrx/store';
import { selectSubPage } from '@store/router.selector';
import { BehaviorSubject } from 'rxjs';
import { MobileMenuLiveService } from './mobile-menu-live.service';

/** In which part of the first-generation offer the user is, and which sport is chosen there. */
@Injectable({ providedIn: 'root' })
export class MobileQuickMenuService {
  private readonly router = inject(Router);
  private readonly helper = inject(HelperService);
  private readonly subPage = inject(Store).selectSignal(selectSubPage);

  /** Null outside the live and the coming matches. */
  readonly location$ = new BehaviorSubject<MenuLocation | null>(null);

  private readonly selectedPrematchSportIndex = new BehaviorSubject<number | null>(null);
  /** The position of the chosen sport in `sportsGroups`. */
  readonly selectedPrematchSportIndex$ = this.selectedPrematchSportIndex.asObservable();

  private readonly selectedLiveSportId = new BehaviorSubject<number | null>(null);
  /** Any sport's id, also of one that no menu lists. */
  readonly selectedLiveSportId$ = this.selectedLiveSportId.asObservable();

  /** The sports with live matches. Their matches are also the pool from which other lists take those that they lack. */
  readonly packages = inject(MobileMenuLiveService).packages;
  /** The sports with coming matches; empty until the tree has come. */
  sportsGroups: readonly SportsGroup[] = [];

  constructor() {
    this.changeLocation(this.router.url);
    inject(SportsGroupsService)
      .getTreeData()
      .pipe(takeUntilDestroyed())
      .subscribe((sports) => {
        this.sportsGroups = sports.filter(({ count }) => count.prematch);
        this.changeLocation(this.router.url);
      });
    this.router.events.pipe(filterNavigationEnd, takeUntilDestroyed()).subscribe(({ url }) => this.changeLocation(url));
  }

  changePrematchSport(id: number | null): void {
    this.selectedPrematchSportIndex.next(id === null ? null : this.findPrematchSportIndexById(id));
  }

  changeLiveSport(id: number | null): void {
    this.selectedLiveSportId.next(id);
  }

  private findPrematchSportIndexById(id: number): number | null {
    const index = this.sportsGroups.findIndex((sport) => sport.id === id);
    return index < 0 ? null : index;
  }

  private changeLocation(url: string): void {
    const subPage = this.subPage();
    if (subPage === 'live') {
      this.changeLocationForLive(url, subPage);
    } else if (subPage === 'pre-matches') {
      this.changeLocationForPrematches(url, subPage);
    } else {
      this.changeLocationForOthers();
    }
  }

  /** An address that names no sport leaves the chosen one. */
  private changeLocationForLive(url: string, subPage: string): void {
    this.location$.next(MenuLocation.Live);
    const sportId = this.readSportId(url, 4, subPage) || this.readSportIdFromQuery(url);
    if (sportId) {
      this.changeLiveSport(sportId);
    }
  }

  private changeLocationForPrematches(url: string, subPage: string): void {
    this.location$.next(MenuLocation.PreMatches);
    this.changePrematchSport(this.readSportId(url, 3, subPage) || null);
  }

  private changeLocationForOthers(): void {
    this.location$.next(null);
    this.changeLiveSport(null);
    this.changePrematchSport(null);
  }

  /** The first id after the address's first segments, which name language and section. */
  private readSportId(url: string, sectionLength: number, subPage: string): number {
    const parts = url.split('/').slice(sectionLength).filter(Boolean);
    return Number(this.helper.removeNamesFromUrlParts(parts, subPage)[0]);
  }

  private readSportIdFromQuery(url: string): number {
    const [, query = ''] = url.split('?', 2);
    return Number(this.helper.getQueryParamsFromString(query)[LiveConferenceQueryParams.discipline]);
  }
}
