import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { SportsGroupCountApi2 } from '@modules/shared/models/sports-group-count-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { provideRouterState } from '@store/router-state.providers';
import { firstValueFrom, NEVER, of } from 'rxjs';
import { PromotedCompetitionSelectors } from './promoted-competition-selectors';
import { PromotedCompetitionShared } from './promoted-competition-shared.service';
import { PromotedCompetitionController } from './promoted-competition.controller';

it('puts the promoted leagues in the order of the recommendations, and folds them away together', async () => {
  const [seven, eight, nine] = [7, 8, 9].map(
    (id) => new SportsGroupWithCountApi2(id, '', new SportsGroupCountApi2(id), id + 10, 1, ''),
  );
  const recommended = [{ league: nine }, { match: {} }, { league: { id: 5 } }, { league: seven }];
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideRouterState(),
      PromotedCompetitionController,
      PromotedCompetitionSelectors,
      { provide: OfferRefreshService, useValue: { refresh$: NEVER, offerRefresh$: NEVER } },
      { provide: MatchesRepository, useValue: {} },
      {
        provide: SportsGroupsRepository,
        useValue: { getSportsGroupsByIds: (ids: number[]) => of(ids.map((id) => ({ id }))) },
      },
      { provide: RecommendationsShared, useValue: { resolvedGeneralRecommended$: of(recommended) } },
      { provide: PromotedCompetitionShared, useValue: { promotedLeaguesShared$: of([seven, eight, nine]) } },
    ],
  });
  const selectors = TestBed.inject(PromotedCompetitionSelectors);
  const leagues$ = selectors.getPromotedLeaguesOnlySortedByCmsOrderWithTimeFilter();
  expect(await firstValueFrom(leagues$)).toEqual([nine, seven]);
  expect(await firstValueFrom(leagues$.pipe(selectors.countPrematchAllFromLeagues()))).toBe(16);
  expect(Object.keys(await firstValueFrom(selectors.loadRegionsForPromotedLeagues()))).toEqual(['17', '18', '19']);

  const flags: boolean[] = [];
  selectors.getExpandedPromotedCompetition().subscribe((isExpanded) => flags.push(isExpanded));
  const { toggleExpandedPromotedCompetition$ } = TestBed.inject(PromotedCompetitionController);
  toggleExpandedPromotedCompetition$.next();
  toggleExpandedPromotedCompetition$.next();
  expect(flags).toEqual([true, false, true]);
});
