import { MarketJson } from '@modules/shared/models/offer-json';
import { Outlook } from '../games/game';
import { Random } from '../random';
import { Outcome, SelectionPatch } from '../world';
import { Sides } from './market-kind';
import { KindPlace, MarketOffer } from './market-offer';
import { OpenMarket, marketsOf, openingOffer } from './opening-offer';

/** A list shows another line of a kind only when its own has got this uneven. */
const unevenLine = 0.22;

/** All markets of one match. The id of a market is that of its match and three digits more: there are at most 1,000. */
export class MatchMarkets {
  readonly records = new Map<string, MarketJson>();

  private readonly offers = new Map<string, MarketOffer>();
  private readonly offersByKind = new Map<KindPlace, MarketOffer[]>();

  constructor(
    private readonly matchId: string,
    private readonly sides: Sides,
    private readonly places: readonly KindPlace[],
  ) {}

  open(outlook: Outlook, count: number, isLive: boolean): MarketOffer[] {
    const offers = openingOffer(this.places, outlook, count, isLive).map((market) => this.add(market));
    this.chooseLines();
    return this.publish(offers);
  }

  /** Markets that only live matches have. */
  openLive(outlook: Outlook): MarketOffer[] {
    const places = this.places.filter(({ kind }) => kind.isLiveOnly);
    return this.publish(
      places.flatMap((place) => marketsOf(place, outlook[place.kind.subject] ?? [])).map((market) => this.add(market)),
    );
  }

  /** The operator holds some markets and selections back. */
  holdSomeBack(random: Random): void {
    for (const offer of this.offers.values()) {
      if (random.happens(0.03) && !offer.record.is_primary) {
        offer.hold(random.pick(['suspended', 'suspended', 'closed']));
      } else if (random.happens(0.01)) {
        const { selection_id: id } = random.pick(offer.record.selections ?? []);
        offer.holdSelection(id, { status: random.pick(['suspended', 'closed']) });
      }
    }
    this.publish([...this.offers.values()]);
  }

  /** New odds and states for all; gives the markets that changed. */
  update(outlook: Outlook, isStopped: boolean): MarketOffer[] {
    const changed = [...this.offers.values()].filter((offer) => offer.update(outlook, isStopped));
    return this.publish(
      isStopped ? changed : [...new Set([...changed, ...this.openNewLines(outlook), ...this.chooseLines()])],
    );
  }

  close(): MarketOffer[] {
    return this.publish([...this.offers.values()].filter((offer) => offer.hold('closed')));
  }

  /** Lets a control change one market. */
  change(marketId: string, change: (offer: MarketOffer) => void): MarketOffer[] {
    const offer = this.offers.get(marketId);
    if (!offer) {
      return [];
    }
    change(offer);
    return this.publish([offer]);
  }

  /** Gives nothing when the market has no such selection. */
  holdSelection(marketId: string, selectionId: string, patch: SelectionPatch): MarketOffer[] {
    return this.offers.get(marketId)?.hasSelection(selectionId)
      ? this.change(marketId, (market) => market.holdSelection(selectionId, patch))
      : [];
  }

  outcomes(final: Outlook): ReadonlyMap<string, Outcome> {
    return new Map([...this.offers.values()].flatMap((offer) => offer.outcomes(final)));
  }

  countOpen(): number {
    let count = 0;
    for (const { state } of this.records.values()) {
      count += state.status === 'closed' ? 0 : 1;
    }
    return count;
  }

  private publish(offers: MarketOffer[]): MarketOffer[] {
    for (const { record } of offers) {
      this.records.set(record.market_id, record);
    }
    return offers;
  }

  private add({ place, line, shares }: OpenMarket): MarketOffer {
    const marketId = `${this.matchId}${String((this.offers.size + 1) % 1000).padStart(3, '0')}`;
    const offer = new MarketOffer(place, line, { matchId: this.matchId, marketId }, this.sides);
    offer.price(shares, false);
    this.offers.set(marketId, offer);
    this.offersByKind.set(place, [...(this.offersByKind.get(place) ?? []), offer]);
    return offer;
  }

  /** Where the expected result has moved on, the lines follow it. */
  private openNewLines(outlook: Outlook): MarketOffer[] {
    return this.places.flatMap((place) => {
      const offers = place.kind.lines?.step ? this.openOffers(place) : [];
      const chances = outlook[place.kind.subject];
      if (offers.length === 0 || !chances || offers.some(({ imbalance }) => imbalance < unevenLine)) {
        return [];
      }
      return marketsOf(place, chances)
        .slice(0, 3)
        .filter(({ line }) => !offers.some((offer) => offer.line === line))
        .map((market) => this.add(market));
    });
  }

  /** In match lists a kind shows one line, the most even one. */
  private chooseLines(): MarketOffer[] {
    return this.places.flatMap((place) => {
      if (!place.kind.lines || !place.columnId) {
        return [];
      }
      const offers = this.openOffers(place);
      const [best] = offers.toSorted((a, b) => a.imbalance - b.imbalance);
      const shown = offers.find(({ record }) => record.primary_column);
      const main = shown && shown.imbalance < unevenLine ? shown : best;
      return (this.offersByKind.get(place) ?? []).filter((offer) => offer.setMain(offer === main));
    });
  }

  private openOffers(place: KindPlace): MarketOffer[] {
    return (this.offersByKind.get(place) ?? []).filter(({ record }) => record.state.status !== 'closed');
  }
}
