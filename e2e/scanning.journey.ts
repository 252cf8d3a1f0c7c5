import type { Page } from 'playwright-core';
import { encode } from 'uqr';
import { expect, it } from 'vitest';
import { visitor } from './visitor';

interface Bet {
  readonly uuid: string;
  readonly id: number;
}

const dialog = (page: Page) => page.getByRole('dialog', { name: /^Escanear/ });

async function firstBet(page: Page): Promise<Bet> {
  return page.evaluate(async () => {
    const answer = await fetch('/op/betslips/paginated/?limit=50', { headers: { device: 'mobile' } });
    return ((await answer.json()) as { data: [Bet] }).data[0];
  });
}

/** Holds a printed code before the device's camera, which then has nothing else to see. */
async function showToCamera(page: Page, code: string): Promise<void> {
  await page.addInitScript(
    (modules) => {
      navigator.mediaDevices.getUserMedia = () => {
        const canvas = document.createElement('canvas');
        canvas.width = 1280;
        canvas.height = 960;
        const context = canvas.getContext('2d')!;
        const size = Math.floor(700 / modules.length);
        const draw = (): void => {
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
    },
    encode(code, { border: 0 }).data,
  );
}

it('opens a bet by the code that a hand scanner reads, after telling what was wrong with others', async () => {
  const { page } = await visitor('/br/ao vivo?machine=sellpoint-1', {
    edition: 'terminal',
    size: '1080x1920',
    user: 'camila',
  });
  await page.getByRole('button', { name: 'ler código' }).click();
  const field = dialog(page).getByLabel('código do bilhete');
  await expect.poll(() => field.evaluate((input) => input === document.activeElement)).toBe(true);
  const scan = (code: string) => page.evaluate((text) => window.scriptedTerminal!.scan(text), code);

  await scan('');
  await dialog(page).getByText('Código do bilhete vazio.').waitFor();
  const looked = page.waitForRequest(/details\//);
  await scan('../a?b=c/de');
  expect(new URL((await looked).url()).pathname).toBe('/op/betslips/details/..%2FA%3FB%3DC%2FDE');

  const { uuid, id } = await firstBet(page);
  await scan(`#${uuid}`);
  await page.getByText(String(id)).first().waitFor();
  expect(await dialog(page).isVisible()).toBe(false);
});

it('reads a code with the camera of a phone, and lets go of the camera', async () => {
  const { page } = await visitor(undefined, { user: 'marina' });
  await page.goto('/app-config.js');
  const { uuid, id } = await firstBet(page);
  await showToCamera(page, uuid);
  await page.goto('/br/(modal:qrcode-scanner)');
  await page.getByText(String(id)).first().waitFor();
  expect(
    await page.evaluate(() => (window as unknown as { cameraTrack: MediaStreamTrack }).cameraTrack.readyState),
  ).toBe('ended');
});
