import { Location } from '@angular/common';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { AppVersionService } from '@modules/app-version/app-version.service';
import { phoneBridge } from '@modules/core/phone-bridge/phone-bridge';
import { fromEvent, Subject } from 'rxjs';

/** The phone's back button: it leads through the history, and out of the app from its first page. */
@Injectable({ providedIn: 'root' })
export class DeviceBackButtonService {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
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

  exitApp(): void {
    phoneBridge()?.app?.close();
  }

  private handlePress(): void {
    if (this.blockApp.value) {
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
    const isFirstPage = this.router.url.split('/').filter(Boolean).length <= 1;
    const isDialogOpen = this.router.routerState.root.children.some(({ outlet }) => outlet === 'modal');
    if (isFirstPage && !isDialogOpen) {
      this.exitApp();
    }
    this.location.back();
  }
}
