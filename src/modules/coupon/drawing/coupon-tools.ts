/*
 * Works out horizontal places from the coupon's width and the widths of the pieces; the vertical
 * place is left alone.
 */
import { formatDate } from '@modules/shared/helpers/date';
import { CouponItem } from './coupon-item';
import { CouponRule } from './coupon-shapes';

const HORIZONTAL_PADDING = 16;
const HALF_LINE_PADDING = 90;

/** Places the pieces of a coupon of one width. */
export class CouponTools {
  constructor(readonly width: number) {}

  alignSprite<Item extends CouponItem>(item: Item, side: 'center' | 'right' | 'left'): Item {
    const free = this.width - item.width;
    // With a width of 576 and an item of 176, 400 dots are free: x is 200 in the center, 384 at
    // the right and 16 at the left.
    item.x = { center: free / 2, right: free - HORIZONTAL_PADDING, left: HORIZONTAL_PADDING }[side];
    return item;
  }

  /** Directly beside another one. */
  floatSprite<Item extends CouponItem>(item: Item, reference: CouponItem, side: 'right' | 'left'): Item {
    // The reference must have its place already, and be in the same group.
    item.x = side === 'right' ? reference.x + reference.width : reference.x - item.width;
    return item;
  }

  createLine(padding = HORIZONTAL_PADDING): CouponItem {
    return new CouponRule(padding, this.width - 2 * padding);
  }

  createHalfLine(): CouponItem {
    return this.createLine(HALF_LINE_PADDING);
  }

  static getTime(date: Date | string): string {
    return formatDate(date, 'HH:mm');
  }

  static getDate(date: Date | string): string {
    return formatDate(date, 'dd-MM-yyyy');
  }
}
