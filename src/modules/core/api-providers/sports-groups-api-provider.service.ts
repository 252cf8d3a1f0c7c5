import { Injectable } from '@angular/core';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import { SportsGroupJson } from '@modules/shared/models/offer-json';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { map, Observable } from 'rxjs';
import { BaseSportsGroupsApiProvider } from './base-sports-groups-api-provider';

/** The tree of the whole offer. */
@Injectable({ providedIn: 'root' })
export class SportsGroupsApiProvider extends BaseSportsGroupsApiProvider<SportsGroupWithCountApi2> {
  protected override readonly resource = 'sports-groups/';

  override getSportsGroupById(id: number): Observable<SportsGroupWithCountApi2> {
    return this.offer
      .getForCountry<SportsGroupJson>(this.resource + encodePathSegment(id))
      .pipe(map(SportsGroupWithCountApi2.fromJson));
  }
}
