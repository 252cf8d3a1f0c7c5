import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { Subject } from 'rxjs';
import {
  AddMarketEvent,
  AddSportsGroupEvent,
  Incoming,
  ServerMessage,
  UpdateMarketEvent,
  UpdateSportsGroupEvent,
} from './websocket-messages';

/** Tells the keepers of the offer's lists what each record that arrives means for them. */
export abstract class WebsocketOfferEvents {
  /** Each record of a match as it comes, on each channel that is open for it. */
  readonly matchTold = new Subject<Incoming<Match>>();
  readonly addMarket = new Subject<AddMarketEvent>();
  readonly updateMarket = new Subject<UpdateMarketEvent>();
  readonly addSportsGroup = new Subject<AddSportsGroupEvent>();
  readonly updateSportsGroup = new Subject<UpdateSportsGroupEvent>();

  /** The markets of the open match. */
  getMarkets?: () => readonly Market[] | undefined;
  getSportsGroups?: () => SportsGroup[] | undefined;

  /** Whether the message was a record of the offer. */
  protected publishOfferRecord(message: ServerMessage): boolean {
    const channel = message.channel ?? '';
    if (channel.includes('matches')) {
      this.publishMatch(message as Incoming<Match>);
    } else if (channel.includes('markets')) {
      this.publishMarket(message as Incoming<Market>);
    } else if (channel.includes('sportsGroups')) {
      this.publishSportsGroup(message as Incoming<SportsGroup>);
    } else {
      return false;
    }
    return true;
  }

  /** A match that is over is no longer shown. */
  private publishMatch(incoming: Incoming<Match>): void {
    const isOver = incoming.isLive === false && incoming.isPre === false;
    this.matchTold.next(isOver ? { ...incoming, isVisible: false } : incoming);
  }

  private publishMarket(incoming: Incoming<Market>): void {
    const markets = this.getMarkets?.();
    if (markets) {
      const index = indexOfRecord(markets, incoming);
      if (index < 0) {
        this.addMarket.next({ incoming });
      } else {
        this.updateMarket.next({ incoming, index });
      }
    }
  }

  private publishSportsGroup(incoming: Incoming<SportsGroup>): void {
    const groups = this.getSportsGroups?.();
    if (groups) {
      const index = indexOfRecord(groups, incoming);
      if (index < 0) {
        this.addSportsGroup.next({ incoming });
      } else {
        this.updateSportsGroup.next({ incoming, index });
      }
    }
  }
}

function indexOfRecord(list: readonly { id: unknown }[], record: { id: unknown }): number {
  return list.findIndex(({ id }) => id === record.id);
}
