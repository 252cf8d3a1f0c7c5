import { inject, Injectable, Injector } from '@angular/core';
import { MatchesService } from './matches.service';
import { SportsGroupsService } from './sports-groups.service';

/** What stands behind `CLASSIC_OFFER`. Each service begins to ask and to listen when the first one needs it. */
@Injectable({ providedIn: 'root' })
export class ClassicOffer {
  private readonly injector = inject(Injector);

  get matches(): MatchesService {
    return this.injector.get(MatchesService);
  }

  get sportsGroups(): SportsGroupsService {
    return this.injector.get(SportsGroupsService);
  }
}
