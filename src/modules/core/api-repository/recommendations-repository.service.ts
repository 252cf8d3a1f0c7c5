/*
 * Turns the provider's list of recommendations into groups by subcategory, once for the regular
 * kind and once for esport.
 */
import { inject, Injectable } from '@angular/core';
import { RecommendationsApiProvider } from '@modules/core/api-providers/recommendations-api-provider.service';
import { map, Observable } from 'rxjs';
import { groupBySubcategory, RecommendationsBySubcategory } from './group-by-subcategory';
import { RecommendationType } from './recommendation-type.enum';

/** What the operator puts forward in the user's country; a new value for each new country. */
@Injectable({ providedIn: 'root' })
export class RecommendationsRepository {
  private readonly provider = inject(RecommendationsApiProvider);

  getRecommendationsBySubcategory(): Observable<RecommendationsBySubcategory> {
    return this.getGroups(RecommendationType.regular);
  }

  getEsportRecommendationsBySubcategory(): Observable<RecommendationsBySubcategory> {
    return this.getGroups(RecommendationType.esport);
  }

  private getGroups(type: RecommendationType): Observable<RecommendationsBySubcategory> {
    // The request is the same for both kinds; the type matters to the grouping alone. As `map`
    // runs for each value, every new list from the provider leads to new groups.
    return this.provider.getRecommendations().pipe(map((list) => groupBySubcategory(list, type)));
  }
}
