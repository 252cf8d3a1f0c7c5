import { inject, Injectable } from '@angular/core';
import {
  Leagues,
  PromotedLeaguesSelectors,
} from '@modules/sports-groups-container/recommendations/promoted-leagues-selectors';
import { Observable } from 'rxjs';
import { CustomPageApi2Shared } from './custom-page-api2-shared.service';

/** The leagues of the editor's page, for one element. */
@Injectable()
export class CustomPageApi2Selectors extends PromotedLeaguesSelectors {
  protected override readonly shared = inject(CustomPageApi2Shared);

  getLeaguesWithTimeFilter(): Observable<Leagues> {
    return this.shared.promotedLeaguesShared$.pipe(this.filterSportsGroupsByTime());
  }
}
