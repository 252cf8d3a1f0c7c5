/*
 * Runs a match by its clock: `play` scales the seconds it gets by the pace and spends them on
 * resting or playing on, until none are left or the match is over. `playOn` draws scores, and with
 * a referee also corners and cards, for the share of the match that goes by; `endPeriod` then
 * chooses between a pause, a shoot-out and the end, and `rest` opens the next period. `outlook`
 * and `statistics` only read this state, while `set` jumps to another moment without playing.
 */
import { Random } from '../random';
import { Pair } from './chances';
import { Form } from './form';
import { Advantage, Game, GameMoment, GameStatistics, Outlook, Progress, periodScoresJson } from './game';
import { timedOutlook } from './timed-outlook';
import { TimedRules, cornersOfOneSide, hasFewGoals } from './timed-rules';

/**
 * Counted in scaled seconds, unlike the pauses of the rules: at a pace of 2 it is over after 60
 * seconds given to `play`.
 */
const overtimePause = 120;

/** A sport with a clock: football, basketball, ice hockey … */
export class TimedGame implements Game {
  isOver = false;

  private period = 1;
  /** Seconds of the period, as the clock shows them. */
  private clock = 0;
  private pause = 0;
  /** Seconds that the referee adds to the period. */
  private added: number;
  private readonly score: Pair = { home: 0, away: 0 };
  private readonly periodScores: Pair[] = [{ home: 0, away: 0 }];
  private readonly corners: Pair = { home: 0, away: 0 };
  private readonly yellowCards: Pair = { home: 0, away: 0 };
  private readonly redCards: Pair = { home: 0, away: 0 };
  /** The part of the next attack that has gone by. */
  private attackDue = 0;
  private readonly form = new Form();

  constructor(
    private readonly rules: TimedRules,
    private readonly advantage: Advantage,
  ) {
    // The first period has a fixed two minutes, since no random source is at hand here;
    // `startPeriod` draws the later ones.
    this.added = rules.hasReferee ? 120 : 0;
  }

  play(seconds: number, random: Random): Progress {
    const { home, away } = this.score;
    // Kept from before the loop, to tell afterwards whether the scoreboard shows another minute or
    // period.
    const moment = this.moment();
    // Both steps return the time they used, so one call can finish a period, sit out the pause and
    // begin the next period.
    for (let left = seconds * (this.rules.pace ?? 1); left > 0 && !this.isOver;) {
      left -= this.pause > 0 ? this.rest(left, random) : this.playOn(left, random);
    }
    const scored = this.score.home !== home || this.score.away !== away;
    if (scored && hasFewGoals(this.rules)) {
      return 'score';
    }
    // A clock that counts down shows seconds, so each call without a goal to report still counts
    // as news; other clocks do so only when `moment` changes.
    return scored || this.rules.countsDown || this.moment() !== moment ? 'statistics' : 'nothing';
  }

  waver(random: Random): void {
    this.form.waver(random);
  }

  outlook(): Outlook {
    // In added time at least 60 seconds are reported as left, so the match does not look settled
    // while goals can still fall. At 2720 seconds of a 45-minute half, the plain difference would
    // be −20.
    return timedOutlook({
      rules: this.rules,
      strength: this.strength(),
      period: this.period,
      isPaused: this.pause > 0,
      isOver: this.isOver,
      secondsLeft: this.pause > 0 ? 0 : Math.max(this.rules.minutes * 60 - this.clock, this.isInAddedTime() ? 60 : 0),
      score: this.score,
      periodScores: this.periodScores,
      corners: this.corners,
    });
  }

