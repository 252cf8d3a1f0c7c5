/*
 * Prints the number of bets with a heading at the right and, below a line, either the odds of a
 * single bet or a grid of system boxes. The constructor takes the summary from the coupon and
 * works out once whether this is a multisingle, which then steers both the heading and the
 * content. `CouponBetsBlock` replaces `add` but builds on the same number row and boxes.
 */
import type { SystemData } from '@modules/betslip/models/place-bet';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { getSystemDataTypes } from '@modules/shared/models/bet-picks';
import { CouponGroup, CouponItem } from '../drawing/coupon-item';
import { CouponFrame } from '../drawing/coupon-shapes';
import { formatRate } from '../drawing/format-rate';
import type { BetCoupon } from '../layouts/bet-coupon';
import type { JackpotCouponData, MyBetCouponData, PreviewCouponData } from '../models/coupon-data';
import type { CouponSummary } from '../models/coupon-summary';
import { isMultisingle } from '../models/is-multisingle';
import { translate } from '../texts';
import { CouponBlock } from './coupon-block';

const BOX = { width: 55, height: 25, gap: 3, radius: 4 };

/** How many bets there are and at which odds, without their matches. */
export class CouponBetsOverviewBlock<
  Data extends MyBetCouponData | PreviewCouponData | JackpotCouponData = MyBetCouponData | PreviewCouponData,
> extends CouponBlock<Data> {
  protected readonly isMultisingle: boolean;
  protected readonly summary: CouponSummary;

  constructor(coupon: BetCoupon<Data>) {
    super(coupon);
    this.summary = coupon.summary;
    this.isMultisingle = isMultisingle(this.data);
  }

  add(): void {
    const { type } = this.data;
    const header = this.createNumberOfBets();
    // A multisingle and a jackpot get no heading, and neither gets content below.
    if (!this.isMultisingle && type !== CouponType.JACKPOT) {
      const heading = translate(type === CouponType.SYSTEM ? 'systemType' : 'rate');
      header.add(this.tools.alignSprite(this.coupon.text(`${heading}:`, 'bold_italic_16'), 'right'));
    }
    this.addVerticalElement(header, 20);
    const content = this.isMultisingle ? undefined : this.createContent();
    // Without content the line is left out too, so the block does not end in a bare rule.
    if (content) {
      this.addLine();
      this.addVerticalElement(content, 5);
    }
  }

  protected createNumberOfBets(): CouponGroup {
    const { label, value } = this.summary.numberOfBets;
    return this.pair(label, 'semibold_italic_18', String(value), 'bold_18');
  }

  protected createBox(text: string): CouponGroup {
    const label = this.coupon.text(text, 'regular_20');
    // A label 25 wide starts at 15. One wider than the box gets a negative x and sticks out
    // equally at both sides.
    label.x = (BOX.width - label.width) / 2;
    label.y = (BOX.height - label.height) / 2;
    return new CouponGroup(new CouponFrame(BOX.width, BOX.height, BOX.radius), label);
  }

  private createContent(): CouponItem | undefined {
    const { data } = this;
    if (data.type === CouponType.SINGLE) {
      const odds = this.readSingleOdds(data);
      // Empty odds drop the whole row, label included.
      return odds ? this.row(`${translate('rate')}: `, 'semibold_italic_22', odds, 'semibold_26') : undefined;
    }
    if (data.type !== CouponType.SYSTEM) {
      return undefined;
    }
    return this.createTypes(
      data.uuid ? getSystemDataTypes(data as MyBetCouponData) : ((data as PreviewCouponData).systemData?.types ?? []),
    );
  }

  private readSingleOdds({ bets }: MyBetCouponData | PreviewCouponData): string {
    const [bet] = bets;
    // The two kinds of record spell the list differently, hence the check by key. Missing bets or
    // items reach `formatRate` as an undefined rate instead of throwing here.
    const items = bet && ('bet_items' in bet ? bet.bet_items : bet.betItems);
    return formatRate(items?.[0]?.rate, this.paper.rateType);
  }

  /** As many boxes side by side as the paper is wide. */
  private createTypes(types: SystemData['types']): CouponGroup {
    const step = BOX.width + BOX.gap;
    // A box and its gap take 58, so a width of 560 holds 9 columns, and the box with index 10 goes
    // to x 58, y 28. At least one column is kept because `index % 0` would give NaN on very narrow
    // paper.
    const columns = Math.max(1, Math.floor((this.tools.width - 32) / step));
    const boxes = types.map(({ label }, index) => {
      const box = this.createBox(label);
      box.x = (index % columns) * step;
      box.y = Math.floor(index / columns) * (BOX.height + BOX.gap);
      return box;
    });
    return this.tools.alignSprite(new CouponGroup(...boxes), 'left');
  }
}
