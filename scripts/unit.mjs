// Runs the unit tests of the folders or files given, or all of them: the app's through Angular, the rest in Node.js.
// With `--watch` they run again after each change.
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { keepRunning, run } from './run.mjs';
import { buildOnceMore } from './watch.mjs';

const watch = process.argv.includes('--watch');
const paths = process.argv.slice(2).filter((argument) => argument !== '--watch');
const inApp = paths.filter((path) => path.startsWith('src'));
const inNode = paths.filter((path) => !path.startsWith('src'));

const results = [];
if (inApp.length > 0 || paths.length === 0) {
  results.push(await testApp(inApp));
}
if (inNode.length > 0 || paths.length === 0) {
  results.push(await run('vitest', [watch ? 'watch' : 'run', ...inNode]));
}
process.exitCode = results.every(Boolean) ? 0 : 1;

/** Only what the named tests import is compiled, so they run while another folder is half written. */
async function testApp(folders) {
  if (folders.length === 0) {
    return runApp([]);
  }
  const settings = `tmp/tsconfig.unit-${process.pid}.json`;
  const include = folders.map((path) => (path.endsWith('.ts') ? `../${path}` : `../${path}/**/*.spec.ts`));
  mkdirSync('tmp', { recursive: true });
  writeFileSync(
    settings,
    JSON.stringify({ extends: '../tsconfig.spec.json', include: ['../src/testing', '../src/**/*.d.ts', ...include] }),
  );
  process.on('exit', () => rmSync(settings));
  return runApp(['--ts-config', settings, ...folders.flatMap((path) => ['--include', path])]);
}

function runApp(args) {
  return watch ? followTests(args) : run('ng', ['test', ...args]);
}

async function followTests(args) {
  let isReady = false;
  const { ok } = await keepRunning('ng', ['test', '--watch', ...args], (text) => {
    process.stdout.write(text);
    if (!isReady && `${text}`.includes('Waiting for file changes')) {
      isReady = true;
      buildOnceMore('src/testing/setup.ts');
    }
  });
  return ok;
}
