// Everything that must hold before a change may land. The last line counts; the exit code is 0 only if all went well.
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { relative, resolve } from 'node:path';
import { build } from './build.mjs';
import { runChecks } from './checks.mjs';
import { findBrowsers } from './chromium.mjs';
import { installMissing } from './dependencies.mjs';
import { runQuietly, step } from './run.mjs';

/** If more tests fail, the app is broken. */
const failuresByChance = 12;

const reports = resolve('tmp/reports');
let passed = 0;
let failed = 0;

try {
  installMissing();
  rmSync(reports, { recursive: true, force: true });

  const [built, checked] = await Promise.all([step('production build', build), runChecks()]);
  [built, ...checked].forEach((ok) => count(ok));

  await Promise.all([
    testTwice('unit tests of the app', testApp, (report, files) =>
      testApp(
        report,
        files.flatMap(({ name }) => ['--include', relative('.', name)]),
      ),
    ),
    test('unit tests of the rest', (report) => runQuietly('vitest', ['run', ...reportTo(report)])),
  ]);

  // The journeys want the whole machine: a starved browser is late, and looks broken.
  if (built) {
    await testJourneys();
  }
} catch (error) {
  console.error(error.message);
  failed++;
}

process.exitCode = failed === 0 ? 0 : 1;
console.log(`${passed} passed, ${failed} failed`);

async function test(label, run) {
  const { ok, result } = await runTests(label, run);
  count(ok, result);
}

function testApp(report, args = []) {
  return runQuietly('ng', ['test', '--reporters=json', '--reporters=default', `--output-file=${report}`, ...args]);
}

async function testJourneys() {
  const runJourneys = (report, args = []) =>
    runQuietly('vitest', ['run', '--config=e2e/vitest.config.ts', ...args, ...reportTo(report)], findBrowsers());
  await testTwice('browser journeys', runJourneys, (report, files, names) =>
    runJourneys(report, [
      ...files.map(({ name }) => name),
      '--maxWorkers=1',
      `--testNamePattern=${names.map(escapePattern).join('|')}`,
    ]),
  );
}

/**
 * Some browser starves, and unit tests that share a page may disturb each other. What failed runs once more, apart from
 * the others: a fault fails again.
 */
async function testTwice(label, run, runAgain) {
  const { ok, result } = await runTests(label, run);
  const files = ok ? [] : (result?.testResults ?? []).filter(({ status }) => status === 'failed');
  const names = files.map(findFailures);
  const isByChance = names.length > 0 && names.every((some) => some.length > 0);
  if (!isByChance || names.flat().length > failuresByChance) {
    count(ok, result);
    return;
  }
  count(true, result);
  await test(`failed ${label} once more`, (report) => runAgain(report, files, names.flat()));
}

async function runTests(label, run) {
  const report = `${reports}/${label.replaceAll(' ', '-')}.json`;
  const ok = await step(label, () => run(report));
  return { ok, result: existsSync(report) ? JSON.parse(readFileSync(report, 'utf8')) : undefined };
}

/** None where the file itself is broken. */
function findFailures({ assertionResults }) {
  return assertionResults.filter(({ status }) => status === 'failed').map(({ fullName }) => fullName);
}

function escapePattern(text) {
  return text.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
}

function reportTo(file) {
  return ['--reporter=json', '--reporter=default', `--outputFile.json=${file}`];
}

/** Tests count one by one. Anything else that fails counts as one failure, so that no red run ends with "0 failed". */
function count(ok, { numPassedTests = 0, numFailedTests = 0 } = {}) {
  passed += numPassedTests;
  failed += ok ? 0 : Math.max(1, numFailedTests);
}
