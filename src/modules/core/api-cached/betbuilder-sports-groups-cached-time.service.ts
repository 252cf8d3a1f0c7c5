import { inject, Injectable } from '@angular/core';
import { BetbuilderSportsGroupsApiProvider } from '@modules/core/api-providers/betbuilder-sports-groups-api-provider.service';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { BaseSportsGroupsCachedTimeService } from './base-sports-groups-cached-time.service';

/** A group that the bet builder doesn't offer is answered with nothing in its place. */
@Injectable({ providedIn: 'root' })
export class BetbuilderSportsGroupsCachedTimeService extends BaseSportsGroupsCachedTimeService<
  SportsGroupWithCountApi2 | undefined
> {
  protected override readonly provider = inject(BetbuilderSportsGroupsApiProvider);
}
