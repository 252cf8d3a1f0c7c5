import { EnvironmentProviders, inject, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { provideStore } from '@ngrx/store';
import { RouterStateWriter } from './router/router-state-writer';
import { routerReducer } from './router/router.reducer';

/** The state store with its one slice, which follows the router. */
export function provideRouterState(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideStore(
      { router: routerReducer },
      // Breadcrumb entries are completed in place, so nothing of the state may be frozen.
      { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
    ),
    provideAppInitializer(() => inject(RouterStateWriter).start()),
  ]);
}
