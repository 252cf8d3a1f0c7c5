import { Buffer } from 'node:buffer';
import { readFileSync, writeFileSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { findChromium } from './chromium.mjs';

/** Where the flags are named: those of the regions, and those of the countries with a calling code. */
const lists = [
  ['src/styles/region-icons.css', /img\/flags\/([\w-]+)\.webp/g],
  ['src/modules/settings/phone/calling-codes.ts', /\b([a-z]{2}) \d+/g],
];

/** Lists show them 20 px wide, on screens of up to three dots a pixel. */
const size = { width: 60, height: 45 };

/**
 * Draws each flag as a small picture: a browser builds a whole document for a drawing, which holds slow phones up for as
 * long as several rows of a list.
 */
export async function drawFlags() {
  const browser = await chromium.launch({ executablePath: findChromium() });
  const page = await browser.newPage();
  const names = lists.flatMap(([file, pattern]) => [...readFileSync(file, 'utf8').matchAll(pattern)]);
  for (const code of new Set(names.map(([, name]) => name))) {
    const drawing = readFileSync(`node_modules/flag-icons/flags/4x3/${code}.svg`, 'base64');
    const picture = await page.evaluate(draw, { drawing: `data:image/svg+xml;base64,${drawing}`, ...size });
    writeFileSync(`src/styles/img/flags/${code}.webp`, Buffer.from(picture.split(',')[1], 'base64'));
  }
  await browser.close();
}

/** Runs in the browser. */
async function draw({ drawing, width, height }) {
  const { document, Image } = globalThis;
  const image = new Image(width, height);
  image.src = drawing;
  await image.decode();
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d').drawImage(image, 0, 0, width, height);
  return canvas.toDataURL('image/webp', 0.9);
}
