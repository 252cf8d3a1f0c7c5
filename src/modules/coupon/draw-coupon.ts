/*
 * Turns a coupon record into one canvas for the printer. The code drawer and the font load first,
 * then the brand's pictures, and only then is the layout made, because texts are measured as soon
 * as they are constructed. `createCoupon` fills the layout's main container, and the height
 * reached there sets the size of the canvas.
 */
import type { Environment } from '@environments/environment.model';
import type { BarcodeType } from '@modules/shared/enums/barcode-type.enum';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { CodeDrawer, loadCodeDrawer } from './codes/coupon-code';
import { loadCouponFont } from './drawing/load-coupon-font';
import type { BaseCoupon } from './layouts/base-coupon';
import type { CouponPaper } from './layouts/coupon-paper';
import { createLayout } from './layouts/create-layout';
import { loadCouponImages } from './layouts/load-coupon-images';
import type { CouponData } from './models/coupon-data';

export { drawImage, loadImage } from './draw-image';

const MINIMAL_COUPON_HEIGHT = 510;
const COUPON_BOTTOM_MARGIN = 20;
/** Printers take a picture in strips of this height. */
const STRIP_HEIGHT = 200;

export interface CouponOptions extends Omit<CouponPaper, 'images' | 'drawCode' | 'terminal' | 'merchant'> {
  readonly environment: Pick<Environment, 'terminal' | 'merchant'>;
  readonly brand: string;
}

export interface DrawnCoupon {
  readonly picture: HTMLCanvasElement;
  /** Whether there is another form to try when the printer refuses this one as too long. */
  readonly hasShortForm: boolean;
}

/** Draws a coupon as one picture, a dot of the printer for each pixel. */
export async function drawCoupon(data: CouponData, options: CouponOptions): Promise<DrawnCoupon> {
  const { environment, brand, ...others } = options;
  const { terminal, merchant } = environment;
  const [drawCode] = await loadTools(terminal.barcodeType);
  // A merchant's login coupon asks for no pictures at all. Layouts have to cope with missing ones
  // anyway, since a picture that doesn't load comes back as undefined.
  const images =
    data.type === CouponType.MERCHANT_LOGIN ? {} : await loadCouponImages(brand, terminal.coupon.hasPromoLogo);
  const coupon = createLayout(data, { ...others, terminal, merchant, drawCode, images });
  coupon.createCoupon();
  return { picture: render(coupon), hasShortForm: coupon.hasShortForm };
}

/** What all coupons need. */
export function loadTools(barcodeType: BarcodeType): Promise<readonly [CodeDrawer, unknown]> {
  return Promise.all([loadCodeDrawer(barcodeType), loadCouponFont()]);
}

function render({ mainContainer, paper }: BaseCoupon): HTMLCanvasElement {
  const { isMobilePrinter, merchant } = paper;
  const width = isMobilePrinter ? merchant.printerMobileDevice.couponWidth : paper.width;
  // Everything is laid out for `paper.width` and scaled as a whole afterwards: from 576 dots to
  // 384 the scale is 2/3.
  const scale = width / paper.width;
  const height = scale * (Math.max(MINIMAL_COUPON_HEIGHT, mainContainer.height) + COUPON_BOTTOM_MARGIN);
  const picture = document.createElement('canvas');
  picture.width = width;
  // Rounded up to whole strips: content 300 high counts as 510, plus 20 makes 530, and at scale 1
  // the canvas gets 600.
  picture.height = Math.ceil(height / STRIP_HEIGHT) * STRIP_HEIGHT;
  const context = picture.getContext('2d')!;
  context.fillStyle = '#fff';
  // Has to come before the scaling, as it measures in canvas pixels; at 2/3 it would leave the
  // right and bottom edges transparent.
  context.fillRect(0, 0, picture.width, picture.height);
  context.fillStyle = '#000';
  context.strokeStyle = '#000';
  context.scale(scale, scale);
  mainContainer.draw(context);
  return picture;
}
