import { LocationStrategy } from '@angular/common';
import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { UrlSerializer, provideRouter, withDisabledInitialNavigation, withPreloading } from '@angular/router';
import { NumberedHistoryStrategy } from '@modules/shared/services/navigation/numbered-history.strategy';
import { PreloadNextPages } from './preloading';
import { rootRoutes } from './root.routes';
import { TrailingSlashUrlSerializer } from './trailing-slash-url-serializer';

/** The router with the app's route table and its way of writing addresses and the browser's history. */
export function provideRouting(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideRouter(rootRoutes, withDisabledInitialNavigation(), withPreloading(PreloadNextPages)),
    { provide: UrlSerializer, useClass: TrailingSlashUrlSerializer },
    { provide: LocationStrategy, useExisting: NumberedHistoryStrategy },
  ]);
}
