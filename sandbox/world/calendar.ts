import { League, Participant, leagues } from './catalogue/leagues';
import { Sport, sportOf, sports } from './catalogue/sports';
import { seasonKinds } from './catalogue/season-kinds';
import { Changes } from './changes';
import { dayMs, minuteMs, roundOf } from './fixtures';
import { SeasonGame } from './games/season-game';
import { OfferMatch } from './offer-match';
import type { OfferWorld } from './offer-world';
import { fingerprint } from './random';

/** So many matches of one league are live at the same time, before another league has its turn. */
const liveTogether = 3;

/** Leagues of the operator's own country begin their next round within so many days. */
const homeDays = 2;

/** Decides which matches there are: rounds of the leagues, and enough live ones at any hour. */
export class Calendar {
  private nextLook: number;

  constructor(private readonly world: OfferWorld) {
    this.nextLook = world.now + 5 * minuteMs;
  }

  /** The first matches of a new world; with a number, so many live ones of football and no others. */
  open(live: number | undefined, changes: Changes): void {
    if (live === undefined) {
      sports.forEach((sport) => repeat(sport.live, () => this.addStarted(this.nextLiveLeague(sport), changes)));
    } else {
      const football = leagues.filter((league) => league.sportId === 1 && league.round > 0);
      repeat(live, (match) =>
        this.addStarted(football[Math.floor(match / liveTogether) % football.length] as League, changes),
      );
    }
    const playing = new Set(this.world.live.map(({ fixture }) => fixture.league));
    for (const league of leagues) {
      const day = this.world.random.whole(playing.has(league) ? 1 : 0, 5);
      this.addRound(league, league.region.label === 'brazil' ? Math.min(day, homeDays) : day, changes);
    }
    this.addSeason(leagues[0] as League, changes);
  }

  /** Plans ahead, now and then. */
  keepUp(changes: Changes): void {
    if (this.world.now < this.nextLook) {
      return;
    }
    this.nextLook = this.world.now + 5 * minuteMs;
    for (const league of leagues) {
      if (league.round > 0 && this.world.groups.get(league.id)?.count?.prematch === 0) {
        this.addRound(league, this.world.random.whole(3, 5), changes);
      }
    }
    for (const sport of sports) {
      const count = this.around().filter(({ fixture }) => fixture.league.sportId === sport.id).length;
      repeat(sport.live - count, () => this.addNext(this.nextLiveLeague(sport), changes));
    }
  }

  addJustBegun(sportId: number, changes: Changes): void {
    const league = this.nextLiveLeague(sportOf(sportId));
    this.world.addLive({ league, ...this.freeSides(league), start: this.world.now }, 0, changes);
  }

  /** A match that is under way, begun at a usual minute. */
  private addStarted(league: League, changes: Changes): void {
    const sides = this.freeSides(league);
    const { now, random } = this.world;
    let isAdded = false;
    for (
      let played = random.between(0.04, this.world.isQuiet ? 0.35 : 0.95) * sportOf(league.sportId).minutes * minuteMs;
      !isAdded;
      played /= 2
    ) {
      const start = usualStart(league, now - played);
      // Few matches begin on the minute.
      const late = random.between(0, Math.min(4 * minuteMs, (now - start) / 2));
      isAdded = this.world.addLive({ league, ...sides, start }, (now - start - late) / 1000, changes);
    }
  }

  /** A match that begins soon. */
  private addNext(league: League, changes: Changes): void {
    const start = usualStart(league, this.world.now) + gridOf(league);
    this.world.addComing({ league, ...this.freeSides(league), start }, changes);
  }

  /** The bets on the champion, which end with the week. */
  private addSeason(league: League, changes: Changes): void {
    const start = Math.floor(this.world.now / dayMs + 7) * dayMs - 60 * minuteMs;
    const game = new SeasonGame(league.participants.map((side) => 0.2 + fingerprint(side.join())));
    const fixture = { league, home: [`Campeão da ${league.name}`], away: [], start };
    this.world.addComing(fixture, changes, game, seasonKinds(league.participants.map((side) => side.join())));
  }

  private addRound(league: League, day: number, changes: Changes): void {
    const { now, random } = this.world;
    for (const fixture of roundOf(league, now, day, random)) {
      const isTooLate = fixture.start <= now + gridOf(league);
      this.world.addComing({ ...fixture, start: fixture.start + (isTooLate ? dayMs : 0) }, changes);
    }
  }

  /** The best known league that has not enough live matches yet. */
  private nextLiveLeague(sport: Sport): League {
    const open = leagues
      .filter((league) => league.sportId === sport.id && league.round > 0)
      .sort((a, b) => a.tier - b.tier);
    const busy = this.around().map(({ fixture }) => fixture.league);
    return (
      open.find((league) => busy.filter((other) => other === league).length < liveTogether) ??
      this.world.random.pick(open)
    );
  }

  /** Two sides that play nowhere else now. */
  private freeSides(league: League): { home: Participant; away: Participant } {
    const busy = new Set(this.around().flatMap(({ fixture }) => [fixture.home, fixture.away]));
    const free = league.participants.filter((side) => !busy.has(side));
    const [home, away] = this.world.random.shuffled(free.length > 1 ? free : league.participants);
    return { home: home as Participant, away: away as Participant };
  }

  /** Live matches, and those that begin within half an hour. */
  private around(): OfferMatch[] {
    const soon = this.world.now + 30 * minuteMs;
    return [...this.world.live, ...this.world.coming.filter(({ fixture }) => fixture.start < soon)];
  }
}

function repeat(times: number, action: (index: number) => void): void {
  for (let index = 0; index < times; index++) {
    action(index);
  }
}

/** Short matches follow each other every five minutes, all others begin at a quarter of an hour. */
function gridOf({ sportId }: League): number {
  return (sportOf(sportId).minutes < 30 ? 5 : 15) * minuteMs;
}

function usualStart(league: League, latest: number): number {
  return Math.floor(latest / gridOf(league)) * gridOf(league);
}
