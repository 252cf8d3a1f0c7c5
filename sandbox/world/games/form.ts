import { Random } from '../random';

/** How the chances of both sides waver around what they are worth, as parts of it. */
export class Form {
  home = 0;
  away = 0;

  waver(random: Random): void {
    this.home = 0.94 * this.home + random.between(-0.035, 0.035);
    this.away = 0.94 * this.away + random.between(-0.035, 0.035);
  }
}
