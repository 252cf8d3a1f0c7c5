/*
 * Carries what the kinds of coupon share: the record, the paper, the tools, the text styles and
 * the container that grows downwards. The constructor only prepares these; the pieces come with
 * `createCoupon`, which has to run before the container is drawn.
 */
import { CouponFormat } from '@modules/shared/enums/coupon-format.enum';
import { CouponHeaderBlock } from '../blocks/coupon-header-block';
import { CouponGroup, CouponItem } from '../drawing/coupon-item';
import { CouponText, TextWrapping } from '../drawing/coupon-text';
import { CouponTextStyles, couponTextStyles } from '../drawing/coupon-text-styles';
import { CouponTools } from '../drawing/coupon-tools';
import type { CouponData } from '../models/coupon-data';
import type { CouponPaper } from './coupon-paper';

const DEFAULT_VERTICAL_MARGIN = 20;
const DEFAULT_COMPACT_VERTICAL_MARGIN = 10;

/** A coupon: blocks from top to bottom. Each kind of coupon says which. */
export abstract class BaseCoupon<Data extends CouponData = CouponData> {
  readonly mainContainer = new CouponGroup();
  readonly tools: CouponTools;
  readonly isCompact: boolean;
  readonly verticalMargin: number;
  private readonly textStyles: CouponTextStyles;

  /** Whether there is another form to try when the printer refuses this one as too long. */
  readonly hasShortForm: boolean = false;

  constructor(
    readonly data: Data,
    readonly paper: CouponPaper,
  ) {
    this.tools = new CouponTools(paper.width);
    this.textStyles = couponTextStyles(paper.isMobilePrinter);
    // Not all records have a format, hence the check for the field first.
    this.isCompact = 'couponFormat' in data && data.couponFormat === CouponFormat.VIRTUAL_COMPACT;
    this.verticalMargin = this.isCompact ? DEFAULT_COMPACT_VERTICAL_MARGIN : DEFAULT_VERTICAL_MARGIN;
  }

  /**
   * An override calls this first to have the header on top. It is no part of the constructor
   * because a subclass's own fields aren't set yet at that time.
   */
  createCoupon(): void {
    new CouponHeaderBlock(this).add();
  }

  text(text: string, style: keyof CouponTextStyles, wrapping?: TextWrapping): CouponText {
    return new CouponText(text, this.textStyles[style], wrapping);
  }

  /** Below everything that stands there already. */
  addVerticalElement(element: CouponItem, margin: number): void {
    // The group around it keeps the element's own y as an offset. With 100 dots filled and a
    // margin of 20, the group starts at 120.
    const place = new CouponGroup(element);
    place.y = this.mainContainer.height + margin;
    this.mainContainer.add(place);
  }
}
