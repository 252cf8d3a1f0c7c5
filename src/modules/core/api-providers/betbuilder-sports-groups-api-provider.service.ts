/*
 * Points the shared requests for sports groups at the bet builder's resource and replaces the
 * question for a single group with a list request.
 */
import { Injectable } from '@angular/core';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { map, Observable } from 'rxjs';
import { BaseSportsGroupsApiProvider } from './base-sports-groups-api-provider';

/** The tree of what the bet builder offers. It answers only questions for lists. */
@Injectable({ providedIn: 'root' })
export class BetbuilderSportsGroupsApiProvider extends BaseSportsGroupsApiProvider<
  SportsGroupWithCountApi2 | undefined
> {
  protected override readonly resource = 'betbuilder/';

  /**
   * Asks for a list with one id and takes its first group. An empty list gives undefined rather
   * than an error.
   */
  override getSportsGroupById(id: number): Observable<SportsGroupWithCountApi2 | undefined> {
    return this.requestByIds([id]).pipe(
      map(SportsGroupWithCountApi2.fromJsonArray),
      map(([group]) => group),
    );
  }
}
