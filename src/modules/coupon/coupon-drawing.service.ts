import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import '@modules/core/api/terminal/terminal-host';
import { loadCode } from '@modules/shared/services/navigation/load-code';
import { UserQueries } from '@modules/shared/user/user-queries';
import type { DrawnCoupon } from './draw-coupon';
import type { CouponData } from './models/coupon-data';
import { PrinterMobileDeviceService } from './printer-mobile-device.service';

/** Where the printer doesn't tell how wide its paper is. */
const DEBUG_COUPON_WIDTH = 500;
/** In milliseconds. What draws coupons comes over the network once; a coupon waits for it. */
const RETRY_TIME = 10_000;
/** A voucher is somebody's money: two minutes without a network must not cost it. */
const IMAGE_TRIES = 12;

const loadDrawing = () => import('./draw-coupon');

/** Draws coupons, as wide as the printer's paper. */
@Injectable({ providedIn: 'root' })
export class CouponDrawingService {
  private readonly user = inject(UserQueries);
  private readonly rate = inject(RateService);
  private readonly betslipSettings = inject(BetslipSettingsService);
  private readonly mobileDevice = inject(PrinterMobileDeviceService);
  private readonly edition = inject(EnvironmentHelper);

  get couponWidth(): number {
    try {
      return window.TerminalPrinterWidth!();
    } catch (error) {
      console.error('Printer error: ', error);
      return DEBUG_COUPON_WIDTH;
    }
  }

  /** Fails only if the record can't be drawn. The short form is for printers that refuse the whole coupon. */
  async draw(data: CouponData, isShort: boolean): Promise<DrawnCoupon> {
    const { drawCoupon } = await this.load();
    const { user, edition } = this;
    const { environment, config } = edition;
    return drawCoupon(data, {
      width: this.couponWidth,
      address: user.terminalAuthResponse$.value?.location?.address ?? '',
      rateType: this.rate.type.value,
      payoutTaxThreshold: this.betslipSettings.getTaxFromWinThreshold() ?? 0,
      needsConfirmation: environment.merchant.couponMerchantConfirmation.enabled && !data.isLoggedAsMerchant,
      isMobilePrinter: this.mobileDevice.isAvailable,
      isShort,
      brand: config.brand,
      environment,
    });
  }

  /** Nothing if there is no such picture. */
  async loadImage(address: string): Promise<HTMLImageElement | undefined> {
    const { loadImage } = await this.load();
    for (let tries = 1; tries < IMAGE_TRIES; tries++) {
      const image = await loadImage(address);
      if (image) {
        return image;
      }
      await pause();
    }
    return loadImage(address);
  }

  async drawImage(image: HTMLImageElement | undefined): Promise<DrawnCoupon> {
    const { drawImage } = await this.load();
    if (!image) {
      throw new Error('The picture has not come');
    }
    return { picture: drawImage(image), hasShortForm: false };
  }

  /**
   * Loads what draws coupons. A machine does so ahead of its first coupon, which then comes even if the network has
   * gone.
   */
  async load(): Promise<typeof import('./draw-coupon')> {
    try {
      const drawing = await loadCode(loadDrawing);
      await drawing.loadTools(this.edition.environment.terminal.barcodeType);
      return drawing;
    } catch {
      await pause();
      return this.load();
    }
  }
}

function pause(): Promise<unknown> {
  return new Promise((resolve) => setTimeout(resolve, RETRY_TIME));
}
