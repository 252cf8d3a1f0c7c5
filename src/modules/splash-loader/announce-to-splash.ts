import { DestroyRef, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { NEVER } from 'rxjs';
import { SplashLoaderService, SplashWidget } from './splash-loader.service';

/** For a constructor: the splash screen waits for the widget, unless something else takes its place, as for a cashier. */
export function awaitBySplash(widget: SplashWidget): void {
  const splash = inject(SplashLoaderService);
  splash[`set${widget}IsInDOM`](true);
  inject(DestroyRef).onDestroy(() => splash[`set${widget}IsInDOM`](false));
}

/**
 * For the constructor of a list: the splash screen stays until the list stands, or says that it can't. Whoever provides
 * no `Loader` tells both.
 */
export function announceToSplash(widget: SplashWidget, isDrawn: () => boolean | undefined): void {
  const splash = inject(SplashLoaderService);
  const hasFailed = toSignal(inject(Loader, { optional: true })?.failed$ ?? NEVER);
  awaitBySplash(widget);
  effect(() => {
    if (isDrawn() || hasFailed()) {
      splash[`set${widget}Ready`](true);
    }
  });
}
