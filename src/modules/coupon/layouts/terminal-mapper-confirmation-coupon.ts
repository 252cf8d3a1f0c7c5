/*
 * Lays out a slip of two parts, the date and the added terminal, without the base class's own
 * createCoupon step.
 */
import { CouponHeaderBlock } from '../blocks/coupon-header-block';
import { TerminalAddedBlock } from '../blocks/terminal-added-block';
import type { TerminalMapperConfirmationCouponData } from '../models/coupon-data';
import { BaseCoupon } from './base-coupon';

export class TerminalMapperConfirmationCoupon extends BaseCoupon<TerminalMapperConfirmationCouponData> {
  override createCoupon(): void {
    new CouponHeaderBlock(this).addDate();
    new TerminalAddedBlock(this).add();
  }
}
