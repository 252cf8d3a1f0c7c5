import { inject } from '@angular/core';
import '@modules/core/api/terminal/terminal-host';
import { CouponService } from '@modules/coupon/coupon.service';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';

/** A customer's money on its way to the paper. */
export interface UnprintedVoucher {
  /** Its code. */
  readonly uuid: string;
  readonly amount: number;
  readonly currencyCode: string | null;
  /** Of a payment provider's voucher: where its picture is. */
  readonly picture?: string;
}

const KEY = 'unprintedVouchers';

export const WITHDRAWAL_FAILED = 'Não foi possível retirar o dinheiro. Chame um atendente.';

/**
 * Prints vouchers. Nobody else knows their codes, so the host keeps each one until it has gone to the printer: a page
 * that is loaded anew while the paper is out prints it then.
 */
export class UnprintedVouchers {
  private readonly coupons = inject(CouponService);
  private readonly snackbar = inject(SnackbarService);
  /** By their codes. */
  private readonly queued = new Set<string>();

  print(voucher: UnprintedVoucher): void {
    this.write([...this.read(), voucher]);
    this.queue(voucher);
  }

  /** Those that an earlier page, or a machine without a printer, has left. */
  printKept(): void {
    this.read()
      .filter(({ uuid }) => !this.queued.has(uuid))
      .forEach((voucher) => this.queue(voucher));
  }

  private queue(voucher: UnprintedVoucher): void {
    const { uuid } = voucher;
    this.queued.add(uuid);
    void this.handOver(voucher).then((isPrinted) => {
      this.queued.delete(uuid);
      if (isPrinted) {
        this.write(this.read().filter((kept) => kept.uuid !== uuid));
      } else {
        this.snackbar.show({ notTranslatedContent: WITHDRAWAL_FAILED });
      }
    });
  }

  private handOver({ uuid, amount, currencyCode, picture }: UnprintedVoucher): Promise<boolean> {
    return picture
      ? this.coupons.addImageToQueue(picture)
      : this.coupons.addCouponDataToQueue({
          type: CouponType.TERMINAL_CASHOUT,
          uuid,
          amountOnCoupon: amount,
          currencyCode,
        });
  }

  private read(): readonly UnprintedVoucher[] {
    try {
      const kept: unknown = JSON.parse(String(window.TerminalLoad?.(KEY) ?? '[]'));
      return Array.isArray(kept) ? kept : [];
    } catch {
      return [];
    }
  }

  private write(vouchers: readonly UnprintedVoucher[]): void {
    window.TerminalSave?.(KEY, JSON.stringify(vouchers));
  }
}
