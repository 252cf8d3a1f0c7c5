import { Location } from '@angular/common';
import { computed, DOCUMENT, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { AppVersionService } from '@modules/app-version/app-version.service';
import { MobileTopService } from '@modules/main-site-container/mobile-top.service';
import { leaveSearch } from '@modules/search-matches/search-address';
import { ModalService } from '@modules/shared/modal/modal.service';
import { PressShield } from '@modules/shared/modal/press-shield';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';
import { hasDialog } from '@modules/shared/services/navigation/has-dialog';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { fromEvent, Subject } from 'rxjs';

const SEARCH = 'searchMatchesModal';

/** The phone's back button: it closes what is open, leads through the history, and out of the app from its first page. */
@Injectable({ providedIn: 'root' })
export class DeviceBackButtonService {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly header = inject(MobileTopService);
  private readonly modals = inject(ModalService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly shield = inject(PressShield);
  private readonly blockApp = inject(AppVersionService).blockApp;

  private readonly isClaimed = signal(false);
  private readonly isMenuOpen = toSignal(this.header.menuVisible$);
  private readonly isProfileMenuOpen = toSignal(this.header.profileMenuVisible$);
  /** A press that somebody has claimed. */
  readonly backEvent$ = new Subject<void>();

  /** How many presses it takes to close what lies over the page, or over its dialog, and is no step of the history. */
  readonly openLayers = computed(() => {
    const address = this.router.lastSuccessfulNavigation()?.finalUrl;
    const frames = this.modals.modals.filter(({ data }) => data.visible).length;
    if (address?.root.children['modal']) {
      return Math.max(0, frames - 1);
    }
    if (address && (hasDialog(address) || address.queryParamMap.has(SEARCH))) {
      return frames;
    }
    const others = [this.modals.closeTopmost, this.isClaimed(), this.isMenuOpen() || this.isProfileMenuOpen()];
    return frames + others.filter(Boolean).length;
  });

  constructor() {
    fromEvent(inject(DOCUMENT), 'backbutton')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.handlePress());
  }

  /** Claims the next press, and no other, for `backEvent$`. */
  preventDefault(): void {
    this.isClaimed.set(true);
  }

  /** Gives a claimed press back, because what it would have closed is closed already. */
  allowDefault(): void {
    this.isClaimed.set(false);
  }

  /** False when nothing is open but what is a step of the history. */
  closeUppermost(): boolean {
    this.shield.noteBack();
    if (this.modals.closeTopmost && this.modals.closeTopmost() !== false) {
      return true;
    }
    if (this.isClaimed() && !this.isDialogUppermost()) {
      this.isClaimed.set(false);
      this.backEvent$.next();
      return true;
    }
    return this.closeWhatIsOpen();
  }

  /** Whether a dialog stands uppermost that no press closes. */
  isUppermostHeld(): boolean {
    return !this.modals.closeTopmost && !this.isClaimed() && this.findFrameAbove()?.isClosable === false;
  }

  exitApp(): void {
    phoneBridge()?.app?.close();
  }

  private handlePress(): void {
    if (this.blockApp.value) {
      return;
    }
    if (!this.closeUppermost()) {
      this.goBack();
    }
  }

  private goBack(): void {
    const [path = ''] = this.router.url.split(/[?#]/, 1);
    const isFirstPage = path.split('/').filter(Boolean).length <= 1;
    if (isFirstPage && !this.modalOutlet.isOpen()) {
      this.exitApp();
    }
    this.location.back();
  }

  /** Above the page may stand what is no step of the history. A dialog with an address is one, and closes by going back. */
  private closeWhatIsOpen(): boolean {
    const frameAbove = this.findFrameAbove();
    if (frameAbove) {
      void frameAbove.close();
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

  private findFrameAbove() {
    const { root } = this.router.parseUrl(this.router.url);
    const frames = this.modals.modals.filter(({ data }) => data.visible);
    return (root.children['modal'] ? frames.slice(1) : frames).at(-1)?.data;
  }

  /** One that waits for an answer doesn't count: the user can leave what lies below it meanwhile. */
  private isDialogUppermost(): boolean {
    const frameAbove = this.findFrameAbove();
    return frameAbove ? frameAbove.isClosable : this.modalOutlet.isPageCovered();
  }

  private isSearchOpen(): boolean {
    return this.router.routerState.snapshot.root.queryParamMap.has(SEARCH);
  }
}
