import { effect, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { SplashLoaderService, SplashWidget } from '@modules/splash-loader/splash-loader.service';
import { DisciplineMatchesComponent } from './discipline-matches/discipline-matches.component';

/** For the constructor of a list: the splash screen stays until the list stands, or says that it can't. */
export function announceToSplash(
  widget: SplashWidget,
  isLoaded: Signal<boolean>,
  list: Signal<DisciplineMatchesComponent | undefined>,
): void {
  const splash = inject(SplashLoaderService);
  const hasFailed = toSignal(inject(Loader).failed$);
  splash[`set${widget}IsInDOM`](true);
  effect(() => {
    if ((isLoaded() && list()?.isDrawn()) || hasFailed()) {
      splash[`set${widget}Ready`](true);
    }
  });
}
