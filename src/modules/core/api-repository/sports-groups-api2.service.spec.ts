/*
 * Checks the addresses that `SportsGroupsApi2Service` writes and its way to a group's page, with a
 * real router but a stubbed store and repository. The three groups form one branch, 1 above 33
 * above 456, which the service climbs through `getSportsGroupById`. `lastPath` plays the section
 * the user is in; the store stub reads it when asked, so a test may change it before it asks for a
 * link.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { OpenSportsGroupNavigationTypes as Types } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { Store } from '@ngrx/store';
import { EMPTY, firstValueFrom, of, Subject, throwError } from 'rxjs';
import { SportsGroupsApi2Service } from './sports-groups-api2.service';
import { SportsGroupsRepository } from './sports-groups-repository.service';

const football = new SportsGroupApi2(1, 'FUTEBOL', null, 1, '');
const brazil = new SportsGroupApi2(33, 'Brasil', 1, 1, '');
/**
 * The name tests the spelling in addresses: it becomes `copa%20do%20sul%20a%2Fb`, in small
 * letters, without the brackets, and with its slash encoded so that it stays one segment.
 */
const league = new SportsGroupApi2(456, 'Copa do Sul (A/B)', 33, 1, '');
const groups = new Map([football, brazil, league].map((group) => [group.id, group]));

describe('SportsGroupsApi2Service', () => {
  let links: SportsGroupsApi2Service;
  const getSportsGroupById = vi.fn();
  let lastPath: string;

  beforeEach(() => {
    lastPath = '/br/pre-jogos/';
    // Set anew for each test, as some replace it. For null it ends without a value: that is what
    // stops the climb above a discipline.
    getSportsGroupById.mockImplementation((id: number | null) => (id === null ? EMPTY : of(groups.get(id))));
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'dialog', outlet: 'modal', children: [] },
          { path: '**', children: [] },
        ]),
        { provide: Store, useValue: { select: () => of(lastPath) } },
        { provide: SportsGroupsRepository, useValue: { getSportsGroupById } },
      ],
    });
    links = TestBed.inject(SportsGroupsApi2Service);
  });

  it.each<[number, Types | null, string]>([
    [456, null, '/br/pre-jogos/futebol/brasil/copa%20do%20sul%20a%2Fb/--/1/33/456'],
    [33, Types.prematch, '/en/pre-matches/futebol/brasil/--/1/33'],
    [1, Types.live, '/en/live/single/futebol/--/1'],
    [1, Types.esport, '/en/esport/futebol/--/1'],
    [1, Types.betBuilder, '/en/betbuilder/futebol/--/1'],
  ])('links to the group %i in the section %s', async (id, type, address) => {
    expect(await firstValueFrom(links.getLinkToSingleSportsGroup(id, type))).toBe(address);
  });

  it('links to the groups below a parent, and to those of the top level', async () => {
    const extras = { queryParams: { filterByTv: 'true' } };
    // The league comes from the argument and just its parent is looked up: 33 leads to 1, and 456
    // is added at the end.
    expect(await firstValueFrom(links.getLinksToSportsGroups([league], 33, Types.prematch, extras))).toEqual({
      456: { url: '/en/pre-matches/futebol/brasil/copa%20do%20sul%20a%2Fb/--/1/33/456', extras },
    });
    expect(await firstValueFrom(links.getLinksToSportsGroupsArray([football], null))).toEqual([
      { id: 1, url: '/br/pre-jogos/futebol/--/1', extras: undefined },
    ]);
  });

  it('links from the page of the popular sports past it', async () => {
    // `//popular/` at the end shrinks to a single slash, which leaves `/br/pre-jogos/` as the
    // section.
    lastPath = '/br/pre-jogos//popular/';
    expect(await firstValueFrom(links.getLinkToSingleSportsGroup(1))).toBe('/br/pre-jogos/futebol/--/1');
  });

  it('links to a level of a match', () => {
    const match = { discipline: football, region: brazil, league } as MatchApi2;
    // The level "region" takes the discipline and the region, ids 1 and 33, and leaves out the
    // league. The match carries its groups, so the answer is a plain string.
    expect(links.getLinkToSportsGroupByMatch(match, 'region', Types.live)).toBe(
      '/en/live/single/futebol/brasil/--/1/33',
    );
  });

  it('gives no link without a group', async () => {
    // Without a default `firstValueFrom` would reject, because the stream ends empty.
    expect(await firstValueFrom(links.getLinkToSingleSportsGroup(null), { defaultValue: 'none' })).toBe('none');
  });

  it.each([
    ['stays when the user went elsewhere meanwhile', '/br/ao vivo', '/br/ao%20vivo'],
    ['opens the group when only a dialog was opened meanwhile', '/br(modal:dialog)', '/en/live/single/futebol/--/1'],
  ])('%s', async (_, meanwhile, end) => {
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/br');
    // Holds the answer back, so that the test can navigate between the question and its answer.
    const answer = new Subject<SportsGroupApi2>();
    getSportsGroupById.mockImplementation((id) => (id === null ? EMPTY : answer));

    links.openSportsGroupFromAnywhere(1, Types.live);
    await router.navigateByUrl(meanwhile);
    answer.next(football);
    // The service collects the groups until the lookups end; without this it would wait forever.
    answer.complete();
    // The router works asynchronously, hence the waiting. An open dialog stays in the address
    // beside the group's page and is cut out before comparing.
    await vi.waitFor(() => expect(router.url.replace('(modal:dialog)', '')).toBe(end));
  });

  it('only logs a failed lookup', () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    getSportsGroupById.mockReturnValue(throwError(() => new Error('offline')));
    links.openSportsGroupFromAnywhere(1);
    // The stubbed lookup fails at once on subscribing, so there is nothing to wait for.
    expect(log).toHaveBeenCalledOnce();
  });
});
