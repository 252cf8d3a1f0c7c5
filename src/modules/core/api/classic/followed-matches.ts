import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Observable, ReplaySubject, Subject } from 'rxjs';
import { updateMarket, updateMatch } from './match-changes';
import { MarketsBatch, WaitingEntries } from './markets-batch';
import { AddMatchEvent, CopyMatchEvent, Incoming, UpdateMatchEvent } from './websocket-messages';

const PRIMARY_MARKET_INTERVAL_TIME = 3000;

export interface MatchUpdate {
  readonly action: 'add' | 'update';
  readonly match: Match;
  /** Its columns have new markets. */
  readonly primaryMarketsChanged?: true;
}

/** The matches that lack a market, each list's own record, with what the socket has told of them last. */
type MatchesWithoutMarket = ReadonlyMap<Match, Match>;

/** Keeps the matches of all lists as the socket tells. The records and the lists change in place. */
export class FollowedMatches {
  readonly matchUpdater = new Subject<MatchUpdate>();

  private readonly matchesMap = new Map<number, ReplaySubject<Match>>();
  /** What the socket has told last of records that aren't whole yet: the whole one may be older. */
  private readonly newsOfIncoming = new WeakMap<Match, Incoming<Match>>();
  private readonly primaryMarketsMap = new MarketsBatch<MatchesWithoutMarket>(
    PRIMARY_MARKET_INTERVAL_TIME,
    (markets, entries) => this.addPrimaryMarkets(markets, entries),
  );

  constructor(private readonly getMatchById: (id: Match['id']) => Promise<Match>) {}

  getMatchSubject(id: Match['id']): Observable<Match> {
    return this.subjectOf(id);
  }

  /** The list holds what the socket told until the whole record is there. */
  async addMatch({ matches, incoming }: AddMatchEvent): Promise<void> {
    if (!incoming.isLive || !incoming.isVisible || matches.some(({ id }) => id === incoming.id)) {
      return;
    }
    matches.push(incoming);
    const match = await this.getMatchById(incoming.id).catch(() => undefined);
    const index = matches.indexOf(incoming);
    if (match && index >= 0) {
      match.group ??= match.sportsGroups.length === 3 ? match.sportsGroups[0] : undefined;
      matches[index] = match;
      this.announce({ action: 'add', match });
      const news = this.newsOfIncoming.get(incoming);
      if (news) {
        this.updateMatch({ matches, incoming: news, index });
      }
    }
  }

  copyMatch({ matches, match }: CopyMatchEvent): void {
    if (isIncoming(match)) {
      void this.addMatch({ matches, incoming: match });
    } else {
      matches.push(match);
      this.announce({ action: 'add', match });
    }
  }

  updateMatch({ matches, incoming }: UpdateMatchEvent): void {
    const match = matches.find(({ id }) => id === incoming.id);
    if (match) {
      if (isIncoming(match)) {
        this.newsOfIncoming.set(match, incoming);
      }
      for (const { id } of updateMatch(match, incoming)) {
        this.primaryMarketsMap.set(id, new Map(this.primaryMarketsMap.get(id)).set(match, incoming));
      }
      this.matchUpdater.next({ action: 'update', match: { ...match } });
      this.subjectOf(match.id).next(match);
    }
  }

  private addPrimaryMarkets(markets: readonly Market[], entries: WaitingEntries<MatchesWithoutMarket>): void {
    for (const market of markets) {
      entries.get(market.id)?.forEach((incoming, match) => {
        const news = incoming.primaryMarkets?.find(({ id }) => id === market.id);
        if (news) {
          updateMarket(market, news);
        }
        const held = (match.primaryMarkets ??= []);
        if (!held.some(({ id }) => id === market.id)) {
          held.push(market);
        }
      });
    }
    for (const match of [...entries.values()].flatMap((matches) => [...matches.keys()])) {
      this.announce({ action: 'update', primaryMarketsChanged: true, match });
    }
  }

  private announce(update: MatchUpdate): void {
    this.matchUpdater.next(update);
    this.subjectOf(update.match.id).next(update.match);
  }

  private subjectOf(matchId: Match['id']): ReplaySubject<Match> {
    const id = Number(matchId);
    let subject = this.matchesMap.get(id);
    if (!subject) {
      subject = new ReplaySubject(1);
      this.matchesMap.set(id, subject);
    }
    return subject;
  }
}

/** Whether the record is still what the socket told, which isn't all of it. */
function isIncoming(match: Match): match is Incoming<Match> {
  return 'channel' in match;
}
