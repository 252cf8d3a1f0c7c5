/*
 * Puts the view for the top of the sports tree and the view for a sport on one page, and checks
 * through the router which of them shows leagues. The recommendations are fixed, and a counter
 * tells how often their leagues are subscribed to. The tests read the rendered text, then press
 * the link to all leagues or a single league and look at where that leads.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SportsGroupsApi2Service } from '@modules/core/api-repository/sports-groups-api2.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { SportsGroupCountApi2 } from '@modules/shared/models/sports-group-count-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { provideRouterState } from '@store/router-state.providers';
import { defer, NEVER, of } from 'rxjs';
import { SportsGroupsGridViewRecommendationsDisciplineComponent } from './sports-groups-grid-view-recommendations-discipline.component';
import { SportsGroupsGridViewRecommendationsComponent } from './sports-groups-grid-view-recommendations.component';

const league = (id: number, prematch: number) =>
  new SportsGroupWithCountApi2(id, `Liga ${id}`, new SportsGroupCountApi2(prematch), 2, 1, '');
/**
 * The label is what the page shows as the name of the sport's icon.
 */
const sport = (id: number, label: string) => new SportsGroupWithCountApi2(id, '', null, null, 1, label);

/**
 * Both views are present at every address, so each has to decide for itself whether the level is
 * its own.
 */
@Component({
  imports: [SportsGroupsGridViewRecommendationsComponent, SportsGroupsGridViewRecommendationsDisciplineComponent],
  template: `
    <sports-groups-grid-view-recommendations />
    <sports-groups-grid-view-recommendations-discipline />
  `,
})
class LevelComponent {}

describe('the recommended leagues above a level of the sports tree', () => {
  const openSportsGroupFromAnywhere = vi.fn();
  let readers: number;
  let harness: RouterTestingHarness;

  beforeEach(async () => {
    readers = 0;
    // League 8 has no coming matches and must not appear in any of the expected texts.
    const leagues = [league(7, 3), league(8, 0), league(9, 5), league(4, 1)];
    const football = sport(1, 'soccer');
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', component: LevelComponent }]),
        provideRouterState(),
        { provide: OfferRefreshService, useValue: { refresh$: NEVER, offerRefresh$: NEVER } },
        { provide: SportsGroupsRepository, useValue: {} },
        { provide: SportsGroupsApi2Service, useValue: { openSportsGroupFromAnywhere } },
        { provide: MatchesRepository, useValue: {} },
        {
          provide: RecommendationsShared,
          useValue: {
            promotedRegularLeaguesShared$: defer(() => {
              // Runs once for each subscription, so the counter shows whether a view reads the
              // leagues at all.
              readers++;
              return of(leagues);
            }),
            disciplinesForPromotedLeagues$: of({ 7: football, 9: football, 4: sport(4, 'tennis') }),
            resolvedAllRecommendedSubcategories$: NEVER,
          },
        },
      ],
    });
    harness = await RouterTestingHarness.create();
  });

  async function open(address: string): Promise<HTMLElement> {
    await harness.navigateByUrl(address);
    // Renders what the navigation brought, as the page is read right afterwards.
    harness.detectChanges();
    return harness.routeNativeElement!;
  }

  // The top shows leagues 7, 9 and 4, and a sport's page only its own. A single league, as for
  // tennis, stands without the link to all. Boxing has none, so its page stays blank though the
  // leagues were read. On a region's page they are not even subscribed to. The 1 elsewhere means
  // that only one of the two views reads them.
  it.each([
    ['/br/pre-jogos/', 'recomendado exibir tudo soccer Liga 7 3 soccer Liga 9 5 tennis Liga 4 1', 1],
    ['/br/pre-jogos/futebol/--/1/', 'recomendado exibir tudo soccer Liga 7 3 soccer Liga 9 5', 1],
    ['/br/pre-jogos/tenis/--/4/', 'recomendado tennis Liga 4 1', 1],
    ['/br/pre-jogos/boxe/--/5/', '', 1],
    ['/br/pre-jogos/futebol/brasil/--/1/2/', '', 0],
  ])('of %s', async (address, text, expectedReaders) => {
    const page = await open(address);
    // An icon has its name only in an attribute, so it is copied into the text to be compared with
    // the rest.
    page.querySelectorAll('zvk-icon').forEach((icon) => (icon.textContent = icon.getAttribute('name')));
    // Headline and rows are read child by child in page order, and joined with single spaces.
    const parts = [...page.querySelectorAll('.sb-headline > *, .sports-group > *')].map((part) =>
      part.textContent.trim(),
    );
    expect([parts.join(' '), readers]).toEqual([text, expectedReaders]);
  });

  // From the top the link leads to the page of recommendations, and from a sport to a page that
  // names its leagues, here 7 and 9. The query a=3 is kept in both cases.
  it.each([
    ['/br/pre-jogos/?a=3', '/br/pre-jogos/recomenda%C3%A7%C3%B5es?a=3'],
    ['/br/pre-jogos/futebol/--/1?a=3', '/br/pre-jogos/multiple--?a=3&leagues=7,9'],
  ])('are all shown with the query of %s', async (address, target) => {
    const page = await open(address);
    page.querySelector<HTMLElement>('.sb-headline__action')!.click();
    // The router navigates asynchronously, so the address is not yet new right after the click.
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(target));
  });

  it('open their pages', async () => {
    const page = await open('/br/pre-jogos/');
    // The first row is league 7, whose id has to reach the service together with the kind for
    // coming matches.
    page.querySelector<HTMLElement>('.sports-group')!.click();
    expect(openSportsGroupFromAnywhere).toHaveBeenCalledWith(7, OpenSportsGroupNavigationTypes.prematch);
  });
});