  statistics(): GameStatistics {
    const minute = this.minute();
    const isPaused = this.pause > 0;
    return {
      total_score: { ...this.score },
      period_score: { ...this.currentScore() },
      period_scores: periodScoresJson(this.periodScores),
      details: this.rules.hasReferee
        ? {
            corner_score: { ...this.corners },
            yellowcard_score: { ...this.yellowCards },
            redcard_score: { ...this.redCards },
          }
        : {},
      set_count: this.rules.hasReferee ? null : Math.max(this.rules.periods, this.periodScores.length),
      current_minute: minute,
      additional_minutes: minute !== null && this.isInAddedTime() ? Math.ceil(this.added / 60) : null,
      remaining_time: this.rules.countsDown && !isPaused && !this.isOver ? this.remainingTime() : null,
      match_length: this.rules.periods * this.rules.minutes,
      current_period: isPaused ? 2 * this.period - 1 : this.period,
      event_type: this.isOver ? 'finished' : isPaused ? 'period' : '',
      current_side: null,
      sport_kind: this.rules.sportKind ?? null,
      info: isPaused ? 'Intervalo' : '',
      extra_time_score: this.isOvertime() ? this.overtimeScore() : null,
    };
  }

  set({ score, period, minute, isOver = false }: GameMoment): void {
    this.isOver = isOver;
    if (period !== undefined) {
      this.period = period;
      this.clock = 0;
      this.pause = 0;
      while (this.periodScores.length < period) {
        this.periodScores.push({ home: 0, away: 0 });
      }
    }
    if (minute !== undefined) {
      this.pause = 0;
      // Minutes count from 1 and through the whole match, so the period has to be set first.
      // Minute 60 in the second 45-minute half gives 14 full minutes, a clock of 840 seconds,
      // which `minute` shows as 60 again.
      this.clock = Math.max(0, minute - 1 - (this.period - 1) * this.rules.minutes) * 60;
    }
    if (score) {
      const current = this.currentScore();
      // The current period takes the whole difference to the old score, so this has to come before
      // the score is overwritten. From 2 to 1, with 1 to 0 in this period, a new 3 to 1 makes the
      // period 2 to 0. A larger correction downwards stops at 0.
      current.home = Math.max(0, current.home + score.home - this.score.home);
      current.away = Math.max(0, current.away + score.away - this.score.away);
      Object.assign(this.score, score);
    }
  }

  /** Changes whenever the clock or the period on the scoreboard does. */
  private moment(): number {
    // Minute 60 of the second period gives 2060 and the pause after it 2500; the values stay apart
    // while minutes are below 500.
    return 1000 * this.period + (this.pause > 0 ? 500 : 0) + (this.minute() ?? 0);
  }

  private rest(seconds: number, random: Random): number {
    const rested = Math.min(seconds, this.pause);
    this.pause -= rested;
    if (this.pause <= 0) {
      this.startPeriod(random);
    }
    return rested;
  }

  private playOn(seconds: number, random: Random): number {
    // Playing stops at the end of the period; the time left over goes back to the loop in `play`,
    // which spends it on the pause.
    const played = Math.min(seconds, this.periodSeconds() - this.clock);
    // Measured against regular time, so overtime goes on at the same rate: one minute of a
    // 90-minute match is 1/90 in either.
    const share = played / (this.rules.periods * this.rules.minutes * 60);
    const attacks = this.attacksWithin(share);
    for (const side of ['home', 'away'] as const) {
      this.addScores(side, share, attacks, random);
      if (this.rules.hasReferee) {
        this.corners[side] += random.count(cornersOfOneSide * share);
        this.yellowCards[side] += random.count(2 * share);
        this.redCards[side] += random.count(0.08 * share);
      }
    }
    this.clock += played;
    if (this.clock >= this.periodSeconds()) {
      this.endPeriod(random);
    }
    return played;
  }

  private attacksWithin(share: number): number {
    // The fraction is carried over, or short steps would never add up to an attack. With 200
    // attacks and a share of 0.004, 0.8 are due: the first call gives none, the second gives one
    // and keeps 0.6.
    this.attackDue += share * (this.rules.attacks?.count ?? 0);
    const attacks = Math.floor(this.attackDue);
    this.attackDue -= attacks;
    return attacks;
  }

  private addScores(side: keyof Pair, share: number, attacks: number, random: Random): void {
    const { points, attacks: usualAttacks } = this.rules;
    // Strength is in points, so it is divided by the mean worth of a score: 80 points from scores
    // of 1, 2 and 3 make 40 scores. `points` must not be empty, as `reduce` has no starting value
    // and would throw.
    const scoresInMatch = (this.strength()[side] * points.length) / points.reduce((sum, value) => sum + value);
    // With attacks, each one succeeds with a fixed chance, 0.4 for 40 scores in 100 attacks, which
    // bounds the scores by the attacks made.
    const scores = usualAttacks
      ? random.successes(attacks, scoresInMatch / usualAttacks.count)
      : random.count(scoresInMatch * share);
    for (let score = 0; score < scores; score++) {
      const worth = random.pick(points);
      this.score[side] += worth;
      this.currentScore()[side] += worth;
    }
  }

