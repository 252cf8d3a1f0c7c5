/*
 * Derives the offer's address, language and headers once from the app's environment and locale.
 */
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { mapLang } from '@modules/shared/helpers/map-lang';

/** Where, and in which language, the second-generation offer is asked. */
@Injectable({ providedIn: 'root' })
export class ApiConfig {
  /**
   * Fields are set from top to bottom, so this one has to stay above those that read it.
   */
  private readonly edition = inject(EnvironmentHelper);

  /** Ends with "/". */
  readonly apiBaseUrl = this.edition.environment.gatewaysUrl.sportsBookApi2;
  readonly apiLanguage = mapLang(this.edition.config.locale);
  /**
   * If the mapped language is "pt", Accept-Language becomes "pt,pt;q=0.5".
   */
  readonly headers: Readonly<Record<string, string>> = {
    'Content-Type': 'application/json',
    'Accept-Language': `${this.apiLanguage},${this.apiLanguage};q=0.5`,
    'Content-language': this.apiLanguage,
  };
}
