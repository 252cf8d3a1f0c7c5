import { RecentChanges } from '@modules/shared/helpers/recent-changes';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { recordsFromJson } from '@modules/shared/models/records-from-json';
import { defer, EMPTY, finalize, merge, Observable, of, Subject } from 'rxjs';
import { FollowedList, FollowedListOptions } from './followed-list';
import { MarketsBatch, WaitingEntries } from './markets-batch';
import {
  isMatchChanged,
  isSameButOdds,
  isSameNews,
  MatchNews,
  newMarketsOf,
  readNews,
  updateMarket,
  updateMatch,
  withPeriod,
} from './match-changes';
import { Incoming } from './websocket-messages';

const PRIMARY_MARKET_INTERVAL_TIME = 3000;
/** Until a new match that could not be loaded is asked for again, if there is news of it. */
const RETRY_TIME = 3000;
/** In which the odds on a screen change together: nobody reads faster, and each drawing costs as much as many odds. */
const ODDS_INTERVAL = 100;

type MatchId = Match['id'];

export interface MatchUpdate {
  readonly action: 'add' | 'update';
  readonly match: Match;
  /** Its columns have new markets. */
  readonly primaryMarketsChanged?: true;
}

/**
 * Keeps the matches of all lists as the socket tells: one record for each match, however many lists hold it, and a new
 * one for each change.
 */
export class FollowedMatches {
  /** Odds that nobody looks at are left out. */
  readonly matchUpdater = new Subject<MatchUpdate>();

  private readonly records = new Map<MatchId, Match>();
  /** Odds that their records take up when somebody reads them. */
  private readonly unread = new Map<MatchId, MatchNews>();
  private readingTimer?: ReturnType<typeof setTimeout>;
  private readonly lists = new Set<FollowedList>();
  /** For whoever follows a single match. */
  private readonly subjects = new Map<MatchId, Subject<Match>>();
  /** Matches to be loaded, with the lists that wait for them. */
  private readonly waiting = new Map<MatchId, Set<FollowedList>>();
  private readonly news = new RecentChanges<MatchNews>();
  /** The news that a record holds already: each comes once on every channel of its match. */
  private readonly newsOfRecords = new WeakMap<Match, MatchNews>();
  private readonly newMarkets = new MarketsBatch<MatchId>(PRIMARY_MARKET_INTERVAL_TIME, (markets, entries) =>
    this.addPrimaryMarkets(markets, entries),
  );

  constructor(
    private readonly getMatchById: (id: MatchId) => Promise<Match>,
    /** Whether its page is open, or a bet on it is in the betslip. */
    private readonly isOpen: (id: MatchId) => boolean,
  ) {}

  open(options: FollowedListOptions): FollowedList {
    const list = new FollowedList(options);
    this.lists.add(list);
    return list;
  }

  close(list: FollowedList): void {
    this.lists.delete(list);
    this.forgetUnlisted(list.ids);
  }

  /** Their odds may be older than those that `getMatchSubject` gives. */
  matchesOf({ ids }: FollowedList): Match[] {
    return ids.flatMap((id) => this.records.get(id) ?? []);
  }

  /**
   * Fills the list with the answer to a request that left at `askedAt`, on the clock of `performance.now()`. What the
   * socket has told since holds over it.
   */
  replace(list: FollowedList, matches: readonly Match[], askedAt: number): void {
    const former = list.ids;
    const news = this.news.since(askedAt);
    for (const match of matches) {
      this.keep(withPeriod(match), news.get(String(match.id)));
    }
    list.replace(
      matches.map(({ id }) => id),
      askedAt,
    );
    this.forgetUnlisted(former);
  }

  /**
   * A screen has loaded the match with all its markets, after what its lists have missed: its record has the state and
   * the odds of now, too.
   */
  renew({ id, isLive, isPre, isSuspended, isVisible }: Match, markets: readonly Market[], askedAt: number): void {
    const record = this.read(id);
    if (record) {
      const current = new Map(markets.map((market) => [market.id, market]));
      const primaryMarkets = record.primaryMarkets?.map((market) => {
        const latest = current.get(market.id);
        return latest ? updateMarket(market, latest) : market;
      });
      const match = { ...record, isLive, isPre, isSuspended, isVisible, primaryMarkets };
      this.keep(match, this.news.since(askedAt).get(String(id)));
    }
  }

  /** The record of a match in any list at each of its changes; the last one at once. */
  getMatchSubject(matchId: MatchId): Observable<Match> {
    const id = Number(matchId);
    return defer(() => {
      const record = this.read(id);
      const subject = this.subjects.get(id) ?? new Subject<Match>();
      this.subjects.set(id, subject);
      return merge(record ? of(record) : EMPTY, subject).pipe(
        finalize(() => {
          if (!subject.observed) {
            this.subjects.delete(id);
          }
        }),
      );
    });
  }

