/*
 * Joins one match's public record, its game and its markets, and keeps the three in step. The game
 * moves on through play, waver or patch, which mark the odds as outdated, and a later call of
 * price brings the markets up to date in one go. What changed is collected in the Changes passed
 * in, by the method itself or by the helper it calls. A match goes from coming to live to closed,
 * and both isComing and isClosed are read from the record's state, so there is no second flag to
 * maintain.
 */
import { MarketJson, MatchJson, MatchStateJson, MatchStatisticsJson } from '@modules/shared/models/offer-json';
import { MatchExtras } from './catalogue/match-extras';
import { groupIdsOf } from './catalogue/tree';
import { Changes } from './changes';
import { Fixture } from './fixtures';
import { Game } from './games/game';
import { MatchMarkets } from './offer/match-markets';
import { KindPlace, MarketOffer } from './offer/market-offer';
import { Random } from './random';
import { FinishedMatch, MarketPatch, MatchPatch, Outcome, SelectionPatch } from './world';

/** So long are the markets suspended after a goal. */
const stopSeconds = 5;

/** One match of the world, with its game and its markets. */
export class OfferMatch implements FinishedMatch {
  /**
   * Replaced by a new object at each change, never altered in place, so a reference taken earlier
   * keeps showing the old state.
   */
  match: MatchJson;
  statistics: MatchStatisticsJson | null = null;

  private readonly offer: MatchMarkets;
  /** Seconds until the markets open again after a goal. */
  private stopped = 0;
  /**
   * True while the odds lag behind the game. Beginning, goals, wavering, patches of the moment and
   * the end of a stop set it; price clears it.
   */
  private isUnpriced = false;

  constructor(
    readonly number: number,
    readonly fixture: Fixture,
    private readonly game: Game,
    kinds: readonly KindPlace[],
    extras: MatchExtras,
  ) {
    const { league, home, away, start } = fixture;
    // The state stands after the extras, so they can't override it. The slice cuts the
    // milliseconds off the ISO time.
    this.match = {
      match_id: `${league.provider}:${number}`,
      date: `${new Date(start).toISOString().slice(0, 19)}Z`,
      name: '',
      home: [...home],
      away: [...away],
      home_labels: [...home],
      away_labels: [...away],
      sports_groups_ids: groupIdsOf(league),
      ...extras,
      state: { status: 'open', is_live: false, is_pre: true, is_stale: false, markets_count: 0 },
    };
    const sides = { home: home.join(' / '), away: away.join(' / ') };
    this.offer = new MatchMarkets(this.match.match_id, sides, kinds);
  }

  get markets(): ReadonlyMap<string, MarketJson> {
    return this.offer.records;
  }

  get isComing(): boolean {
    return this.match.state.is_pre && !this.isClosed;
  }

  get isClosed(): boolean {
    return this.match.state.status === 'closed';
  }

  /** Plays what has been played before the world began; false when that was the whole match. */
  catchUp(seconds: number, random: Random): boolean {
    // The game is played in pieces of at most 20 seconds: 50 seconds become 20, 20 and 10.
    for (let left = seconds; left > 0; left -= 20) {
      this.game.play(Math.min(left, 20), random);
    }
    this.setState({ is_live: true, is_pre: false });
    this.refreshStatistics();
    return !this.game.isOver;
  }

  /** Plays the whole match at once. */
  playToTheEnd(random: Random): void {
    while (!this.game.isOver) {
      this.catchUp(600, random);
    }
    // The Changes made here are dropped, so nobody is told of this ending.
    this.close(new Changes());
  }

  get outcomes(): ReadonlyMap<string, Outcome> {
    // Until the game is over an empty outlook goes in. That also holds for a match called off
    // before it began, since patch doesn't end its game.
    return this.offer.outcomes(this.game.isOver ? this.game.outlook() : {});
  }

  openMarkets(count: number, changes: Changes): void {
    // Whether the match is live is read from its state, so catchUp has to come before this for a
    // match already under way.
    changes.addMarkets(this.offer.open(this.game.outlook(), count, this.match.state.is_live));
    this.countMarkets();
  }

  /** The operator never offers quite everything. */
  holdSomeMarketsBack(random: Random): void {
    this.offer.holdSomeBack(random);
    this.countMarkets();
  }

  begin(changes: Changes): void {
    this.setState({ is_live: true, is_pre: false });
    this.refreshStatistics();
    changes.addMarkets(this.offer.openLive(this.game.outlook()));
    changes.statistics.add(this);
    changes.matches.add(this);
    // The live markets have just opened, yet the next price goes over them again and also updates
    // the count of open markets.
    this.isUnpriced = true;
  }

