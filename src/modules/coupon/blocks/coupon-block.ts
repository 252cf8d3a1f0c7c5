/*
 * Gives the blocks of a coupon their shared access to its tools, data and paper, and helpers for
 * the usual arrangements of text. Some helpers append to the coupon at once, by way of
 * `addVerticalElement`; `label`, `pair` and `row` merely build an element, which the subclass has
 * to add itself. The stacking is left to the coupon, so blocks must make their calls in printing
 * order.
 */
import { CouponGroup, CouponItem } from '../drawing/coupon-item';
import type { CouponText } from '../drawing/coupon-text';
import type { CouponTextStyles } from '../drawing/coupon-text-styles';
import type { CouponTools } from '../drawing/coupon-tools';
import type { BaseCoupon } from '../layouts/base-coupon';
import type { CouponPaper } from '../layouts/coupon-paper';
import type { CouponData } from '../models/coupon-data';
import { CouponTextKey, translate } from '../texts';

type StyleName = keyof CouponTextStyles;

/** One part of a coupon, which adds itself below the parts before it. */
export abstract class CouponBlock<Data extends CouponData = CouponData> {
  protected readonly tools: CouponTools;
  protected readonly data: Data;
  protected readonly paper: CouponPaper;

  constructor(protected readonly coupon: BaseCoupon<Data>) {
    this.tools = coupon.tools;
    this.data = coupon.data;
    this.paper = coupon.paper;
  }

  protected addVerticalElement(element: CouponItem, margin = 0): void {
    this.coupon.addVerticalElement(element, margin);
  }

  protected addLine(margin = 5): void {
    this.addVerticalElement(this.tools.createLine(), margin);
  }

  protected addCentred(text: string, style: StyleName, margin: number, wrapAt?: number): void {
    // Without `wrapAt`, or with 0, no width is set; with one, words are kept whole.
    const item = this.coupon.text(text, style, wrapAt ? { width: wrapAt, breaksWords: false } : undefined);
    this.addVerticalElement(this.tools.alignSprite(item, 'center'), margin);
  }

  /** "label: " */
  protected label(key: CouponTextKey, style: StyleName): CouponText {
    return this.coupon.text(`${translate(key)}: `, style);
  }

  /** A label at the left edge with its value right after it. */
  protected pair(key: CouponTextKey, labelStyle: StyleName, value: string, valueStyle: StyleName): CouponGroup {
    const label = this.tools.alignSprite(this.label(key, labelStyle), 'left');
    // The value is placed against the label, so the label has to be aligned first.
    return new CouponGroup(label, this.tools.floatSprite(this.coupon.text(value, valueStyle), label, 'right'));
  }

  /** A text at each edge, on one line. */
  protected row(left: string, leftStyle: StyleName, right: string, rightStyle: StyleName): CouponGroup {
    const start = this.tools.alignSprite(this.coupon.text(left, leftStyle), 'left');
    const end = this.tools.alignSprite(this.coupon.text(right, rightStyle), 'right');
    // Puts both texts on one baseline by lowering the one with the smaller ascent: with 18 at the
    // left and 24 at the right, the left moves down by 6 and the right stays at 0.
    start.y = Math.max(0, end.ascent - start.ascent);
    end.y = Math.max(0, start.ascent - end.ascent);
    return new CouponGroup(start, end);
  }
}
