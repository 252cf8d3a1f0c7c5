/*
 * Prints the heading of a coupon: a line for a reprint if it is one, then the title with a bold
 * word for the kind of bet beside it. The word comes from readTypeWord(), and may be empty.
 */
import { CouponFormat } from '@modules/shared/enums/coupon-format.enum';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { CouponGroup } from '../drawing/coupon-item';
import { isMultisingle } from '../models/is-multisingle';
import { CouponTextKey, translate } from '../texts';
import { CouponBlock } from './coupon-block';

/**
 * The values of these types double as text keys, which is what the cast in readTypeWord() relies
 * on. A type outside the set gets no word.
 */
const TYPE_WORDS: ReadonlySet<string> = new Set([
  CouponType.SINGLE,
  CouponType.COMBI,
  CouponType.SYSTEM,
  CouponType.JACKPOT,
]);

/** Says what kind of coupon it is, and of which kind of bet. */
export class CouponTitleBlock extends CouponBlock {
  add(title: CouponTextKey): void {
    const isReprint = 'isReprint' in this.data && this.data.isReprint;
    if (isReprint) {
      this.addCentred(translate('reprint'), 'bold_22', 10);
    }
    const word = this.readTypeWord();
    // Without a word the colon goes too, so that the title stands alone.
    const name = this.coupon.text(translate(title) + (word && ': '), 'regular_22');
    const type = this.tools.floatSprite(this.coupon.text(word && translate(word), 'bold_22'), name, 'right');
    this.addVerticalElement(this.tools.alignSprite(new CouponGroup(name, type), 'center'), isReprint ? 0 : 10);
  }

  private readTypeWord(): CouponTextKey | '' {
    const { data } = this;
    // The tests go from the special to the general: a lottery or a multisingle has an ordinary
    // type as well, and would otherwise get that type's word.
    if ('couponFormat' in data && data.couponFormat === CouponFormat.LOTTERY) {
      return 'lottery';
    }
    if (isMultisingle(data)) {
      return 'multisingle';
    }
    return TYPE_WORDS.has(data.type) ? (data.type as CouponTextKey) : '';
  }
}
