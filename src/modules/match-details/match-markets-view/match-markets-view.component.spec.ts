/*
 * Checks when a label that was pinned early starts to count for the chosen tab of the match view.
 * The view runs with an empty template and stubbed sources, while the favourites service is the
 * real one: the test pins through it, the view reports opened labels to it, and the test reads the
 * result from it.
 */
import { TestBed } from '@angular/core/testing';
import { FavouriteMarketsService } from '@modules/markets-list/favourite-markets.service';
import { MarketsDescRequester } from '@modules/matches-container/engine/markets-desc-requester.service';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { LinkActiveService } from '@modules/shared/services/page/link-active.service';
import { market, marketNames, match } from '@testing/offer-records';
import { BehaviorSubject, of } from 'rxjs';
import { MatchMarketsViewComponent } from './match-markets-view.component';

it('lets the user see pinned markets alone as soon as one opens in the chosen tab', () => {
  const names = new Map(['a', 'c'].map((id) => [id, marketNames(id, 'bc:1')]));
  const isOff$ = new BehaviorSubject(false);
  // The view reads the names and the player bets' streams with `requireSync`, so their stubs must
  // emit at once. A plain Subject here would make the creation of the component throw.
  TestBed.configureTestingModule({
    providers: [
      { provide: LinkActiveService, useValue: { isBetbuilderLinkActive$: isOff$ } },
      { provide: MatchesDataSelectors, useValue: { isMarketsLoaded: () => of(true) } },
      {
        provide: MarketsDescRequester,
        useValue: {
          marketsDescById$: new BehaviorSubject(names),
          marketsGroupsDescById$: new BehaviorSubject(new Map()),
        },
      },
      {
        provide: PlayerBetsService,
        useValue: { isPlayerBetsWidgetAvailable$: isOff$, isMatchPlayerBetsActive$: isOff$ },
      },
    ],
  }).overrideComponent(MatchMarketsViewComponent, { set: { template: '' } });
  const favourites = TestBed.inject(FavouriteMarketsService);
  const fixture = TestBed.createComponent(MatchMarketsViewComponent);
  const open = (id: string, groupId: number) =>
    market(id, 'bc:1', undefined, { label: id, markets_group: { markets_group_id: groupId, name: '' } });
  // The labels are reported in an effect, so the answer is read only after change detection and
  // the tick.
  const canShowPins = (...markets: ReturnType<typeof open>[]) => {
    fixture.componentRef.setInput('markets', markets);
    fixture.detectChanges();
    TestBed.tick();
    return favourites.isAnyFirstContainerFavouriteMarketAdded;
  };
  fixture.componentRef.setInput('match', match('bc:1'));
  favourites.toggleMarket({ label: 'c' });
  expect(canShowPins(open('a', 1))).toBe(false);
  // Market c stands in group 2 while the view is on group 1, so its label isn't reported.
  expect(canShowPins(open('a', 1), open('c', 2)), 'in another tab').toBe(false);
  expect(canShowPins(open('a', 1), open('c', 1))).toBe(true);
});
