import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { Subject } from 'rxjs';
import {
  AddMarketEvent,
  AddMatchEvent,
  AddSportsGroupEvent,
  CopyMatchEvent,
  Incoming,
  ServerMessage,
  UpdateMarketEvent,
  UpdateMatchEvent,
  UpdateSportsGroupEvent,
} from './websocket-messages';

/** The list of all live matches. */
const ALL_MATCHES = 'matches_1';
/** The top list of live matches: the server alone decides what it holds. */
const TOP_LIVE_MATCHES = 'matches_live';

/** Tells the keepers of the offer's lists what each record that arrives means for them. */
export abstract class WebsocketOfferEvents {
  /** Each record of a match as it comes, whether or not a list holds the match. */
  readonly matchTold = new Subject<Incoming<Match>>();
  readonly addMatch = new Subject<AddMatchEvent>();
  readonly updateMatch = new Subject<UpdateMatchEvent>();
  readonly copyMatch = new Subject<CopyMatchEvent>();
  readonly addMarket = new Subject<AddMarketEvent>();
  readonly updateMarket = new Subject<UpdateMarketEvent>();
  readonly addSportsGroup = new Subject<AddSportsGroupEvent>();
  readonly updateSportsGroup = new Subject<UpdateSportsGroupEvent>();

  /** The list that is kept for a channel's key. */
  getMatches?: (channelKey: string) => Match[] | undefined;
  /** The keys of the lists that a message's channel concerns. */
  getChannels?: (channel: string) => readonly string[];
  /** The markets of the open match. */
  getMarkets?: () => Market[] | undefined;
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

  private publishMatch(incoming: Incoming<Match>): void {
    const isOver = incoming.isLive === false && incoming.isPre === false;
    if (isOver) {
      incoming.isVisible = false;
    }
    this.matchTold.next(incoming);
    for (const key of this.getChannels?.(incoming.channel) ?? []) {
      const matches = this.getMatches?.(key);
      if (matches) {
        this.publishMatchTo(matches, incoming);
      }
    }
  }

  private publishMatchTo(matches: Match[], incoming: Incoming<Match>): void {
    const index = indexOfRecord(matches, incoming);
    if (index >= 0 || incoming.channel === TOP_LIVE_MATCHES) {
      this.updateMatch.next({ matches, incoming, index });
      return;
    }
    const match = this.getMatches?.(ALL_MATCHES)?.find(({ id }) => id === incoming.id);
    if (match) {
      this.copyMatch.next({ matches, match });
    } else {
      this.addMatch.next({ matches, incoming });
    }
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
