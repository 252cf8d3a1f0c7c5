import { effect, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PackageSource } from '@modules/matches-container/package-source';
import { SplashLoaderService, SplashWidget } from '@modules/splash-loader/splash-loader.service';
import { DisciplineMatchesComponent } from './discipline-matches/discipline-matches.component';

/** For the constructor of a list: the splash screen stays until the list stands, or says that it can't. */
export function announceToSplash(
  widget: SplashWidget,
  isLoaded: Signal<boolean>,
  list: Signal<DisciplineMatchesComponent | undefined>,
): void {
  const splash = inject(SplashLoaderService);
  const hasFailed = toSignal(inject(PackageSource).failed$);
  splash[`set${widget}IsInDOM`](true);
  effect(() => {
    if ((isLoaded() && list()?.isDrawn()) || hasFailed()) {
      splash[`set${widget}Ready`](true);
    }
  });
}
