import { inject, Injectable } from '@angular/core';
import { BetbuilderSportsGroupsCachedTimeService } from '@modules/core/api-cached/betbuilder-sports-groups-cached-time.service';
import { BetbuilderSportsGroupsApiProvider } from '@modules/core/api-providers/betbuilder-sports-groups-api-provider.service';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { BaseSportsGroupsRepository } from './base-sports-groups-repository';

/** The tree of what the bet builder offers. The screens that show it provide this class. */
@Injectable()
export class BetbuilderRepository extends BaseSportsGroupsRepository<SportsGroupWithCountApi2 | undefined> {
  protected override readonly provider = inject(BetbuilderSportsGroupsApiProvider);
  protected override readonly cache = inject(BetbuilderSportsGroupsCachedTimeService);
}
