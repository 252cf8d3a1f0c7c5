import { leagues } from './catalogue/leagues';
import { marketCountOf } from './catalogue/match-extras';
import { Changes } from './changes';
import { createMatch } from './create-match';
import { dayMs, roundOf } from './fixtures';
import { OfferMatch } from './offer-match';
import { Random } from './random';

/** Results are kept so long. */
const daysKept = 3;

/** Longer than any match takes. */
const longestMatch = dayMs / 4;

/** Numbers of matches that were over when the world began; those of the world itself lie above. */
const firstNumber = 1001;

/** Matches that are over. Those from before the world's first moment are played when somebody asks for them. */
export class Archive {
  private readonly recent: OfferMatch[] = [];
  private earlier?: OfferMatch[];

  constructor(
    private readonly seed: number,
    private readonly firstMoment: number,
  ) {}

  add(match: OfferMatch, now: number): void {
    this.recent.push(match);
    while ((this.recent[0]?.fixture.start ?? now) < now - daysKept * dayMs) {
      this.recent.shift();
    }
  }

  matches(now: number): OfferMatch[] {
    this.earlier ??= this.playEarlier();
    return [...this.earlier, ...this.recent].filter(({ fixture }) => fixture.start >= now - daysKept * dayMs);
  }

  private playEarlier(): OfferMatch[] {
    const random = new Random(this.seed);
    return leagues
      .flatMap((league) => roundOf(league, this.firstMoment, -random.whole(1, daysKept), random))
      .filter(({ start }) => start < this.firstMoment - longestMatch)
      .map((fixture, index) => {
        const match = createMatch(firstNumber + index, fixture, random);
        match.openMarkets(marketCountOf(fixture.league, random), new Changes());
        match.playToTheEnd(random);
        return match;
      });
  }
}
