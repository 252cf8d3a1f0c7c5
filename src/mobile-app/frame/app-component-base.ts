import { ApplicationRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { animationFrames, first, repeat } from 'rxjs';
import type { LogoClockService } from '../services/logo-clock.service';
import { AppComponentCommon } from './app-component-common';
import { FrameServices } from './frame-services';

export abstract class AppComponentBase extends AppComponentCommon {
  /** Only some frames have a clock beside the logo. */
  constructor(services: FrameServices, logoClockService?: LogoClockService) {
    super(services);
    const { traits } = services.environmentHelper.config;
    if (traits.hasLogoClock) {
      logoClockService?.injectLogoClockIntoDOM();
    }
    if (traits.startsWithDecimalOdds) {
      services.rate.type.next('decimal');
    }
    this.refreshEveryFrame();
    services.serviceWorker.init();
  }

  /**
   * Many services change their records in place and tell nobody: what they changed is on the screen one frame later, or
   * two while much arrives. The frame itself is on-push: otherwise a development build would complain, after each of
   * Angular's own ticks, of whatever was changed in place since the last frame.
   */
  private refreshEveryFrame(): void {
    const app = inject(ApplicationRef);
    const { frameQueue, changeDetector } = this.services;
    animationFrames()
      .pipe(first(), repeat({ delay: () => frameQueue.untilNextFrame() }), takeUntilDestroyed())
      .subscribe(() => {
        try {
          // What changes right after a tick is drawn without a timer and a frame of its own.
          app.tick();
        } finally {
          frameQueue.beginFrame();
          changeDetector.detectChanges();
        }
      });
  }
}
