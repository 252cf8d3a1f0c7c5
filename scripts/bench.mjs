// Runs one of the measurements in `bench/` on a fresh production build, or on the one in the folder BUILT_APP.
// Everything else on the machine should rest meanwhile.
import { build } from './build.mjs';
import { findChromium } from './chromium.mjs';
import { installMissing } from './dependencies.mjs';
import { step } from './run.mjs';

installMissing();
const ready = process.env['BUILT_APP'] || (await step('production build', build));
if (ready) {
  process.env['CHROME_BIN'] = findChromium();
  const { tsImport } = await import('tsx/esm/api');
  await tsImport(`../bench/${process.argv[2]}.ts`, { parentURL: import.meta.url, tsconfig: 'tsconfig.node.json' });
} else {
  process.exitCode = 1;
}
