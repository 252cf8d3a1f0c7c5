/*
 * Keeps references in sets, so adding a record twice has no further effect and its content is read
 * only in report.
 */
import { SportsGroupJson } from '@modules/shared/models/offer-json';
import { MarketOffer } from './offer/market-offer';
import type { OfferMatch } from './offer-match';
import { WorldChanges } from './world';

/** Collects what changes, so that each record is told once, as it is at the end. */
export class Changes {
  readonly matches = new Set<OfferMatch>();
  readonly statistics = new Set<OfferMatch>();
  readonly groups = new Set<number>();

  private readonly markets = new Set<MarketOffer>();

  addMarkets(markets: readonly MarketOffer[]): void {
    markets.forEach((market) => this.markets.add(market));
  }

  /**
   * Matches without statistics and group ids missing from the map are left out. The sets aren't
   * emptied, so a second call reports the same records again.
   */
  report(groups: ReadonlyMap<number, SportsGroupJson>): WorldChanges {
    return {
      matches: [...this.matches].map(({ match }) => match),
      markets: [...this.markets].map(({ record }) => record),
      statistics: [...this.statistics].flatMap(({ statistics }) => statistics ?? []),
      groups: [...this.groups].flatMap((id) => groups.get(id) ?? []),
    };
  }
}
