// Runs the unit tests of the folders or files given, or all of them: the app's through Angular, the rest in Node.js.
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { run } from './run.mjs';

const paths = process.argv.slice(2);
const inApp = paths.filter((path) => path.startsWith('src'));
const inNode = paths.filter((path) => !path.startsWith('src'));

const results = [];
if (inApp.length > 0 || paths.length === 0) {
  results.push(await testApp(inApp));
}
if (inNode.length > 0 || paths.length === 0) {
  results.push(await run('vitest', ['run', ...inNode]));
}
process.exitCode = results.every(Boolean) ? 0 : 1;

/** Only what the named tests import is compiled, so they run while another folder is half written. */
async function testApp(folders) {
  if (folders.length === 0) {
    return run('ng', ['test']);
  }
  const settings = `tmp/tsconfig.unit-${process.pid}.json`;
  const include = folders.map((path) => (path.endsWith('.ts') ? `../${path}` : `../${path}/**/*.spec.ts`));
  mkdirSync('tmp', { recursive: true });
  writeFileSync(
    settings,
    JSON.stringify({ extends: '../tsconfig.spec.json', include: ['../src/testing', '../src/**/*.d.ts', ...include] }),
  );
  try {
    return await run('ng', ['test', '--ts-config', settings, ...folders.flatMap((path) => ['--include', path])]);
  } finally {
    rmSync(settings);
  }
}
