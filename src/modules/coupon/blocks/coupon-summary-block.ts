/*
 * Prints the money rows of a coupon from the summary that the coupon already carries. add() puts
 * the rows down in the order of its calls: odds, stake, tax, winnings, boost. The stake and the
 * winnings share one path, from a SummaryEntry through addAmount() to addSum(), which picks the
 * fonts for the printer. A compact coupon keeps the rows but loses the lines between them and some
 * of the space above them.
 */
import { CouponTaxType } from '@modules/shared/enums/coupon-settings.enum';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { roundStake } from '@modules/shared/helpers/round-stake';
import type { BetCoupon } from '../layouts/bet-coupon';
import type { JackpotCouponData, MyBetCouponData, PreviewCouponData } from '../models/coupon-data';
import type { CouponSummary, SummaryEntry } from '../models/coupon-summary';
import { CouponTextKey, translate } from '../texts';
import { CouponBlock } from './coupon-block';

/** What the bet costs, and what it may win. */
export class CouponSummaryBlock extends CouponBlock<MyBetCouponData | PreviewCouponData | JackpotCouponData> {
  private readonly summary: CouponSummary;

  constructor(coupon: BetCoupon<MyBetCouponData | PreviewCouponData | JackpotCouponData>) {
    super(coupon);
    this.summary = coupon.summary;
  }

  add(): void {
    const { totalOdds, winnings, boost, tax } = this.summary;
    const margin = this.coupon.isCompact ? 0 : 5;
    this.addLine();
    if (totalOdds) {
      const label = `${translate(totalOdds.label)}: `;
      this.addVerticalElement(this.row(label, 'semibold_italic_22', totalOdds.value, 'semibold_26'), 5);
      this.addSeparator();
    }
    this.addStake();
    this.addSeparator();
    if (tax.value) {
      const [label, value] = this.describeTax();
      this.addVerticalElement(this.row(label, 'regular_20', value, 'regular_20'), margin);
    }
    // Just the first row of winnings may get the margin, and not if a tax row has already taken
    // it. The rows after it follow without a gap.
    winnings.forEach((entry, index) => this.addAmount(entry, index === 0 && !tax.value ? margin : 0));
    if (boost) {
      this.addVerticalElement(this.row(`${translate('boost')}: `, 'regular_20', boost, 'regular_20'), margin);
    }
  }

  private addStake(): void {
    const { totalStake, stakePerLine, numberOfLines } = this.summary;
    this.addAmount(totalStake, 5);
    // A jackpot also shows how its stake comes about. The number of lines skips addAmount(),
    // because a count must not get decimals and a currency: 12, not "12.00 EUR".
    if (this.data.type === CouponType.JACKPOT && stakePerLine && numberOfLines) {
      this.addAmount(stakePerLine, 0);
      this.addSum(numberOfLines.label, String(numberOfLines.value), 0);
    }
  }

  private addSeparator(): void {
    if (!this.coupon.isCompact) {
      this.addLine();
    }
  }

  private addAmount({ label, value }: SummaryEntry, margin: number): void {
    this.addSum(label, this.formatAmount(value), margin);
  }

  private addSum(label: CouponTextKey, value: string, margin: number): void {
    const { isMobilePrinter } = this.paper;
    const labelStyle = isMobilePrinter ? 'regular_20' : 'semibold_italic_22';
    const valueStyle = isMobilePrinter ? 'regular_20' : 'bold_22';
    this.addVerticalElement(this.row(`${translate(label)}: `, labelStyle, value, valueStyle), margin);
  }

  private formatAmount(amount: number): string {
    return `${roundStake(amount).toFixed(2)} ${this.data.currency ?? ''}`;
  }

  private describeTax(): readonly [label: string, value: string] {
    const { tax, totalStake } = this.summary;
    if (this.paper.terminal.coupon.taxType !== CouponTaxType.RATIO) {
      return [`${translate('tax')}: `, this.formatAmount(tax.value)];
    }
    // A ratio that comes with the data wins, even over a different result from the summary.
    // Otherwise a tax of 1.2 on a stake of 10 gives 0.12, which prints as "12%" with the value
    // "0.88", the share that is left.
    const ratio = Number(this.data.tax ?? (tax.value / totalStake.value).toFixed(2));
    // The trip through toFixed() and back drops the noise of floating point and needless zeros:
    // 100 * 0.07 is 7.000000000000001, and prints as 7.
    return [`${translate('tax-ratio')} ${Number((100 * ratio).toFixed(2))}%`, (1 - ratio).toFixed(2)];
  }
}
