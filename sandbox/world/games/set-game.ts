/*
 * Plays sports that are won by sets, one point at a time: a countdown in `play` tells when the
 * next point falls, and `pointChance` weighs the draw for its winner. `playPoint` counts it in the
 * set, or in tennis first in a game, and `endSet` leads to a pause or to the end of the match.
 * During a pause the finished set stays the last entry of the list; the first point afterwards
 * adds the new one.
 */
import { ScorePairJson } from '@modules/shared/models/offer-json';
import { Random } from '../random';
import { Pair, raceChance } from './chances';
import { Form } from './form';
import { Advantage, Game, GameMoment, GameStatistics, Outlook, Progress, periodScoresJson } from './game';
import { SetRules, setOutlook, targetOf } from './set-outlook';

/** A server in tennis wins so many of his points. */
const serverWins = 0.62;

const tennisPoints = ['0', '15', '30', '40', 'A'];

/** A sport without a clock, which ends when one side has won enough sets, or maps. */
export class SetGame implements Game {
  isOver = false;

  private readonly sets: Pair = { home: 0, away: 0 };
  private readonly setScores: Pair[] = [{ home: 0, away: 0 }];
  /** Of the running game in tennis. */
  private readonly points: Pair = { home: 0, away: 0 };
  private homeServes = true;
  private isPaused = false;
  private untilNextPoint: number;
  private readonly form = new Form();

  constructor(
    private readonly rules: SetRules,
    private readonly advantage: Advantage,
  ) {
    this.untilNextPoint = rules.secondsPerPoint;
  }

  play(seconds: number, random: Random): Progress {
    this.untilNextPoint -= seconds;
    let progress: Progress = 'nothing';
    while (this.untilNextPoint <= 0 && !this.isOver) {
      // Added to what is left, not assigned, so a long call plays as many points as fit in it. At
      // 30 seconds a point, the gaps lie between 18 and 42 seconds.
      this.untilNextPoint += this.rules.secondsPerPoint * random.between(0.6, 1.4);
      this.playPoint(random.happens(this.pointChance(this.homeServes)));
      progress = 'statistics';
    }
    return progress;
  }

  waver(random: Random): void {
    this.form.waver(random);
  }

  /**
   * In a pause the last entry is the finished set, so the coming one is passed as 0 to 0. Where
   * sets count games, the chance has to be that of a game as well.
   */
  outlook(): Outlook {
    return setOutlook({
      rules: this.rules,
      isOver: this.isOver,
      sets: this.sets,
      setScore: this.isPaused ? { home: 0, away: 0 } : this.currentSet(),
      played: this.setScores.reduce((sum, { home, away }) => sum + home + away, 0),
      chance: this.rules.hasGames ? this.gameChance() : this.pointChance(true),
    });
  }

  statistics(): GameStatistics {
    // In a pause the period is given as `2 * set - 1`: 1 after the first set, 3 after the second.
    // The event type tells it from play.
    const set = this.setScores.length;
    return {
      total_score: { ...this.sets },
      period_score: { ...this.currentSet() },
      current_part_score: this.rules.hasGames ? this.gameScore() : null,
      period_scores: periodScoresJson(this.setScores),
      details: {},
      set_count: 2 * this.rules.setsToWin - 1,
      current_minute: null,
      remaining_time: null,
      current_period: this.isPaused ? 2 * set - 1 : set,
      event_type: this.isOver ? 'finished' : this.isPaused ? 'period' : '',
      current_side: this.isOver ? 0 : this.homeServes ? 1 : 2,
      sport_kind: this.rules.sportKind ?? null,
      info: '',
    };
  }

