import { inject, Injectable } from '@angular/core';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { followDisciplines } from '@modules/core/recommendations/follow-disciplines';
import { repeatFailed } from '@modules/core/recommendations/look-up-again';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { PromotedCompetitionHelper } from '@modules/sports-groups-container/recommendations/promoted-competition-helper.service';
import { map, of, shareReplay, switchMap } from 'rxjs';
import { CustomPageEventsService } from './custom-page-events.service';

/** What the editor's page holds of the second-generation offer; looked up once for the whole app. */
@Injectable({ providedIn: 'root' })
export class CustomPageApi2Shared {
  private readonly helper = inject(PromotedCompetitionHelper);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;

  readonly customPageData$ = inject(CustomPageEventsService).customPageData$;
  /** In the editor's order. */
  readonly resolved$ = this.customPageData$.pipe(
    map((page) => page?.items),
    filterDefined(),
    switchMap((items) => of(items).pipe(this.helper.zipPromotedCompetitionsLegacy(), repeatFailed(this.refresh$))),
    shareReplay(1),
  );
  readonly promotedLeaguesShared$ = this.resolved$.pipe(
    map((competitions) => competitions.flatMap(({ league }) => league ?? [])),
    shareReplay(1),
  );
  readonly disciplines$ = followDisciplines(this.promotedLeaguesShared$);
}