  tell(incoming: Incoming<Match>): void {
    const [news] = recordsFromJson([incoming], readNews);
    if (!news) {
      return;
    }
    const { id } = news;
    const record = this.records.get(id);
    this.news.add(String(id), news);
    const former = this.unread.get(id) ?? (record && this.newsOfRecords.get(record));
    if (record && !(former && isSameNews(former, news))) {
      if (former && !this.isOpen(id) && isSameButOdds(former, news)) {
        this.unread.set(id, news);
        // Of hundreds of matches in a list, a screen shows ten.
        if (this.subjects.has(id)) {
          this.readingTimer ??= setTimeout(() => this.readShown(), ODDS_INTERVAL);
        }
      } else {
        this.matchUpdater.next({ action: 'update', match: this.keep(record, news) });
      }
    }
    if (news.isLive && news.isVisible) {
      [...this.lists].filter((list) => list.isOpenFor(incoming)).forEach((list) => this.addTo(list, id));
    }
  }

  private readShown(): void {
    this.readingTimer = undefined;
    for (const id of this.unread.keys()) {
      const match = this.subjects.has(id) && this.read(id);
      if (match) {
        this.matchUpdater.next({ action: 'update', match });
      }
    }
  }

  /** The record as it stands now. */
  private read(id: MatchId): Match | undefined {
    const record = this.records.get(id);
    const news = this.unread.get(id);
    return record && news ? this.keep(record, news) : record;
  }

  /** Whoever shows the match hears of its new record. */
  private keep(record: Match, news?: MatchNews): Match {
    const match = news ? updateMatch(record, news) : record;
    const former = this.records.get(match.id);
    this.records.set(match.id, match);
    this.unread.delete(match.id);
    if (news) {
      this.newsOfRecords.set(match, news);
      newMarketsOf(match, news).forEach(({ id }) => this.newMarkets.set(id, match.id));
    }
    this.subjects.get(match.id)?.next(match);
    if (former && isMatchChanged(former, match)) {
      this.listsWith(match.id).forEach((list) => list.changed$.next());
    }
    return match;
  }

  private addTo(list: FollowedList, id: MatchId): void {
    const match = this.read(id);
    const waiting = this.waiting.get(id);
    if (match) {
      list.add(id);
      this.matchUpdater.next({ action: 'add', match });
    } else if (waiting) {
      waiting.add(list);
    } else {
      this.waiting.set(id, new Set([list]));
      void this.load(id);
    }
  }

  /** The socket doesn't tell all of a match, so a new one is loaded before it is shown. */
  private async load(id: MatchId): Promise<void> {
    const match = await this.getMatchById(id).catch(() => undefined);
    if (!match) {
      setTimeout(() => this.waiting.delete(id), RETRY_TIME);
      return;
    }
    const lists = [...(this.waiting.get(id) ?? [])].filter((list) => this.lists.has(list));
    this.waiting.delete(id);
    if (lists.length > 0) {
      const group = match.group ?? (match.sportsGroups.length === 3 ? match.sportsGroups[0] : undefined);
      const whole = this.keep(withPeriod({ ...match, group }), this.news.get(String(id)));
      lists.forEach((list) => list.add(id));
      this.matchUpdater.next({ action: 'add', match: whole });
    }
  }

  private addPrimaryMarkets(markets: readonly Market[], entries: WaitingEntries<MatchId>): void {
    for (const market of markets) {
      const match = this.read(entries.get(market.id) ?? NaN);
      // It may have changed since the request left, or be gone again.
      const news = match && this.newsOfRecords.get(match);
      const [missing] = news ? newMarketsOf(match, news).filter(({ id }) => id === market.id) : [];
      if (match && news && missing) {
        const primaryMarkets = [...(match.primaryMarkets ?? []), updateMarket(market, missing)];
        this.newsOfRecords.set(this.keep({ ...match, primaryMarkets }), news);
        // What a list can show depends on the columns of its matches.
        this.listsWith(match.id).forEach((list) => list.changed$.next());
      }
    }
    for (const id of new Set(entries.values())) {
      const match = this.read(id);
      if (match) {
        this.matchUpdater.next({ action: 'update', primaryMarketsChanged: true, match });
      }
    }
  }

  private listsWith(id: MatchId): FollowedList[] {
    return [...this.lists].filter((list) => list.has(id));
  }

  private forgetUnlisted(ids: readonly MatchId[]): void {
    for (const id of ids) {
      if (this.listsWith(id).length === 0) {
        this.records.delete(id);
        this.unread.delete(id);
      }
    }
  }
}
