/*
 * Joins the base class's kept answers to the provider of the general tree, where a single group is
 * never typed as undefined.
 */
import { inject, Injectable } from '@angular/core';
import { SportsGroupsApiProvider } from '@modules/core/api-providers/sports-groups-api-provider.service';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { BaseSportsGroupsCachedTimeService } from './base-sports-groups-cached-time.service';

@Injectable({ providedIn: 'root' })
export class SportsGroupsCachedTimeService extends BaseSportsGroupsCachedTimeService<SportsGroupWithCountApi2> {
  /**
   * Set after the base class's own fields, which therefore can't read it while they are created.
   */
  protected override readonly provider = inject(SportsGroupsApiProvider);
}
