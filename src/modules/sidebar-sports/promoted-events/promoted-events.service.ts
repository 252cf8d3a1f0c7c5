import { inject, Injectable } from '@angular/core';
import { RecommendationsShared } from '@modules/sports-groups-container/recommendations/recommendations-shared.service';
import { Observable } from 'rxjs';

/** The leagues and matches that lists put first, in the operator's order. */
@Injectable({ providedIn: 'root' })
export class PromotedEventsService {
  private readonly recommendations = inject(RecommendationsShared);

  getRecommendedLeaguesApi(): Observable<readonly number[]> {
    return this.recommendations.generalLeaguesRecommended$;
  }

  getRecommendedMatchesApi(): Observable<readonly string[]> {
    return this.recommendations.eventsRecommended$;
  }
}
