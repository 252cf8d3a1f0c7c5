/*
 * Ends a coupon with the brand's link, under a sponsor's picture if there is one, and then with
 * warnings that depend on the data and the paper. A compact coupon loses the brand part but keeps
 * the warnings.
 */
import { CouponBrandLink } from '@modules/shared/enums/coupon-settings.enum';
import { CouponImage } from '../drawing/coupon-shapes';
import { translate } from '../texts';
import { CouponBlock } from './coupon-block';

const SPONSOR_WIDTH = 290;

/** Whose page it is, and what has to be known about this coupon. */
export class CouponFooterBlock extends CouponBlock {
  add(): void {
    if (!this.coupon.isCompact) {
      this.addVerticalElement(this.tools.createHalfLine(), 20);
      this.addBrand();
    }
    if (this.data.isLoggedAsPlayer) {
      this.addCentred(translate('loggedAsUserWarning'), 'regular_16', 20, this.tools.width - 50);
    }
    if (this.paper.isShort) {
      this.addCentred(translate('withoutParticipantsSection'), 'regular_16', 20, this.tools.width - 200);
    }
  }

  private addBrand(): void {
    const { brandLinkAddress } = this.paper.terminal.coupon;
    // Any setting other than `CURRENT` is itself the text to print.
    const link = brandLinkAddress === CouponBrandLink.CURRENT ? location.hostname : brandLinkAddress;
    const sponsor = this.paper.images.officialSponsor;
    // A picture that failed to load has a natural width of 0, and one a single pixel wide is
    // treated as no sponsor either.
    if (sponsor && sponsor.naturalWidth > 1) {
      this.addCentred(translate('sponsor'), 'semibold_italic_17', 20);
      this.addVerticalElement(this.tools.alignSprite(new CouponImage(sponsor, SPONSOR_WIDTH), 'center'), 5);
      this.addCentred(link, 'semibold_italic_24', 5);
    } else {
      this.addCentred(link, 'semibold_italic_24', 20);
    }
  }
}