  /** What each side would score in a whole match. */
  private strength(): Pair {
    const { mean, weight } = this.rules;
    // The advantage raises one side and lowers the other by the same factor: 0.1 gives about 1.105
    // times the home mean and 0.905 times the away mean.
    const advantage = weight * this.advantage;
    return {
      home: mean.home * Math.exp(advantage + this.form.home),
      away: mean.away * Math.exp(this.form.away - advantage),
    };
  }

  /**
   * The period number and the list of scores must grow together, because `currentScore` looks up
   * the entry at `period - 1`.
   */
  private startPeriod(random: Random): void {
    this.pause = 0;
    this.period++;
    this.clock = 0;
    this.periodScores.push({ home: 0, away: 0 });
    this.added = this.rules.hasReferee ? 60 * random.whole(1, 5) : 0;
  }

  /**
   * A level score matters only after the last regular period, and only if the rules know overtime.
   * Overtime is played to its full length; if it ends level, sports with few goals go to a
   * shoot-out, while others add further overtimes until one side leads.
   */
  private endPeriod(random: Random): void {
    const goesOn = this.score.home === this.score.away && this.rules.overtimeMinutes !== undefined;
    if (this.period < this.rules.periods) {
      // `rest` uses up scaled seconds, so the pause is scaled, too: at a pace of 2, 600 seconds
      // become 1200 and still last 600 seconds of `play`.
      this.pause = this.rules.pauseSeconds * (this.rules.pace ?? 1);
    } else if (!goesOn) {
      this.isOver = true;
    } else if (this.isOvertime() && hasFewGoals(this.rules)) {
      this.shootOut(random);
    } else {
      this.pause = overtimePause;
    }
  }

  /** Penalties; the winner's count as one goal. */
  private shootOut(random: Random): void {
    // The draw takes no account of strength or form.
    const winner = random.pick(['home', 'away'] as const);
    this.score[winner]++;
    this.currentScore()[winner]++;
    this.isOver = true;
  }

  private periodSeconds(): number {
    const minutes = this.isOvertime() ? (this.rules.overtimeMinutes ?? 0) : this.rules.minutes;
    return minutes * 60 + this.added;
  }

  private isOvertime(): boolean {
    return this.period > this.rules.periods;
  }

  private overtimeScore(): Pair {
    // Entries after the regular periods belong to overtime, so several overtimes are summed, and a
    // goal from the shoot-out is included.
    const periods = this.periodScores.slice(this.rules.periods);
    const sum = (side: keyof Pair): number => periods.reduce((total, score) => total + score[side], 0);
    return { home: sum('home'), away: sum('away') };
  }

  private isInAddedTime(): boolean {
    return this.clock >= this.rules.minutes * 60 && this.added > 0;
  }

  /** The minute of the match, or null when the clock shows none. */
  private minute(): number | null {
    if (this.rules.countsDown || this.pause > 0 || this.isOver) {
      return null;
    }
    // The minute stands still in added time: 2750 seconds of a 45-minute half would be minute 46,
    // but 45 is shown.
    const inPeriod = Math.min(Math.floor(this.clock / 60) + 1, this.rules.minutes);
    return (this.period - 1) * this.rules.minutes + inPeriod;
  }

  private remainingTime(): string {
    // Rounded before it is split, so that 125 seconds read "00:02:05" and the seconds never show
    // as 60.
    const seconds = Math.max(0, Math.round(this.periodSeconds() - this.clock));
    const two = (value: number): string => String(value).padStart(2, '0');
    return `00:${two(Math.floor(seconds / 60))}:${two(seconds % 60)}`;
  }

  private currentScore(): Pair {
    return this.periodScores[this.period - 1] as Pair;
  }
}
