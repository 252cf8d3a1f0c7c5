/*
 * Prints a jackpot's number of bets and then its markets, with a line between neighbours. It
 * replaces the parent's add() as a whole, so nothing of that runs here. createEvent() stacks three
 * texts for a market: the line about the match, the two participants and the outcomes that were
 * chosen.
 */
import { CouponGroup } from '../drawing/coupon-item';
import { shorten } from '../drawing/shorten';
import type { JackpotCouponData, JackpotMarket } from '../models/coupon-data';
import { readMatchLine } from '../models/read-match-line';
import { CouponBetsOverviewBlock } from './coupon-bets-overview-block';

/**
 * In letters, without the dots that shorten() puts where it cuts.
 */
const LIMITS = { line: 55, participants: 50, outcomes: 60 };

/** Every event of a jackpot with the outcomes that were chosen. */
export class JackpotBetsBlock extends CouponBetsOverviewBlock<JackpotCouponData> {
  override add(): void {
    this.addVerticalElement(this.createNumberOfBets(), this.coupon.verticalMargin);
    this.addLine();
    this.data.markets.forEach((market, index) => {
      if (index > 0) {
        this.addLine(10);
      }
      this.addVerticalElement(this.createEvent(market), 10);
    });
  }

  private createEvent({ match, selections }: JackpotMarket): CouponGroup {
    const { home, away } = match.participants;
    const chosen = selections.filter(({ isSelected }) => isSelected).map(({ name }) => name);
    const line = this.coupon.text(shorten(readMatchLine(match), LIMITS.line), 'betSportInfo');
    const participants = this.coupon.text(shorten(`${home} vs ${away}`, LIMITS.participants), 'participants');
    const outcomes = this.pair(
      'type',
      'semibold_italic_18',
      shorten(chosen.join(', '), LIMITS.outcomes),
      'betMarketInfo',
    );
    // The offsets build on each other: the outcomes read the y of the participants, which must be
    // set by then. With heights of 20 and 25 the participants start at 20 and the outcomes at 45.
    participants.y = line.height;
    outcomes.y = participants.y + participants.height;
    return new CouponGroup(
      this.tools.alignSprite(line, 'left'),
      this.tools.alignSprite(participants, 'left'),
      outcomes,
    );
  }
}
