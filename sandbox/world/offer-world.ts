/*
 * Holds all matches of the sandbox and moves them through time. Matches wait in coming, move to
 * live when their start is reached, then stay among the closed ones for a while before they go to
 * the archive. The two maps find a match by id or number during all of that. Time passes only
 * through advance, which plays in small steps, lets the calendar keep up after each one and prices
 * the matches at the end. One shared random source serves all matches, so an extra or missing draw
 * changes everything after it.
 */
import { PrimaryColumnJson, SportsGroupJson } from '@modules/shared/models/offer-json';
import { greatMatchMarketCount, isGreatMatch, marketCountOf } from './catalogue/match-extras';
import { greatMatchKinds, kindsOf, primaryColumns, sportsGroups } from './catalogue/tree';
import { Archive } from './archive';
import { Calendar } from './calendar';
import { Changes } from './changes';
import { createMatch } from './create-match';
import { Fixture } from './fixtures';
import { Game } from './games/game';
import { OfferMatch } from './offer-match';
import { KindPlace } from './offer/market-offer';
import { Random } from './random';
import { GroupPatch, MatchPatch, World, WorldOptions } from './world';

/** Closed matches stay so long. */
const farewellMs = 10 * 60_000;

/** What football has without the markets of great matches. */
const usualMarketsAtMost = 40;

/** Long leaps are taken in steps of so many seconds. */
const longStep = 15;

/** So often a second do the odds of a live match move by themselves. */
const liveMoves = 0.12;

/** So many coming matches have new odds every second. */
const comingMoves = 2;

/** What is on offer at one moment, and how it goes on. */
export class OfferWorld implements World {
  readonly groups = new Map<number, SportsGroupJson>(sportsGroups().map((group) => [group.sports_group_id, group]));
  readonly columns: readonly PrimaryColumnJson[] = primaryColumns();
  readonly matches = new Map<string, OfferMatch>();
  readonly matchesByNumber = new Map<number, OfferMatch>();
  readonly combinations: (readonly string[])[] = [];
  readonly calendar: Calendar;
  readonly archive: Archive;
  readonly random: Random;
  /** Only its clock moves. */
  readonly isQuiet: boolean;
  /**
   * A match closed by a patch stays in here until the next step of play sorts it out.
   */
  live: OfferMatch[] = [];
  /** The next one stands last. */
  coming: OfferMatch[] = [];

  /**
   * In order of closing, the oldest first; sayFarewell relies on that.
   */
  private closed: { match: OfferMatch; since: number }[] = [];
  /**
   * Raised before use, so the first match gets 7001.
   */
  private lastNumber = 7000;

  constructor(
    seed: number,
    public now: number,
    private readonly options: WorldOptions,
  ) {
    this.random = new Random(seed);
    // Naming either option is enough, even with the value 0.
    this.isQuiet = options.live !== undefined || options.markets !== undefined;
    this.archive = new Archive(seed, now);
    this.calendar = new Calendar(this);
    // Comes last because the calendar works on this world and needs the fields set above. The
    // Changes are dropped, as a world just made has nobody to notify.
    this.calendar.open(options.live, new Changes());
  }

  advance(seconds: number, changes: Changes): void {
    if (this.isQuiet) {
      this.now += 1000 * seconds;
      return;
    }
    // 100 seconds are played as six steps of 15 and one of 10, while 60 seconds are 60 steps of
    // one.
    const step = seconds > 60 ? longStep : 1;
    for (let left = seconds; left > 0; left -= step) {
      this.play(Math.min(left, step), changes);
      this.calendar.keepUp(changes);
    }
    // Pricing waits until all steps are done, so a long leap reports just the final odds.
    this.live.forEach((match) => match.price(changes));
    this.coming.forEach((match) => match.price(changes));
  }

  addComing(fixture: Fixture, changes: Changes, game?: Game, kinds = this.kindsFor(fixture)): void {
    const match = createMatch(++this.lastNumber, fixture, this.random, game, kinds);
    // Keeps the list sorted from the latest start to the earliest. With starts 30, 20, 10 a new 20
    // goes in right after 30, so of two equal starts the one added first begins first. If none
    // starts later, the index is -1 and the match goes to the front.
    const place = this.coming.findLastIndex((other) => other.fixture.start > fixture.start);
    this.coming.splice(place + 1, 0, match);
    this.countComing(match, 1, changes);
    this.offer(match, changes);
  }

  /** Adds a match that has been played for so many seconds; false when it would have ended by now. */
  addLive(fixture: Fixture, seconds: number, changes: Changes): boolean {
    const match = createMatch(++this.lastNumber, fixture, this.random, undefined, this.kindsFor(fixture));
    // A match that would be over is dropped before it enters any list, though its number is used
    // up.
    if (!match.catchUp(seconds, this.random)) {
      return false;
    }
    if (this.isQuiet) {
      // With a score like this no bet is decided yet.
      match.patch({ score: { home: match.number % 2, away: 0 } }, changes);
    }
    this.live.push(match);
    this.offer(match, changes);
    changes.statistics.add(match);
    return true;
  }

