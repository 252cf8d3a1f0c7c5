/*
 * Simulates baseball as half innings of 480 seconds, in which the batting side's runs are drawn in
 * proportion to the time that passes. `play` cuts its time at the end of each half, `bat` adds the
 * runs, and `changeSides` hands over or ends the match. `outlook` uses the same strengths to
 * spread the runs still to come over final scores. In `bat`, the scores of the match and of the
 * running inning grow together.
 */
import { Random } from '../random';
import { Pair, goalChances, winnerChances } from './chances';
import { Form } from './form';
import { Advantage, Game, GameMoment, GameStatistics, Outlook, Progress, periodScoresJson } from './game';

export interface InningsRules {
  readonly type: 'innings';
}

const innings = 9;
const runsOfOneSide = 4.4;
const secondsPerHalf = 480;

/** Baseball: the guests bat first in each inning, and nobody goes home level. */
export class InningsGame implements Game {
  isOver = false;

  private inning = 1;
  private homeBats = false;
  private played = 0;
  private readonly inningScores: Pair[] = [{ home: 0, away: 0 }];
  private readonly score: Pair = { home: 0, away: 0 };
  private readonly form = new Form();

  constructor(private readonly advantage: Advantage) {}

  play(seconds: number, random: Random): Progress {
    let progress: Progress = 'nothing';
    for (let left = seconds; left > 0 && !this.isOver;) {
      // A step stops at the end of a half, so its runs belong to one side: 500 seconds from the
      // start become 480 for the guests and 20 for the home side.
      const step = Math.min(left, secondsPerHalf - this.played);
      left -= step;
      this.played += step;
      if (this.bat(step / secondsPerHalf, random)) {
        progress = 'score';
      }
      if (this.played >= secondsPerHalf && !this.isOver) {
        this.changeSides();
        // The whole call gives one answer, so a change of sides must not hide a run scored earlier
        // in it.
        progress = progress === 'score' ? progress : 'statistics';
      }
    }
    return progress;
  }

  waver(random: Random): void {
    this.form.waver(random);
  }

  outlook(): Outlook {
    if (this.isOver) {
      return {
        score: [{ ...this.score, chance: 1 }],
        winner: winnerChances(this.score.home > this.score.away ? 1 : 0),
      };
    }
    // Halfway through the guests' first half, `left` is 0.5 and `later` is 8: the home side still
    // expects 9/9 of its runs, the guests 8.5/9.
    const left = 1 - this.played / secondsPerHalf;
    const later = Math.max(0, innings - this.inning);
    const home = this.strength('home');
    const away = this.strength('away');
    const regular = goalChances(
      this.score,
      (home * (later + (this.homeBats ? left : 1))) / innings,
      (away * (later + (this.homeBats ? 0 : left))) / innings,
    );
    // Extra innings end with one run more for one side.
    const score = regular.flatMap((outcome) =>
      outcome.home !== outcome.away
        ? [outcome]
        : [
            { home: outcome.home + 1, away: outcome.away, chance: (outcome.chance * home) / (home + away) },
            { home: outcome.home, away: outcome.away + 1, chance: (outcome.chance * away) / (home + away) },
          ],
    );
    const homeWins = score.reduce((sum, outcome) => sum + (outcome.home > outcome.away ? outcome.chance : 0), 0);
    return { score, winner: winnerChances(homeWins) };
  }

  statistics(): GameStatistics {
    return {
      total_score: { ...this.score },
      period_score: { ...this.inningScore() },
      period_scores: periodScoresJson(this.inningScores),
      details: {},
      set_count: null,
      current_minute: null,
      remaining_time: null,
      current_period: this.inning,
      event_type: this.isOver ? 'finished' : '',
      current_side: this.isOver ? 0 : this.homeBats ? 1 : 2,
      sport_kind: null,
      info: '',
    };
  }

  set({ score, period, isOver = false }: GameMoment): void {
    this.isOver = isOver;
    Object.assign(this.score, score);
    if (period !== undefined) {
      this.inning = period;
      this.homeBats = false;
      this.played = 0;
      // `inningScore` reads the entry at `inning - 1`, so the list has to reach the new inning.
      while (this.inningScores.length < period) {
        this.inningScores.push({ home: 0, away: 0 });
      }
    }
  }

  private bat(share: number, random: Random): boolean {
    const side = this.homeBats ? 'home' : 'away';
    const runs = random.count((this.strength(side) / innings) * share);
    this.score[side] += runs;
    this.inningScore()[side] += runs;
    // From the ninth inning on, a home lead ends the match at once, even with time left in the
    // half.
    this.isOver = this.homeBats && this.inning >= innings && this.score.home > this.score.away;
    return runs > 0;
  }

  /**
   * From the ninth inning on, a home side that leads after the guests' half does not bat again.
   * After the home half a level score opens another inning, with no upper limit.
   */
  private changeSides(): void {
    this.played = 0;
    const isLast = this.inning >= innings;
    if (!this.homeBats) {
      this.homeBats = true;
      this.isOver = isLast && this.score.home > this.score.away;
      return;
    }
    if (isLast && this.score.home !== this.score.away) {
      this.isOver = true;
      return;
    }
    this.inning++;
    this.homeBats = false;
    this.inningScores.push({ home: 0, away: 0 });
  }

  private inningScore(): Pair {
    return this.inningScores[this.inning - 1] as Pair;
  }

  /**
   * With an advantage of 1 and no form, the home side expects 4.4 · e^0.25, about 5.65 runs, and
   * the guests about 3.43.
   */
  private strength(side: keyof Pair): number {
    const advantage = 0.25 * (side === 'home' ? this.advantage : -this.advantage);
    return runsOfOneSide * Math.exp(advantage + this.form[side]);
  }
}
