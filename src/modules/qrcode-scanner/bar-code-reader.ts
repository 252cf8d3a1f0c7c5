import BinaryBitmap from '@zxing/library/esm/core/BinaryBitmap';
import GlobalHistogramBinarizer from '@zxing/library/esm/core/common/GlobalHistogramBinarizer';
import Code128Reader from '@zxing/library/esm/core/oned/Code128Reader';
import RGBLuminanceSource from '@zxing/library/esm/core/RGBLuminanceSource';
import type { CodeReader } from './read-codes';

const reader = new Code128Reader();

/** Reads Code 128. It loads where the shop's codes are bar codes, and nowhere else. */
export const barCodeReader: CodeReader = {
  // A long code has some 300 bars.
  maxWidth: 1280,
  read({ data, width, height }) {
    const luminances = new Uint8ClampedArray(width * height);
    // Green makes most of the brightness.
    for (let index = 0; index < luminances.length; index++) {
      luminances[index] = data[4 * index + 1]!;
    }
    try {
      const source = new RGBLuminanceSource(luminances, width, height);
      return reader.decode(new BinaryBitmap(new GlobalHistogramBinarizer(source))).getText();
    } catch {
      // That is how it says that there is none.
      return undefined;
    }
  },
};
