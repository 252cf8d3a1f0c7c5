import { BarcodeType } from '@modules/shared/enums/barcode-type.enum';
import { loadCode } from '@modules/shared/services/navigation/load-code';
import { encode } from 'uqr';
import { CouponItem } from '../drawing/coupon-item';

const loadBarCodes = () => import('jsbarcode');

/** Draws a text as the kind of code that the shop's scanners read. */
export type CodeDrawer = (text: string, size: number) => CouponItem;

/** The empty edge that scanners need around a code, in modules. The paper beside the code is white, too. */
const QUIET_ZONE = 2;
const BAR_CODE_HEIGHT = 100;
/** The width between the edges of the narrowest paper. */
const MAX_WIDTH = 468;

/** The library for bar codes loads only where they are printed. */
export async function loadCodeDrawer(type: BarcodeType): Promise<CodeDrawer> {
  if (type === BarcodeType.Qr) {
    return (text, size) => new CouponQrCode(text, size);
  }
  const { default: JsBarcode } = await loadCode(loadBarCodes);
  return (text, size) => {
    const target: { encodings?: readonly { readonly data: string }[] } = {};
    // Without `valid` the library throws the text itself, which no log may have.
    JsBarcode(target, text, { format: 'CODE128', valid: () => undefined });
    if (!target.encodings) {
      throw new Error('A code has letters that bar codes lack');
    }
    return new CouponBarCode(target.encodings.map(({ data }) => data).join(''), size);
  };
}

/** A square of the given size, with the code as large as whole dots allow in its middle. */
class CouponQrCode extends CouponItem {
  override readonly width: number;
  override readonly height: number;
  private readonly modules: readonly (readonly boolean[])[];

  constructor(text: string, size: number) {
    super();
    this.width = size;
    this.height = size;
    this.modules = encode(text, { ecc: 'M', border: 0 }).data;
  }

  override draw(context: CanvasRenderingContext2D): void {
    const count = this.modules.length;
    const scale = Math.max(1, Math.floor(this.width / (count + 2 * QUIET_ZONE)));
    const edge = Math.round((this.width - count * scale) / 2);
    this.modules.forEach((row, y) =>
      row.forEach((isBlack, x) => {
        if (isBlack) {
          context.fillRect(edge + x * scale, edge + y * scale, scale, scale);
        }
      }),
    );
  }
}

class CouponBarCode extends CouponItem {
  override readonly height = BAR_CODE_HEIGHT;
  private readonly scale: number;

  constructor(
    /** "1" for each black bar, "0" for each white one. */
    private readonly bars: string,
    size: number,
  ) {
    super();
    this.scale = Math.max(2 * bars.length > MAX_WIDTH ? 1 : 2, Math.floor(size / bars.length));
  }

  override get width(): number {
    return this.bars.length * this.scale;
  }

  override draw(context: CanvasRenderingContext2D): void {
    for (const { index } of this.bars.matchAll(/1/g)) {
      context.fillRect(index * this.scale, 0, this.scale, this.height);
    }
  }
}
