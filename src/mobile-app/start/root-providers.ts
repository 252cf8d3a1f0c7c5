import {
  DOCUMENT,
  EnvironmentProviders,
  LOCALE_ID,
  PLATFORM_ID,
  Provider,
  inject,
  provideAppInitializer,
  provideZonelessChangeDetection,
} from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideRouterState } from '@store/router-state.providers';
import { provideHostEvents } from '../host/host-events.providers';
import { MobileBetslipToggleService } from '../host/mobile-betslip-toggle.service';
import { provideHttp } from '../http/http.providers';
import { cookiesFromUrlInitializer } from './cookies-from-url.initializer';

export const rootProviders: (Provider | EnvironmentProviders)[] = [
  provideZonelessChangeDetection(),
  { provide: LOCALE_ID, useValue: 'pt' },
  provideAppInitializer(() =>
    cookiesFromUrlInitializer(inject(DOCUMENT), inject(PLATFORM_ID), inject(EnvironmentHelper).environment)(),
  ),
  // Whoever stands below the account reads the user, and can't change who it is.
  { provide: UserQueries, useExisting: AuthorizationService },
  { provide: ToggleService, useExisting: MobileBetslipToggleService },
  provideRouterState(),
  provideHttp(),
  provideHostEvents(),
];
