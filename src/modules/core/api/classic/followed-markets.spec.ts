import { TestBed } from '@angular/core/testing';
import { Market } from '@modules/shared/models/market';
import { FollowedMarkets } from './followed-markets';

const market = (id: number, isVisible = true) => ({
  ...new Market({ id, matchId: 1, isVisible, selections: [] }),
  channel: 'markets_1',
});

it('keeps what has opened since the question left, and brings back nothing that has closed', () => {
  const followed = TestBed.runInInjectionContext(() => new FollowedMarkets());
  followed.follow(1);
  followed.replaceMarkets(1, [market(7), market(8)]);
  const askedAt = performance.now() - 1;
  followed.addMarket({ incoming: market(9) });
  followed.updateMarket({ index: 0, incoming: market(7, false) });

  const seen = () => followed.markets.value.map(({ id, isVisible }) => [id, isVisible]);
  followed.replaceMarkets(1, [market(7), market(8)], askedAt);
  expect(seen()).toEqual([
    [7, false],
    [8, true],
    [9, true],
  ]);
  followed.replaceMarkets(1, [market(8)], performance.now() + 1);
  expect(seen()).toEqual([[8, true]]);
});
