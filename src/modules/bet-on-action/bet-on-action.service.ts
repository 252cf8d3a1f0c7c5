import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CountryIsoShortcuts } from '@modules/shared/enums/country-iso-shortcuts.enum';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { map } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class BetOnActionService {
  private readonly brand = inject(EnvironmentHelper).config.brand;

  /** One brand may not offer the game in the United Kingdom. */
  readonly isAvailable$ = inject(AuthorizationService)
    .getUserCountryIP()
    .pipe(map((country) => country !== CountryIsoShortcuts.UK || this.brand !== 'korvanocom'));
}
