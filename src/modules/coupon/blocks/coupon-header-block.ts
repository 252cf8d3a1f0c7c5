/*
 * Prints the top of a coupon: logo, day and time, address with a copy mark, and the terminal's
 * user. `add` runs the steps in that order, and `addDate` is public so that the date line can also
 * be printed alone. The moment shown comes from `readDate`, which picks between the record's
 * creation and the present.
 */
import { DatePrintingOptions } from '@modules/shared/enums/coupon-settings.enum';
import { CouponGroup } from '../drawing/coupon-item';
import { CouponImage } from '../drawing/coupon-shapes';
import { CouponTools } from '../drawing/coupon-tools';
import { translate } from '../texts';
import { CouponBlock } from './coupon-block';

/**
 * The order must match `getDay`, which counts from 0 for Sunday.
 */
const WEEKDAYS = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'] as const;

/** Who prints, where and when. */
export class CouponHeaderBlock extends CouponBlock {
  add(): void {
    this.addBrandLogo();
    this.addDate();
    this.addAddress();
    this.addTerminal();
  }

  addDate(): void {
    const date = this.readDate();
    const day = `${translate(WEEKDAYS[date.getDay()]!)} ${CouponTools.getDate(date)}`;
    // Aligned before the group is built, because the hour label is placed to the left of it.
    const time = this.tools.alignSprite(this.coupon.text(CouponTools.getTime(date), 'semibold_italic_20'), 'right');
    this.addVerticalElement(
      new CouponGroup(
        this.tools.alignSprite(this.coupon.text(day, 'semibold_italic_20'), 'left'),
        this.tools.floatSprite(this.label('hour', 'regular_italic_20'), time, 'left'),
        time,
      ),
      15,
    );
  }

  private addBrandLogo(): void {
    const { images, terminal, isMobilePrinter, merchant } = this.paper;
    // A mobile printer also needs the merchant's own setting; for other printers the picture is
    // enough.
    if (images.brandLogo && (!isMobilePrinter || merchant.printerMobileDevice.hasBrandLogo)) {
      // The scale applies to the picture's own width: 400 at 0.5 is drawn 200 wide.
      const width = images.brandLogo.naturalWidth * terminal.coupon.brandLogoScale;
      this.addVerticalElement(this.tools.alignSprite(new CouponImage(images.brandLogo, width), 'center'), 5);
    }
  }

  private addAddress(): void {
    // An empty text keeps the address row when this is no copy.
    const copy = this.data.isCopy ? translate('copy') : '';
    this.addVerticalElement(this.row(this.paper.address, 'semibold_italic_20', copy, 'bold_italic_20'));
  }

  private addTerminal(): void {
    const { username } = this.data;
    if (this.paper.terminal.printLoginInfo && username) {
      const text = this.coupon.text(`Terminal: ${username}`, 'brandLabel');
      this.addVerticalElement(this.tools.alignSprite(text, 'left'), this.coupon.isCompact ? 0 : 30);
    }
  }

  private readDate(): Date {
    // Data without `created` and text that cannot be parsed both end as NaN, which makes the
    // current time the fallback even when server time is set.
    const created = 'created' in this.data ? Date.parse(this.data.created) : NaN;
    const isServerTime = this.paper.terminal.couponDate === DatePrintingOptions.SERVER;
    return isServerTime && !isNaN(created) ? new Date(created) : new Date();
  }
}
