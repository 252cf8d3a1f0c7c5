import { inject, Injectable } from '@angular/core';
import { KeptResponses } from '@modules/shared/helpers/kept-responses';
import { RecommendationJson } from '@modules/shared/models/offer-json';
import { recordsFromJson } from '@modules/shared/models/records-from-json';
import { UserQueries } from '@modules/shared/user/user-queries';
import { map, Observable, switchMap } from 'rxjs';
import { OfferClient } from './offer-client';
import { Recommendation } from './recommendation';

/** In milliseconds. A shop's screen stands for weeks, while what is recommended ends. */
const KEPT_TIME = 3_600_000;

@Injectable({ providedIn: 'root' })
export class RecommendationsApiProvider {
  private readonly offer = inject(OfferClient);
  private readonly user = inject(UserQueries);
  private readonly responses = new KeptResponses<string, Recommendation[]>({ window: KEPT_TIME });

  /** Those of the country that the user's connection comes from, again for each new country. */
  getRecommendations(): Observable<Recommendation[]> {
    return this.user
      .getUserCountryIP()
      .pipe(switchMap((country) => this.responses.get(country, this.requestRecommendations(country))));
  }

  private requestRecommendations(country: string): Observable<Recommendation[]> {
    return this.offer
      .get<RecommendationJson[]>('recommendations/', { country })
      .pipe(map((list) => recordsFromJson(list, Recommendation.fromJson)));
  }
}
