import { Location } from '@angular/common';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { AppVersionService } from '@modules/app-version/app-version.service';
import { MobileTopService } from '@modules/main-site-container/mobile-top.service';
import { leaveSearch } from '@modules/search-matches/search-address';
import { ModalService } from '@modules/shared/modal/modal.service';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { fromEvent, Subject } from 'rxjs';

/** The phone's back button: it closes what is open, leads through the history, and out of the app from its first page. */
@Injectable({ providedIn: 'root' })
export class DeviceBackButtonService {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly header = inject(MobileTopService);
  private readonly modals = inject(ModalService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly blockApp = inject(AppVersionService).blockApp;

  private isEnabled = true;
  /** A press that somebody has claimed. */
  readonly backEvent$ = new Subject<void>();

  constructor() {
    fromEvent(inject(DOCUMENT), 'backbutton')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.handlePress());
  }

  /** Claims the next press, and no other, for `backEvent$`. */
  preventDefault(): void {
    this.isEnabled = false;
  }

  /** Gives a claimed press back, because what it would have closed is closed already. */
  allowDefault(): void {
    this.isEnabled = true;
  }

  exitApp(): void {
    phoneBridge()?.app?.close();
  }

  private handlePress(): void {
    if (this.blockApp.value) {
      return;
    }
    if (this.modals.closeTopmost && this.modals.closeTopmost() !== false) {
      return;
    }
    if (this.isEnabled) {
      this.goBack();
    } else {
      this.isEnabled = true;
      this.backEvent$.next();
    }
  }

  private goBack(): void {
    if (this.closeWhatIsOpen()) {
      return;
    }
    const [path = ''] = this.router.url.split(/[?#]/, 1);
    const isFirstPage = path.split('/').filter(Boolean).length <= 1;
    if (isFirstPage && !this.modalOutlet.isOpen()) {
      this.exitApp();
    }
    this.location.back();
  }

  /** Above the page may stand what is no step of the history. A dialog with an address is one, and closes by going back. */
  private closeWhatIsOpen(): boolean {
    const { root } = this.router.parseUrl(this.router.url);
    const frames = this.modals.modals.filter(({ data }) => data.visible);
    const frameAbove = root.children['modal'] ? frames.slice(1).at(-1) : frames.at(-1);
    if (frameAbove) {
      void frameAbove.data.close();
    } else if (this.modalOutlet.isOpen()) {
      return false;
    } else if (this.isSearchOpen()) {
      leaveSearch(this.router, this.location);
    } else if (this.header.menuVisible$.value || this.header.profileMenuVisible$.value) {
      this.header.closeMenu$.next();
    } else {
      return false;
    }
    return true;
  }

  private isSearchOpen(): boolean {
    return this.router.routerState.snapshot.root.queryParamMap.has('searchMatchesModal');
  }
}
