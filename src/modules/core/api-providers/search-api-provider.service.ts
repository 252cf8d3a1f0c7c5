import { inject, Injectable } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchJson } from '@modules/shared/models/offer-json';
import { Observable, of, switchMap } from 'rxjs';
import { MatchesBuilder } from './matches-builder.service';
import { OfferClient } from './offer-client';

@Injectable({ providedIn: 'root' })
export class SearchApiProvider {
  private readonly offer = inject(OfferClient);
  private readonly builder = inject(MatchesBuilder);

  /** An empty text finds nothing. */
  search(text: string): Observable<MatchApi2[]> {
    return text
      ? this.offer.get<MatchJson[]>('search/', { q: text }).pipe(switchMap((list) => this.builder.buildMatches(list)))
      : of([]);
  }
}
