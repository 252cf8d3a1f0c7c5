/*
 * Prints the closing part of a coupon: an optional notice, the number, the code picture with its
 * readable text, the company's address and logo, an amount and the lifetime. `add` decides first
 * whether the code may be printed at all, because both the number line and the picture depend on
 * that. Each later step appends below the one before and leaves out what its input or the
 * terminal's settings do not ask for, so the order of the calls is the order on paper.
 */
import { BetCopyTypes } from '@modules/shared/enums/bet-copy-types.enum';
import { CouponImage } from '../drawing/coupon-shapes';
import { translate } from '../texts';
import { CouponBlock } from './coupon-block';

const DEFAULT_QR_SIZE = 306;
const COMPACT_QR_SIZE = 230;
const PROMO_WIDTH = 290;

export interface CouponCode {
  /** Above the half line over the code. */
  readonly margin: number;
  /** What scanners read; without one there is no code. */
  readonly code?: string;
  /** The number of the bet. */
  readonly number?: number | string;
  /** Below the code, for whoever types it. */
  readonly isReadable?: boolean;
  /**
   * Empty texts count as missing, for `notice` and `amount` alike; the amount also needs the
   * terminal's `printAmountOnCashout`.
   */
  readonly notice?: string;
  readonly amount?: string;
  readonly showsLifeTime?: boolean;
}

/** The code with which a scanner finds again what was printed, and the last lines of the coupon. */
export class CouponBarcodeBlock extends CouponBlock {
  add({ margin, code = '', number, isReadable = true, notice, amount, showsLifeTime }: CouponCode): void {
    const { verticalMargin, isCompact } = this.coupon;
    if (!isCompact) {
      // `margin` is read here and nowhere else, so a compact coupon ignores it.
      this.addVerticalElement(this.tools.createHalfLine(), margin);
    }
    if (notice) {
      this.addCentred(notice, 'semibold_16', verticalMargin);
    }
    // Nobody shall be paid for the shop's copy.
    const isPayable = !this.data.isCopy || this.paper.merchant.merchantBetCopy !== BetCopyTypes.UNPAYABLE_COPY;
    // One empty text stands for both "no code given" and "unpayable copy". It drops the picture
    // with its readable text and makes the number show.
    const payableCode = isPayable ? code : '';
    // Compared with undefined, so a number of 0 still gets its line.
    if (number !== undefined) {
      this.addNumber(number, !payableCode);
    }
    if (payableCode) {
      const picture = this.paper.drawCode(payableCode, isCompact ? COMPACT_QR_SIZE : DEFAULT_QR_SIZE);
      this.addVerticalElement(this.tools.alignSprite(picture, 'center'), verticalMargin);
      if (isReadable) {
        // The picture holds the whole code while the text under it lacks the prefix, so the two
        // differ on purpose.
        this.addCentred(this.withoutPrefix(payableCode), 'uuid', verticalMargin / 2);
      }
    }
    this.addCompany();
    if (amount && this.paper.terminal.coupon.printAmountOnCashout) {
      this.addCentred(amount, 'bold_26', verticalMargin);
    }
    if (showsLifeTime) {
      this.addLifeTime();
    }
  }

  private addNumber(number: number | string, isOnlyTrace: boolean): void {
    const isReprint = 'isReprint' in this.data && this.data.isReprint;
    const isShown = isOnlyTrace || this.paper.terminal.coupon.printCouponNumber;
    const text = `${isReprint ? `${translate('reprinted')} ` : ''}${translate('couponNumber')}:`;
    // With the number hidden the label still prints and ends at its colon.
    this.addCentred(isShown ? `${text} ${number}` : text, 'qrCouponNumber', this.coupon.verticalMargin);
  }

  private withoutPrefix(code: string): string {
    const { cashoutPrefix, betslipPrefix } = this.paper.terminal.coupon;
    // The prefixes are tried in turn, each on what the one before left: with "C" and then "B",
    // "CB12" becomes "12" but "BC12" becomes "C12".
    return [cashoutPrefix, betslipPrefix].reduce<string>(
      (text, prefix) => (text.startsWith(prefix) ? text.slice(prefix.length) : text),
      code,
    );
  }

  private addCompany(): void {
    const { terminal, images } = this.paper;
    if (terminal.couponCompanyAddress) {
      const text = this.coupon.text(terminal.couponCompanyAddress, 'address', { width: this.tools.width - 40 });
      this.addVerticalElement(this.tools.alignSprite(text, 'left'), this.coupon.verticalMargin);
    }
    if (terminal.coupon.hasPromoLogo && images.promo) {
      this.addVerticalElement(this.tools.alignSprite(new CouponImage(images.promo, PROMO_WIDTH), 'center'), 30);
    }
  }

  private addLifeTime(): void {
    const { lifeTimeInDays } = this.paper.terminal.coupon;
    // Zero or missing days drop the line even when `showsLifeTime` is set.
    if (lifeTimeInDays) {
      const text = `${translate('lifeTimeInDaysPrefix')} ${lifeTimeInDays} ${translate('lifeTimeInDaysPostfix')}`;
      this.addCentred(text, 'semibold_18', this.coupon.verticalMargin, this.tools.width - 50);
    }
  }
}
