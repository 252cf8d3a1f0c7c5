/*
 * Decodes QR codes inside the browser page, which has the canvas and image decoding that jsQR
 * needs its pixels from.
 */
import { fileURLToPath } from 'node:url';
import type jsQR from 'jsqr';
import type { Page } from 'playwright-core';

const reader = fileURLToPath(import.meta.resolve('jsqr'));

/** Reads the QR codes on printed pictures, as a scanner would; nothing where there is none. */
export async function readCodes(page: Page, pictures: readonly string[]): Promise<readonly (string | undefined)[]> {
  // The script stays until the page navigates, so later calls on the same page need not add it
  // again.
  if (!(await page.evaluate(() => 'jsQR' in window))) {
    await page.addScriptTag({ path: reader });
  }
  return page.evaluate(async (addresses) => {
    const read = (window as unknown as { readonly jsQR: typeof jsQR }).jsQR;
    const codes: (string | undefined)[] = [];
    for (const address of addresses) {
      const image = new Image();
      image.src = address;
      await image.decode();
      const { width, height } = image;
      const context = new OffscreenCanvas(width, height).getContext('2d')!;
      context.drawImage(image, 0, 0);
      // A picture without a code adds undefined, which keeps the results in step with the
      // pictures.
      codes.push(read(context.getImageData(0, 0, width, height).data, width, height)?.data);
    }
    return codes;
  }, pictures);
}
