/*
 * Keeps one flag for the folded video, both in local storage and in isCollapsed$. Within the
 * service it changes only through toggleTv, which writes the two together: changed picks, a timer
 * and a user who goes all end there. From the flag, the picks and the visibility of the user's
 * bets, the constructor derives the class open-tv on the body.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BetslipMyBetsService } from '@modules/betslip-my-bets/panel/betslip-my-bets.service';
import { BetsReason } from '@modules/betslip/enums/bets-reason.enum';
import { BetsChangedEvent } from '@modules/betslip/services/picks/bets-list';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { PageScrollManagerService } from '@modules/shared/services/page/page-scroll-manager.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { BehaviorSubject, combineLatest, timer } from 'rxjs';

const { SIDEBAR_TV } = LocalStorageNamespace;

/** In milliseconds. */
const LOCAL_STORAGE_RESET_TIME = 5 * 60 * 60 * 1000;

/** Whether the video beside the betslip is folded, which makes room for the picks. */
@Injectable({ providedIn: 'root' })
export class SidebarTvService {
  private readonly storage = inject(LocalStorageService);
  private readonly pageScroll = inject(PageScrollManagerService);
  private readonly mobileGuard = inject(MobileGuardService);

  /**
   * Storage holds text, so only the exact 'true' starts folded; a missing or different value
   * starts unfolded.
   */
  readonly isCollapsed$ = new BehaviorSubject(this.storage.getValue(SIDEBAR_TV, 'isCollapsed') === 'true');

  constructor() {
    const { betsChanged } = inject(BetsService);
    const { isBetslipMyBetsVisible$ } = inject(BetslipMyBetsService);
    const { classList } = inject(DOCUMENT).body;
    // Runs once, 18,000,000 ms or five hours after the service was created, however late the video
    // was folded.
    timer(LOCAL_STORAGE_RESET_TIME)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.toggleTv(false));
    betsChanged.pipe(takeUntilDestroyed()).subscribe((event) => this.followBets(event));
    // Nothing happens to the class until all three have emitted. With one pick and an unfolded
    // video it is set; without picks it needs visible bets of the user.
    combineLatest([betsChanged, this.isCollapsed$, isBetslipMyBetsVisible$])
      .pipe(takeUntilDestroyed())
      .subscribe(([{ bets }, isCollapsed, hasMyBets]) =>
        classList.toggle('open-tv', !isCollapsed && (bets.length > 0 || hasMyBets)),
      );
    // The order matters: toggleTv writes 'false' to storage, and clearing afterwards removes that
    // entry as well.
    whenUserGoes(() => {
      this.toggleTv(false);
      this.storage.clearLocalStorage(SIDEBAR_TV);
    });
  }

  get isCollapsed(): boolean {
    return this.isCollapsed$.value;
  }

  /**
   * Without arguments it flips the flag. Unfolding scrolls the page to the top, except on mobile
   * or when the caller asks it to stay in place.
   */
  toggleTv(isCollapsed = !this.isCollapsed, staysInPlace = false): void {
    if (!isCollapsed && !staysInPlace && !this.mobileGuard.isMobile) {
      this.pageScroll.scrollToTop('auto');
    }
    this.storage.setValue(SIDEBAR_TV, 'isCollapsed', String(isCollapsed));
    this.isCollapsed$.next(isCollapsed);
  }

  private followBets({ bets, reason }: BetsChangedEvent): void {
    // Only an added pick that is alone in the list folds the video; a second one leaves the user's
    // choice as it is.
    if (bets.length === 1 && reason === BetsReason.AddBet) {
      this.toggleTv(true);
    } else if (bets.length === 0 && (reason === BetsReason.RemoveBet || reason === BetsReason.Init)) {
      // The betslip has become empty by itself or started so. The video unfolds, but the page
      // keeps its position.
      this.toggleTv(false, true);
    }
  }
}
