import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { EMPTY, Observable, of, throwError } from 'rxjs';
import { provideEdition } from '../../testing/provide-edition';
import { MatchQuickComponent } from './match-quick.component';

const FOOTBALL = 5;
const matchOf = (sportId: number, isVisible = true) =>
  new Match({ id: 7001, isVisible, sportsGroups: [new SportsGroup({ id: sportId })] });

it.each<[string, string, Match | undefined, Observable<readonly number[]>, unknown]>([
  ['a match', '7001', matchOf(FOOTBALL), of([61]), [7001, undefined]],
  ['one by its other id', 'bc:7001', matchOf(FOOTBALL), EMPTY, [7001, undefined]],
  ['one of e-sport', '7001', matchOf(61), of([61]), [7001, { fromEsport: 'true' }]],
  ['one whose section is unknown', '7001', matchOf(61), throwError(() => new Error('down')), [7001, undefined]],
  ['a hidden one', '7001', matchOf(FOOTBALL, false), of([]), '/404'],
  ['nothing', 'abc', undefined, of([]), '/404'],
])('in the first generation the short link leads to %s', async (_, matchId, match, esports$, expected) => {
  const opened: unknown[] = [];
  const getMatch = vi.fn(async () => match);
  TestBed.configureTestingModule({
    providers: [
      provideEdition({ environment: { api2Enabled: false } }),
      { provide: ActivatedRoute, useValue: { snapshot: { params: { matchId }, queryParams: {} } } },
      {
        provide: Router,
        useValue: { lastSuccessfulNavigation: () => null, navigateByUrl: (url: string) => opened.push(url) },
      },
      { provide: MatchesService, useValue: { getMatch } },
      { provide: MatchesRepository, useValue: {} },
      { provide: EsportService, useValue: { getDisciplinesIds: () => esports$ } },
      {
        provide: SingleMatchViewService,
        useValue: {
          openMatch: ({ id }: Match, extras: { queryParams?: object }) => opened.push([id, extras.queryParams]),
        },
      },
    ],
  });
  TestBed.createComponent(MatchQuickComponent);
  await vi.waitFor(() => expect(opened).toEqual([expected]));
  expect(getMatch).toHaveBeenCalledWith(matchId === 'abc' ? NaN : 7001);
});
