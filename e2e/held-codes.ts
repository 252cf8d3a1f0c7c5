/*
 * Replaces the browser's camera by a canvas that shows a code as black and light squares. `hold`
 * and `holdBarCode` write the squares as JSON to the session storage, and the drawing inside the
 * page reads them again every 50 ms, so a code can be changed while the stream runs. `giveCamera`
 * has to come before the page is opened, since an init script only works from the next load on;
 * the other two need an opened page, whose storage they use.
 */
import JsBarcode from 'jsbarcode';
import type { Page } from 'playwright-core';
import { encode } from 'uqr';

/** Gives the page a camera that sees the code which somebody holds before it. */
export async function giveCamera(page: Page): Promise<void> {
  await page.addInitScript(() => {
    navigator.mediaDevices.getUserMedia = () => {
      const canvas = document.createElement('canvas');
      canvas.width = 1280;
      canvas.height = 960;
      const context = canvas.getContext('2d')!;
      const draw = (): void => {
        const modules = JSON.parse(sessionStorage.getItem('held') ?? '[]') as boolean[][];
        // Whole pixels keep the edges sharp: 25 modules get 28 pixels each, 21 get 33 and fill 693
        // of the 700. With nothing held, the `|| 1` avoids a division by zero.
        const size = Math.floor(700 / (modules.length || 1));
        context.fillStyle = '#ddd';
        context.fillRect(0, 0, 1280, 960);
        context.fillStyle = '#222';
        modules.forEach((row, y) =>
          row.forEach((isBlack, x) => isBlack && context.fillRect(290 + x * size, 130 + y * size, size, size)),
        );
      };
      setInterval(draw, 50);
      draw();
      const stream = canvas.captureStream();
      Object.assign(window, { cameraTrack: stream.getVideoTracks()[0] });
      return Promise.resolve(stream);
    };
  });
}

/** Without a code nothing is there to see. */
export async function hold(page: Page, code?: string): Promise<void> {
  await show(page, code === undefined ? [] : encode(code, { border: 0 }).data);
}

export async function holdBarCode(page: Page, code: string): Promise<void> {
  const target: { encodings?: readonly { readonly data: string }[] } = {};
  JsBarcode(target, code, { format: 'CODE128' });
  const bars = [...target.encodings![0]!.data].map((bar) => bar === '1');
  // A bar code is one row of bars; repeating it as often as it has bars gives the square that
  // `draw` expects, with bars as high as the code is wide.
  await show(
    page,
    bars.map(() => bars),
  );
}

async function show(page: Page, modules: readonly (readonly boolean[])[]): Promise<void> {
  await page.evaluate((held) => sessionStorage.setItem('held', held), JSON.stringify(modules));
}
