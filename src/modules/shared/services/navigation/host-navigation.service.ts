import { Location } from '@angular/common';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Params, Router } from '@angular/router';
import { fromInterop } from '@modules/shared/external-communication/from-interop';
import { vo4Helpers } from '@modules/shared/external-communication/vo4-helpers';
import { isAppPath } from '@modules/shared/helpers/address';
import { EMPTY, switchMap } from 'rxjs';
import { ModalOutletService } from './modal-outlet.service';
import { navigationAnswer } from './navigation-answer';

declare global {
  interface Window {
    /** The app's: opens one of its pages. */
    ngRouterNavigateByUrl?: (address: string) => void;
    /** The app's: opens one of its dialogs by the name of its route. */
    ngRouterNavigateModalOutlet?: (name: string) => void;
    /** The hosting page's: told of the address's fragment, null without one. */
    fragmentExternal?: (fragment: string | null) => void;
    /** The hosting page's: told of the address's query. */
    queryParamsExternal?: (params: Params) => void;
  }
}

/** Lets the page that hosts the app, and the content inside it, move the app and know where it is. */
@Injectable({ providedIn: 'root' })
export class HostNavigationService {
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly modalOutlet = inject(ModalOutletService);

  constructor() {
    window.ngRouterNavigateByUrl = (address) => this.openPage(address);
    window.ngRouterNavigateModalOutlet = (name) => void this.modalOutlet.open(name);
    this.followHost(inject(Location));
    this.report(inject(ActivatedRoute));
  }

  private followHost(history: Location): void {
    const hostReady$ = vo4Helpers();
    hostReady$
      .pipe(
        switchMap(() => (window.vo4?.goBack$$ ? fromInterop(window.vo4.goBack$$) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(() => history.back());
    hostReady$
      .pipe(
        switchMap(() => (window.vo4?.navigateTo$$ ? fromInterop(window.vo4.navigateTo$$) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((address) => this.openPage(address));
  }

  private report({ fragment, queryParams }: ActivatedRoute): void {
    fragment.pipe(takeUntilDestroyed()).subscribe((value) => window.fragmentExternal?.(value || null));
    queryParams.pipe(takeUntilDestroyed()).subscribe((params) => window.queryParamsExternal?.(params));
  }

  /** Whoever asks from outside moves the app within itself, and nowhere else. */
  private openPage(address: unknown): void {
    if (typeof address === 'string' && isAppPath(address)) {
      void navigationAnswer(this.router.navigateByUrl(address), this.errorHandler);
    }
  }
}
