import { LocationStrategy } from '@angular/common';
import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { UrlSerializer, provideRouter, withDisabledInitialNavigation, withPreloading } from '@angular/router';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { NumberedHistoryStrategy } from '@modules/shared/services/navigation/numbered-history.strategy';
import { PreloadNextPages } from './preloading';
import { rootRoutes } from './root.routes';
import { TrailingSlashUrlSerializer } from './trailing-slash-url-serializer';

/** The router with a route table, usually the app's own, and its way of writing addresses and the browser's history. */
export function provideRouting(routes: AppRoutes = rootRoutes): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideRouter(routes, withDisabledInitialNavigation(), withPreloading(PreloadNextPages)),
    { provide: UrlSerializer, useClass: TrailingSlashUrlSerializer },
    { provide: LocationStrategy, useExisting: NumberedHistoryStrategy },
  ]);
}
