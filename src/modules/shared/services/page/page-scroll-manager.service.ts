import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { MobileGuardService } from '../../device/mobile-guard.service';
import { rememberRows } from '../../helpers/stand-still';
import { hasDialog } from '../navigation/has-dialog';
import { NumberedHistoryStrategy } from '../navigation/numbered-history.strategy';
import { keptInSession } from '../storage/browser-storage';
import { returnTo } from './return-to';
import { SingleViewTypeService } from './single-view-type.service';

/** Under which the session keeps where the user has left a page, by its entry in the browser's history. */
const placeKey = (entryNumber: number) => `place ${entryNumber}`;

/**
 * Starts every page at its top, but for the way back, which leads to the former place. Keeps the page where it is
 * while dialogs come and go.
 */
@Injectable({ providedIn: 'root' })
export class PageScrollManagerService {
  private readonly router = inject(Router);
  private readonly mobileGuard = inject(MobileGuardService);
  private readonly history = inject(NumberedHistoryStrategy);
  private readonly sidebar = inject(SingleViewTypeService);
  private readonly autoScroll = inject(EnvironmentHelper).environment.autoScroll;
  private allowScroll = true;
  /** Where the page below the open dialog stood. */
  private scrollTop = 0;
  private bringRowsBack?: () => boolean;
  private shown = { page: '', dialog: false };
  private entryNumber = this.history.getEntryNumber();
  private formerPlace = 0;
  private returning?: AbortController;

  constructor() {
    if (this.autoScroll) {
      // On the way back the browser would scroll to a former position after us, while the page is still filling.
      history.scrollRestoration = 'manual';
    }
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationStart) {
        this.keepPlace();
        this.formerPlace = Number(keptInSession.get(placeKey(event.restoredState?.['entryNumber']))) || 0;
      }
    });
    // It may be the last that the page hears before it is loaded anew.
    document.addEventListener('visibilitychange', () => this.keepPlace());
    this.router.events.pipe(filterNavigationEnd, takeUntilDestroyed()).subscribe(({ urlAfterRedirects }) => {
      this.entryNumber = this.history.getEntryNumber();
      this.checkIfShouldScroll(urlAfterRedirects);
    });
  }

  /** The next navigation leaves the page where it is. */
  preventScroll(): void {
    this.allowScroll = false;
  }

  /** The page that is left will look different when its user comes back: it begins at its top then. */
  forgetPlace(): void {
    keptInSession.delete(placeKey(this.entryNumber));
  }

  checkIfShouldScroll(address?: string): void {
    const staysInPlace = address !== undefined && (this.isDialogChange(address) || this.isMultiView());
    if (this.allowScroll && !staysInPlace) {
      this.scrollTop = 0;
      this.returning?.abort();
      if (this.autoScroll && this.formerPlace) {
        this.returning = returnTo(this.formerPlace);
      } else {
        this.scrollToTop();
      }
    }
    this.allowScroll = true;
    this.formerPlace = 0;
  }

  scrollToTop(behavior: ScrollBehavior = 'smooth'): void {
    if (this.autoScroll) {
      this.scrollTo(0, 0, this.mobileGuard.isMobile ? 'auto' : behavior);
    }
  }

  scrollTo(top: number, left: number, behavior: ScrollBehavior = 'smooth'): void {
    window.scrollTo({ top, left, behavior });
  }

  /** Remembers a phone's position before a dialog covers the page. */
  detectScrollTop(): void {
    if (this.mobileGuard.isMobile) {
      this.scrollTop = window.scrollY;
      this.bringRowsBack = rememberRows();
    }
  }

  /** Brings a phone's page back to the remembered position, once the dialog is gone. */
  restoreScrollTop(): void {
    setTimeout(() => {
      if (this.mobileGuard.isMobile && this.scrollTop) {
        // Others may have ended above the rows that were read: these no longer stand where the page did.
        if (!this.bringRowsBack?.()) {
          this.scrollTo(this.scrollTop, 0, 'auto');
        }
        this.scrollTop = 0;
        this.bringRowsBack = undefined;
      }
    });
  }

  private keepPlace(): void {
    // A page that is just being loaded has yet to return to its place.
    if (this.router.navigated) {
      keptInSession.set(placeKey(this.entryNumber), String(this.scrollTop || window.scrollY));
    }
  }

  /** Every match that is added to the view of several changes the address. */
  private isMultiView(): boolean {
    return this.sidebar.singleViewType === SingleViewType.multi;
  }

  private isDialogChange(address: string): boolean {
    const tree = this.router.parseUrl(address);
    const before = this.shown;
    const dialog = hasDialog(tree) || tree.queryParamMap.has('searchMatchesModal');
    this.shown = { page: tree.root.children['primary']?.toString() ?? '', dialog };
    return this.shown.page === before.page && (this.shown.dialog || before.dialog);
  }
}
