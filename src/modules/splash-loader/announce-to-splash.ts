import { effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { NEVER } from 'rxjs';
import { SplashLoaderService, SplashWidget } from './splash-loader.service';

/**
 * For the constructor of a list: the splash screen stays until the list stands, or says that it can't. Whoever provides
 * no `Loader` tells both.
 */
export function announceToSplash(widget: SplashWidget, isDrawn: () => boolean | undefined): void {
  const splash = inject(SplashLoaderService);
  const hasFailed = toSignal(inject(Loader, { optional: true })?.failed$ ?? NEVER);
  splash[`set${widget}IsInDOM`](true);
  effect(() => {
    if (isDrawn() || hasFailed()) {
      splash[`set${widget}Ready`](true);
    }
  });
}
