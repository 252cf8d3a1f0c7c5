import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { UserQueries } from '@modules/shared/user/user-queries';
import { Observable } from 'rxjs';
import { ApiConfig } from './api-config';

/** Query keys; those without a value are left out. */
export type OfferQuery = Readonly<Record<string, string | number | boolean | undefined>>;

interface OfferOptions {
  readonly headers: Readonly<Record<string, string>>;
  readonly params: Readonly<Record<string, string>>;
}

/** Sends the questions to the second-generation offer that carry the language and its headers: all but a few. */
@Injectable({ providedIn: 'root' })
export class OfferClient {
  private readonly http = inject(HttpClient);
  private readonly apiConfig = inject(ApiConfig);
  private readonly user = inject(UserQueries);

  get<Answer>(path: string, query: OfferQuery = {}): Observable<Answer> {
    return this.request(path, this.options(query));
  }

  /** For answers that differ by the user's country. */
  getForCountry<Answer>(path: string, query: OfferQuery = {}): Observable<Answer> {
    return this.user.getRequestWithCountry(this.options(query), (options) => this.request(path, options));
  }

  private request<Answer>(path: string, options: OfferOptions): Observable<Answer> {
    return this.http.get<Answer>(this.apiConfig.apiBaseUrl + path, options);
  }

  private options(query: OfferQuery): OfferOptions {
    const { apiLanguage, headers } = this.apiConfig;
    return { headers, params: queryParams({ lang: apiLanguage, ...query }) };
  }
}

export function queryParams(query: OfferQuery): Record<string, string> {
  return Object.fromEntries(
    Object.entries(query).flatMap(([key, value]) => (value === undefined ? [] : [[key, String(value)]])),
  );
}