  /** The score is that of the match, in sets. */
  set({ score, period, isOver = false }: GameMoment): void {
    this.isOver = isOver;
    Object.assign(this.sets, score);
    if (period !== undefined) {
      this.isPaused = false;
      // Later sets are dropped and lacking ones filled with zeros, so the period asked for becomes
      // the current set. It counts from 1; with 0, `currentSet` would find no entry.
      this.setScores.length = Math.min(this.setScores.length, period);
      while (this.setScores.length < period) {
        this.setScores.push({ home: 0, away: 0 });
      }
    }
  }

  private playPoint(homeWins: boolean): void {
    if (this.isPaused) {
      this.isPaused = false;
      this.setScores.push({ home: 0, away: 0 });
    }
    const side = homeWins ? 'home' : 'away';
    if (!this.rules.hasGames) {
      this.currentSet()[side]++;
      // Without games, whoever wins a point serves the next; in tennis the serve changes with each
      // game instead.
      this.homeServes = homeWins;
    } else if (!this.winsGame(side)) {
      return;
    }
    if (this.isSetWon()) {
      this.endSet(side);
    }
  }

  /** Counts a point of tennis; true when it won the game, which is then counted, too. */
  private winsGame(side: keyof Pair): boolean {
    this.points[side]++;
    const { home, away } = this.points;
    // 4 to 3 goes on and 5 to 3 wins; in a tie-break 7 to 6 goes on and 8 to 6 wins.
    if (Math.max(home, away) < (this.isTieBreak() ? 7 : 4) || Math.abs(home - away) < 2) {
      return false;
    }
    Object.assign(this.points, { home: 0, away: 0 });
    this.currentSet()[side]++;
    this.homeServes = !this.homeServes;
    return true;
  }

  private isTieBreak(): boolean {
    const { home, away } = this.currentSet();
    return home === 6 && away === 6;
  }

  /**
   * Must run before `endSet` counts the set, because the target depends on the sets won before it.
   * In tennis 7 games are enough without a lead of two, which lets 7 to 6 end the set.
   */
  private isSetWon(): boolean {
    const { home, away } = this.currentSet();
    const most = Math.max(home, away);
    return (
      (most >= targetOf(this.rules, this.sets) && Math.abs(home - away) >= 2) || (!!this.rules.hasGames && most === 7)
    );
  }

  private endSet(winner: keyof Pair): void {
    this.sets[winner]++;
    this.isOver = this.sets[winner] === this.rules.setsToWin;
    this.isPaused = !this.isOver;
    // Comes on top of the gap that `play` has already drawn for the next point.
    this.untilNextPoint += this.rules.pauseSeconds;
  }

  private gameScore(): ScorePairJson {
    const { home, away } = this.points;
    if (this.isTieBreak()) {
      return { home: String(home), away: String(away) };
    }
    // From deuce on only the lead counts: 40 to 40, or advantage.
    const surplus = Math.max(0, Math.min(home, away) - 3);
    // 5 to 4 has a surplus of 1 and reads as 4 to 3, "A" to "40"; 4 to 4 becomes "40" to "40".
    return { home: tennisPoints[home - surplus] ?? '', away: tennisPoints[away - surplus] ?? '' };
  }

  private currentSet(): Pair {
    return this.setScores[this.setScores.length - 1] as Pair;
  }

  /**
   * The result is the home side's chance, whoever serves. Between even sides in tennis it is 0.62
   * on its own serve and 0.38 on the other's.
   */
  private pointChance(homeServes: boolean): number {
    const chance =
      0.5 + this.rules.weight * this.advantage + 0.3 * this.rules.weight * (this.form.home - this.form.away);
    if (!this.rules.hasGames) {
      return chance;
    }
    return homeServes ? chance + serverWins - 0.5 : chance + 0.5 - serverWins;
  }

  /** The home side's, whoever serves. */
  private gameChance(): number {
    // The outlook is not told who serves, so this takes the mean of a game on each side's serve,
    // both from 0 to 0.
    const love: Pair = { home: 0, away: 0 };
    return (raceChance(love, 4, this.pointChance(true)) + raceChance(love, 4, this.pointChance(false))) / 2;
  }
}
