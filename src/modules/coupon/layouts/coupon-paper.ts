import type { MerchantSettings, TerminalSettings } from '@environments/environment.model';
import type { RateFormat } from '@modules/shared/models/rate-format';
import type { CodeDrawer } from '../codes/coupon-code';

/** What a coupon needs to know besides its record. */
export interface CouponPaper {
  /** In printer dots. */
  readonly width: number;
  /** Of the shop; may be empty. */
  readonly address: string;
  readonly rateType: RateFormat;
  /** Winnings up to here aren't taxed. */
  readonly payoutTaxThreshold: number;
  readonly terminal: TerminalSettings;
  readonly merchant: MerchantSettings;
  /** A placed bet only counts once a cashier has confirmed it: the customer gets a ticket for that. */
  readonly needsConfirmation: boolean;
  /** For a cashier's small printer, which needs larger and bolder letters. */
  readonly isMobilePrinter: boolean;
  readonly images: CouponImages;
  readonly drawCode: CodeDrawer;
  /** The printer has refused the whole coupon as too long: its matches are left out. */
  readonly isShort: boolean;
}

/** Those that the brand has. */
export interface CouponImages {
  readonly brandLogo?: HTMLImageElement;
  readonly officialSponsor?: HTMLImageElement;
  readonly promo?: HTMLImageElement;
}
