import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MainSiteContainerService } from '@modules/main-site-container/main-site-container.service';
import { Match } from '@modules/shared/models/match';
import { Store } from '@ngrx/store';
import { selectSubPage } from '@store/router.selector';
import { BehaviorSubject, combineLatest } from 'rxjs';
import { ScenicViewContainer } from './scenic-view-container.enum';

const SUB_PAGES_WITHOUT_BETSLIP: ReadonlySet<string | undefined> = new Set([
  'my-bets',
  'payments',
  'virtual-sports',
  'settings',
  'results-center',
  'kr-points',
  'my-bonuses',
  'player-bets',
  'games',
  'profile',
  'inbox',
  'bonuses',
  'my-documents',
  'bet-on-action',
]);

/** The panoramic view, which shows one or two matches over the whole screen, and beside which pages the betslip stands. */
@Injectable({ providedIn: 'root' })
export class ScenicViewService {
  private readonly router = inject(Router);
  private readonly body = inject(DOCUMENT).body;
  private readonly hasBetslip = inject(EnvironmentHelper).config.app !== 'authorization-bar';

  /** Whether one match covers the full page. */
  isFullScreen = false;
  /** Whether the betslip is wanted beside the panoramic view. */
  displayBetslip = true;
  isScenicView = false;
  readonly isScenicView$ = new BehaviorSubject(false);

  constructor() {
    combineLatest([inject(Store).select(selectSubPage), inject(MainSiteContainerService).getHideColumnObservable()])
      .pipe(takeUntilDestroyed())
      .subscribe(([subPage, areColumnsHidden]) => {
        this.isScenicView = subPage === 'scenic-view';
        this.isScenicView$.next(this.isScenicView);
        this.handleBodyClass(subPage, areColumnsHidden);
      });
  }

  /** Where there is room, the betslip stands beside the page for as long as the body has the class. */
  handleBodyClass(subPage?: string, areColumnsHidden = false): void {
    const isVisible =
      this.hasBetslip &&
      !areColumnsHidden &&
      !SUB_PAGES_WITHOUT_BETSLIP.has(subPage) &&
      (!this.isScenicView || this.displayBetslip);
    this.body.classList.toggle('betslip-visible', isVisible);
  }

  openMatchOnFullScreen(_match: Match, _container = ScenicViewContainer.first): void {
    void this.router.navigate(['/br/visao-panoramica'], { queryParams: { backTo: this.router.url } });
  }
}
