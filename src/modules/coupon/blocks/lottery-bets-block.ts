/*
 * Draws the entry of one lottery pick: the match, the type of bet, the picked numbers as balls,
 * and the odds at the right edge. createEntry() takes the place of the parent's method, and stacks
 * the parts by reading the height of the entry so far. createNumbers() splits the name of the
 * selection at its commas, and ball() draws one number.
 */
import type { MyBetItem } from '@modules/shared/models/my-bet';
import { CouponGroup, CouponItem } from '../drawing/coupon-item';
import { CouponFrame } from '../drawing/coupon-shapes';
import { formatRate } from '../drawing/format-rate';
import { CouponBetsBlock } from './coupon-bets-block';

const BALL = { size: 70, gap: 10, inRow: 6 };

/** Every pick of a lottery, with its numbers as balls. */
export class LotteryBetsBlock extends CouponBetsBlock {
  protected override createEntry(item: MyBetItem): CouponGroup {
    const entry = this.createMatch(item, Infinity);
    const type = this.createType(item.selection.market.name);
    // The height must be read before the part is added, or the part would count itself and slip
    // down.
    type.y = entry.height;
    entry.add(type);
    const numbers = this.createNumbers(item.selection.name);
    numbers.y = entry.height;
    entry.add(numbers);
    const odds = this.coupon.text(formatRate(item.rate, this.paper.rateType), 'semibold_26');
    entry.add(this.tools.alignSprite(odds, 'right'));
    return entry;
  }

  /** A pick may also be a word: "par". */
  private createNumbers(name: string): CouponItem {
    const numbers = name.split(',').map((number) => number.trim());
    if (numbers.length === 1 && isNaN(Number(numbers[0]))) {
      return this.tools.alignSprite(this.coupon.text(name, 'participants'), 'left');
    }
    const rows = new CouponGroup();
    // A missing extra number is sent as 0.
    const drawn = numbers.filter((number, index) => index < BALL.inRow || Number(number) !== 0);
    for (let start = 0; start < drawn.length; start += BALL.inRow) {
      const row = new CouponGroup(
        ...drawn.slice(start, start + BALL.inRow).map((text, index) => this.ball(text, index)),
      );
      row.y = rows.height + BALL.gap;
      rows.add(this.tools.alignSprite(row, 'center'));
    }
    return rows;
  }

  private ball(number: string, index: number): CouponItem {
    const text = this.coupon.text(number, 'regular_22');
    text.x = (BALL.size - text.width) / 2;
    text.y = (BALL.size - text.height) / 2;
    const ball = new CouponGroup(new CouponFrame(BALL.size, BALL.size, BALL.size / 2), text);
    // The index starts anew in each row, so the balls stand at 0, 80, 160 and so on, and a full
    // row is 470 wide.
    ball.x = index * (BALL.size + BALL.gap);
    return ball;
  }
}
