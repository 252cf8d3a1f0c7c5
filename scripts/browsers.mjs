// Walks the same road through the app in each browser engine of this machine, on a fresh production build or on the one in
// the folder BUILT_APP. All have to read the same words and move the same money.
// Debian's packages are firefox-esr, and webkit2gtk-driver with xvfb.
import { deepStrictEqual } from 'node:assert';
import { build } from './build.mjs';
import { findChromium, findProgram } from './chromium.mjs';
import { installMissing } from './dependencies.mjs';
import { step } from './run.mjs';

installMissing();
// Before the build: without it there is nothing to compare with.
process.env['CHROME_BIN'] = findChromium();
const results = [process.env['BUILT_APP'] || (await step('production build', build))];
if (results[0]) {
  process.env['FIREFOX_BIN'] ??= findProgram('firefox', 'firefox-esr') ?? '';
  process.env['WEBKIT_BIN'] ??= (findProgram('Xvfb') && findProgram('WebKitWebDriver')) ?? '';
  const { tsImport } = await import('tsx/esm/api');
  const load = (file) => tsImport(file, { parentURL: import.meta.url, tsconfig: 'tsconfig.node.json' });
  const { engines } = await load('../e2e/engines/engines.ts');
  const { walk } = await load('../e2e/engines/road.ts');

  let first;
  for (const [name, open] of Object.entries(engines)) {
    if (open) {
      results.push(await step(name, () => compare(open)));
    } else {
      console.log(`-         ${name} isn't installed`);
    }
  }

  async function compare(open) {
    const tab = await open();
    try {
      const found = await walk(tab);
      deepStrictEqual(found, (first ??= found));
      return { ok: true };
    } finally {
      await tab.close();
    }
  }
}
// Also if a browser hangs.
process.exit(results.every(Boolean) ? 0 : 1);