  patchGroup(id: number, patch: GroupPatch, changes: Changes): void {
    const group = this.groups.get(id);
    if (group) {
      // The merge is shallow: a patch with a count replaces the whole count.
      this.groups.set(id, { ...group, ...patch });
      changes.groups.add(id);
    }
  }

  patchMatch(matchId: string, patch: MatchPatch, changes: Changes): void {
    const match = this.matches.get(matchId);
    if (!match) {
      return;
    }
    const wasComing = match.isComing;
    match.patch(patch, changes);
    // Closing a coming match lowers the count, and opening it again raises it.
    if (wasComing !== match.isComing) {
      this.countComing(match, wasComing ? -1 : 1, changes);
    }
    if (!this.isQuiet) {
      // Without this the new odds would wait for the next advance.
      match.price(changes);
    }
  }

  /** A match that begins or closes is no coming one any more. */
  private countComing(match: OfferMatch, difference: number, changes: Changes): void {
    for (const id of match.match.sports_groups_ids) {
      const group = this.groups.get(id);
      if (group) {
        // A group without a count starts from 0.
        const count = { prematch: (group.count?.prematch ?? 0) + difference };
        this.patchGroup(id, { count }, changes);
      }
    }
  }

  private play(seconds: number, changes: Changes): void {
    this.now += 1000 * seconds;
    // The earliest start stands last, so the loop can stop at the first match that isn't due.
    // Several may begin in one step.
    while (this.coming.length > 0 && (this.coming.at(-1) as OfferMatch).fixture.start <= this.now) {
      this.begin(this.coming.pop() as OfferMatch, changes);
    }
    for (const match of this.live) {
      match.play(seconds, this.random, changes);
      if (this.random.happens(liveMoves * seconds)) {
        match.waver(this.random);
      }
    }
    // The length caps the moves, so nothing is picked from an empty list. One match may be picked
    // more than once, and a step under half a second makes no move.
    for (let moves = Math.min(comingMoves * seconds, this.coming.length); moves >= 1; moves--) {
      this.random.pick(this.coming).waver(this.random);
    }
    this.sayFarewell();
  }

  private kindsFor(fixture: Fixture): readonly KindPlace[] {
    const kinds = kindsOf(fixture.league.sportId);
    // In a quiet world the number of markets asked for decides: 40 keeps the usual kinds, 41
    // brings those of great matches, for sport 1 only.
    const isGreat = this.isQuiet ? (this.options.markets ?? 0) > usualMarketsAtMost : isGreatMatch(fixture);
    return isGreat && fixture.league.sportId === 1 ? greatMatchKinds : kinds;
  }

  private offer(match: OfferMatch, changes: Changes): void {
    const { fixture, number } = match;
    // Worked out even for a great match that doesn't use it; marketCountOf is handed the shared
    // random source.
    const usualCount = this.options.markets ?? marketCountOf(fixture.league, this.random);
    const isGreat = !this.isQuiet && isGreatMatch(fixture);
    match.openMarkets(isGreat ? greatMatchMarketCount : usualCount, changes);
    if (!this.isQuiet) {
      // So many markets would change what happens to all matches after this one.
      match.holdSomeMarketsBack(isGreat ? new Random(number) : this.random);
    }
    this.matches.set(match.match.match_id, match);
    this.matchesByNumber.set(match.number, match);
    changes.matches.add(match);
  }

  private begin(match: OfferMatch, changes: Changes): void {
    // A match called off before its start is not begun or counted down again. It still joins the
    // live ones, so that sayFarewell picks it up in the same step.
    if (match.isComing) {
      match.begin(changes);
      this.countComing(match, -1, changes);
    }
    this.live.push(match);
  }

  private sayFarewell(): void {
    const ended = this.live.filter((match) => match.isClosed);
    if (ended.length > 0) {
      this.live = this.live.filter((match) => !match.isClosed);
      this.closed.push(...ended.map((match) => ({ match, since: this.now })));
    }
    // Only the front needs a look, since the list is in order of closing. A match closed exactly
    // ten minutes ago still stays.
    while (this.closed[0] && this.closed[0].since < this.now - farewellMs) {
      const { match } = this.closed[0];
      // It must leave the maps when it enters the archive, because finishedMatches joins both and
      // would list it twice.
      this.matches.delete(match.match.match_id);
      this.matchesByNumber.delete(match.number);
      this.closed.shift();
      this.archive.add(match, this.now);
    }
  }
}
