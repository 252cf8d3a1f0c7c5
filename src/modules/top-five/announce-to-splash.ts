import { effect, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PackageSource } from '@modules/matches-container/package-source';
import { SplashLoaderService, SplashWidget } from '@modules/splash-loader/splash-loader.service';

/** For the constructor of a list: the splash screen stays until the list has loaded, or says that it can't. */
export function announceToSplash(widget: SplashWidget, isLoaded: Signal<boolean>): void {
  const splash = inject(SplashLoaderService);
  const hasFailed = toSignal(inject(PackageSource).failed$);
  splash[`set${widget}IsInDOM`](true);
  effect(() => {
    if (isLoaded() || hasFailed()) {
      splash[`set${widget}Ready`](true);
    }
  });
}
