import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ExternalCommunicationAbstract } from '@modules/shared/external-communication/external-communication.abstract';
import { fromEvent } from 'rxjs';
import { FrameServices } from './frame-services';

/** What every frame around the pages does: it follows messages of the surrounding page and marks the scrolled header. */
export abstract class AppComponentCommon extends ExternalCommunicationAbstract {
  constructor(protected readonly services: FrameServices) {
    super();
    inject(DestroyRef).onDestroy(() => this.removeListener());
    services.analytics.initSubscriptions();
    this.watchScroll();
  }

  /** The surrounding page runs it by a message. */
  externalNavigateToUrl(data: { url?: unknown } | null | undefined): void {
    if (typeof data?.url === 'string') {
      void this.services.router.navigateByUrl(data.url);
    }
  }

  private watchScroll(): void {
    const { document } = this.services;
    fromEvent(window, 'scroll', { passive: true })
      .pipe(takeUntilDestroyed())
      .subscribe(() => document.querySelector('header')?.classList.toggle('is-moved', window.scrollY > 0));
  }
}
