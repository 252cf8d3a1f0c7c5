import type { TerminalMapperConfirmationCouponData } from '../models/coupon-data';
import { translate } from '../texts';
import { CouponBlock } from './coupon-block';

/** The name of a new machine, to put up beside it. */
export class TerminalAddedBlock extends CouponBlock<TerminalMapperConfirmationCouponData> {
  add(): void {
    this.addCentred(this.data.terminalMapResponse.name, 'bold_26', 30);
    this.addLine(20);
    this.addCentred(translate('terminalAdded'), 'semibold_22', 200);
    this.addLine(200);
  }
}
