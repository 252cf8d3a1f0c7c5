import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { UrlSerializer, provideRouter } from '@angular/router';
import { rootRoutes } from './root.routes';
import { TrailingSlashUrlSerializer } from './trailing-slash-url-serializer';

/** The router with the app's route table and its way of writing addresses. */
export function provideRouting(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideRouter(rootRoutes),
    { provide: UrlSerializer, useClass: TrailingSlashUrlSerializer },
  ]);
}