  /** Plays on; the odds follow with `price`. */
  play(seconds: number, random: Random, changes: Changes): void {
    const progress = this.game.play(seconds, random);
    // The stop runs down before a new goal is looked at, so a goal in this step starts the full
    // five seconds afresh. After a goal and five steps of one second, stopped reaches 0 and the
    // markets are due for pricing again.
    if (this.stopped > 0) {
      this.stopped -= seconds;
      this.isUnpriced ||= this.stopped <= 0;
    }
    if (progress !== 'nothing') {
      this.refreshStatistics();
      changes.statistics.add(this);
    }
    if (progress === 'score') {
      this.stopped = stopSeconds;
      this.isUnpriced = true;
    }
    if (this.game.isOver) {
      this.close(changes);
    }
  }

  /** The odds move a little. */
  waver(random: Random): void {
    this.game.waver?.(random);
    this.isUnpriced = true;
  }

  price(changes: Changes): void {
    // Several steps may pass between two calls, but the markets are updated once, from the latest
    // outlook. A closed match is left alone, so its markets aren't priced again.
    if (!this.isUnpriced || this.isClosed) {
      return;
    }
    this.isUnpriced = false;
    // The second argument is true while the stop after a goal lasts.
    changes.addMarkets(this.offer.update(this.game.outlook(), this.stopped > 0));
    this.countMarkets(changes);
  }

  close(changes: Changes): void {
    this.setState({ status: 'closed' });
    changes.addMarkets(this.offer.close());
    this.countMarkets();
    changes.matches.add(this);
  }

  /** A live match that is closed ends with the score that it has; any other one was called off. */
  patch({ status, date, info, streams, integrations, ...moment }: MatchPatch, changes: Changes): void {
    this.patchRecord({ date, info, streams, integrations }, changes);
    // Must be read before close changes the status. A match that isn't live gives false here, so
    // its game is not set as over.
    const isOver = status === 'closed' && this.match.state.is_live;
    // A score is an object, so 0:0 counts as given; period and minute are compared with undefined
    // because 0 is a valid value.
    if (isOver || moment.score || moment.period !== undefined || moment.minute !== undefined) {
      this.game.set?.({ ...moment, isOver });
      this.refreshStatistics();
      changes.statistics.add(this);
      this.isUnpriced = true;
    }
    if (status === 'closed') {
      this.close(changes);
    } else if (status !== undefined) {
      this.setState({ status });
      changes.matches.add(this);
    }
  }

  private patchRecord({ date, info, streams, integrations }: MatchPatch, changes: Changes): void {
    if (date !== undefined || info !== undefined || streams || integrations) {
      const former = this.match;
      // Streams and integrations are merged field by field, so a patch may name just some of them.
      // For info only undefined means unchanged; null replaces what was there.
      this.match = {
        ...former,
        date: date ?? former.date,
        info: info === undefined ? former.info : info,
        streams: { enabled: false, countries: [], stream_provider: null, ...former.streams, ...streams },
        integrations: { ...former.integrations, ...integrations },
      };
      changes.matches.add(this);
    }
  }

  patchMarket(marketId: string, { status, line, fixed_stake: stake }: MarketPatch, changes: Changes): void {
    // Line, stake and status are applied in this order within a single change of the market. A
    // field that is undefined leaves its part as it was.
    const patch = (market: MarketOffer): void => {
      if (line !== undefined) {
        market.moveLine(line);
      }
      if (stake !== undefined) {
        market.fixStake(stake);
      }
      if (status !== undefined) {
        market.hold(status);
      }
    };
    changes.addMarkets(this.offer.change(marketId, patch));
    this.countMarkets(changes);
  }

  holdSelection(marketId: string, selectionId: string, patch: SelectionPatch, changes: Changes): void {
    changes.addMarkets(this.offer.holdSelection(marketId, selectionId, patch));
  }

  moveOdds(marketId: string, index: number, isHigher: boolean, changes: Changes): void {
    changes.addMarkets(this.offer.change(marketId, (market) => market.moveOdds(index, isHigher)));
  }

  private refreshStatistics(): void {
    // Must run after each change of the game, as the record is a copy of that moment. Reporting it
    // is left to the callers.
    this.statistics = {
      match_statistics_id: this.number,
      match_id: this.match.match_id,
      ...this.game.statistics(),
    };
  }

  private countMarkets(changes?: Changes): void {
    const count = this.offer.countOpen();
    // An unchanged count makes no new record and no report. Callers that pass no changes either
    // report the match themselves or leave that to the world.
    if (count !== this.match.state.markets_count) {
      this.setState({ markets_count: count });
      changes?.matches.add(this);
    }
  }

  private setState(state: Partial<MatchStateJson>): void {
    this.match = { ...this.match, state: { ...this.match.state, ...state } };
  }
}
