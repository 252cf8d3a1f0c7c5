// Runs the browser journeys whose file name contains one of the words given, or all of them.
// They visit a fresh production build, or the one in the folder BUILT_APP.
import { build } from './build.mjs';
import { findBrowsers } from './chromium.mjs';
import { run, step } from './run.mjs';

const ready = process.env['BUILT_APP'] || (await step('production build', build));
const passed =
  ready && (await run('vitest', ['run', '--config', 'e2e/vitest.config.ts', ...process.argv.slice(2)], findBrowsers()));
process.exitCode = passed ? 0 : 1;
