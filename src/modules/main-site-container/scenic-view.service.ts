import { DOCUMENT, inject, Injectable, signal, WritableSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { isAppPath } from '@modules/shared/helpers/address';
import { Match } from '@modules/shared/models/match';
import { PageService } from '@modules/shared/services/page/page.service';
import { Store } from '@ngrx/store';
import { selectSubPage } from '@store/router.selector';
import { BehaviorSubject, combineLatest } from 'rxjs';
import { MainSiteContainerService } from './main-site-container.service';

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

/** The panoramic view of live matches: which ones it shows, over how much of the screen, and where the betslip stands. */
@Injectable({ providedIn: 'root' })
export class ScenicViewService {
  private readonly router = inject(Router);
  private readonly body = inject(DOCUMENT).body;
  private readonly page = inject(PageService);
  private readonly hasBetslip = inject(EnvironmentHelper).config.app !== 'authorization-bar';

  /** What stands in each half, also after the view has been left. */
  readonly selectedAsFirstMatch = signal<Match | undefined>(undefined);
  readonly selectedAsSecondMatch = signal<Match | undefined>(undefined);
  /** The half that covers the full page. */
  readonly selectedFullScreenContainer = signal<ScenicViewContainer | undefined>(undefined);
  /** Whether the betslip is wanted beside the view. */
  readonly displayBetslip$ = new BehaviorSubject(true);
  readonly isScenicView$ = new BehaviorSubject(false);
  /** Whether the page leaves the betslip its place beside it, as the body's class tells the style sheets. */
  readonly hasBetslipBeside = signal(false);

  private lastDisplayBetslipState = true;

  constructor() {
    const columns$ = inject(MainSiteContainerService).getHideColumnObservable();
    combineLatest([inject(Store).select(selectSubPage), columns$, this.displayBetslip$])
      .pipe(takeUntilDestroyed())
      .subscribe(([subPage, areColumnsHidden, isWanted]) => {
        const isScenicView = subPage === 'scenic-view';
        this.isScenicView$.next(isScenicView);
        this.hasBetslipBeside.set(
          this.hasBetslip &&
            !areColumnsHidden &&
            !SUB_PAGES_WITHOUT_BETSLIP.has(subPage) &&
            (!isScenicView || isWanted),
        );
        // Where there is room, the betslip stands beside the page for as long as the body has the class.
        this.body.classList.toggle('betslip-visible', this.hasBetslipBeside());
      });
  }

  /** Whether one match covers the full page. */
  get isFullScreen(): boolean {
    return this.selectedFullScreenContainer() !== undefined;
  }

  selectedMatch(container: ScenicViewContainer): WritableSignal<Match | undefined> {
    return container === ScenicViewContainer.first ? this.selectedAsFirstMatch : this.selectedAsSecondMatch;
  }

  toggleBetslip(isWanted = !this.displayBetslip$.value): void {
    this.displayBetslip$.next(isWanted);
  }

  /** The page from which the match was opened is where the view leads when it is closed. */
  async openMatchOnFullScreen(match: Match, container = ScenicViewContainer.first): Promise<void> {
    const queryParams = { backTo: this.router.url };
    const isThere = await this.router.navigate(['/br/visao-panoramica'], { queryParams });
    if (isThere && this.isScenicView$.value) {
      this.selectedMatch(container).set(match);
      this.setScenicViewFullscreen(container);
    }
  }

  /** Ends the full screen and returns. */
  unsetScenicViewFullscreen(): void {
    this.endFullScreen();
    const { backTo } = this.router.parseUrl(this.router.url).queryParams;
    if (typeof backTo === 'string' && isAppPath(backTo)) {
      void this.router.navigateByUrl(backTo, { replaceUrl: true });
    }
  }

  /** The user stays, or is on the way to another page. */
  endFullScreen(): void {
    if (this.isFullScreen) {
      this.selectedFullScreenContainer.set(undefined);
      this.markPage(false);
      this.toggleBetslip(this.lastDisplayBetslipState);
    }
  }

  private setScenicViewFullscreen(container: ScenicViewContainer): void {
    if (!this.isFullScreen) {
      this.lastDisplayBetslipState = this.displayBetslip$.value;
    }
    this.selectedFullScreenContainer.set(container);
    this.markPage(true);
    this.toggleBetslip(false);
  }

  private markPage(isFullScreen: boolean): void {
    this.page.isPanorama = isFullScreen;
    this.body.classList.toggle('sb-scenic-full-page', isFullScreen);
  }
}
