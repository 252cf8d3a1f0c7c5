import { Chances } from './chances';
import { Game, GameStatistics, Outlook, Progress } from './game';

/** The race for a championship: nothing is played here, and the bets end when it begins. */
export class SeasonGame implements Game {
  isOver = false;

  private readonly champion: Chances;

  /** `strengths` tells how strong each club is; `home` of an outcome is its place in that list. */
  constructor(strengths: readonly number[]) {
    const sum = strengths.reduce((all, strength) => all + strength, 0);
    this.champion = strengths.map((strength, home) => ({ home, away: 0, chance: strength / sum }));
  }

  play(): Progress {
    this.isOver = true;
    return 'nothing';
  }

  outlook(): Outlook {
    return { champion: this.champion };
  }

  statistics(): GameStatistics {
    return { event_type: 'finished' };
  }
}
