import { effect, inject, Injectable, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { AppType } from '@modules/shared/enums/app-type.enum';
import { NumberedHistoryStrategy } from '@modules/shared/services/navigation/numbered-history.strategy';
import { debounceTime, fromEvent, map, merge } from 'rxjs';
import { DeviceBackButtonService } from './device-back-button.service';

/** Whoever closes something often opens the next thing, or a page, at once. */
const REST_AFTER_CLOSING = 300;

/** The back button of a phone's browser closes what lies over the page, as that of the phone does in the app. */
@Injectable({ providedIn: 'root' })
export class BrowserBackButtonService {
  private readonly history = inject(NumberedHistoryStrategy);
  private readonly button = inject(DeviceBackButtonService);
  private readonly router = inject(Router);
  /** Browsers pass over a page that takes steps before anybody has touched it since the last press. */
  private readonly isTouched = signal(false);

  constructor() {
    const { app } = inject(EnvironmentHelper).config;
    const isPhoneSite = MobileGuardService.isMobile() && (app === AppType.web || app.includes('mobile'));
    if (!isPhoneSite || MobileGuardService.isMobileApp()) {
      return;
    }
    this.history.cover = {
      isOpen: () => untracked(this.button.openLayers) > 0,
      // Whoever waits for an answer can leave the page meanwhile.
      closeUppermost: () => (this.button.isUppermostHeld() ? this.history.back() : this.button.closeUppermost()),
    };
    const touches$ = merge(fromEvent(document, 'pointerup', { capture: true }), fromEvent(document, 'keydown'));
    merge(touches$.pipe(map(() => true)), fromEvent(window, 'popstate').pipe(map(() => false)))
      .pipe(takeUntilDestroyed())
      .subscribe((isTouched) => this.isTouched.set(isTouched));
    effect(() => {
      // Each page takes its own.
      this.router.lastSuccessfulNavigation();
      if (this.isTouched()) {
        this.history.takeOwnSteps(this.button.openLayers());
      }
    });
    toObservable(this.button.openLayers)
      .pipe(debounceTime(REST_AFTER_CLOSING), takeUntilDestroyed())
      .subscribe((layers) => {
        if (layers === 0 && !this.router.currentNavigation()) {
          this.history.giveBackOwnSteps();
        }
      });
  }
}
