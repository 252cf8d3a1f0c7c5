import { createHash } from 'node:crypto';
import { existsSync, readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { compressFiles } from './compress.mjs';
import { joinScripts } from './join-scripts.mjs';
import { runQuietly } from './run.mjs';

const settings = [
  'angular.json',
  'package-lock.json',
  'tsconfig.json',
  'tsconfig.app.json',
  'scripts/build.mjs',
  'scripts/compress.mjs',
  'scripts/join-scripts.mjs',
];
/** Beside the built app: the fingerprint of the sources it was made from. */
const seal = 'dist/sources.sha256';

/** Builds the app for production, unless the build at hand was made from the same sources. */
export async function build() {
  const sources = fingerprint();
  if (existsSync(seal) && readFileSync(seal, 'utf8') === sources) {
    return { ok: true, output: '' };
  }
  console.log('Building the app …');
  // A build that is interrupted leaves half an app behind.
  rmSync(seal, { force: true });
  const result = await runQuietly('ng', ['build', '--stats-json']);
  if (result.ok) {
    await joinScripts();
    await compressFiles('dist/app');
    writeFileSync(seal, sources);
  }
  return result;
}

function fingerprint() {
  const sources = readdirSync('src', { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile() && !entry.name.endsWith('.spec.ts'))
    .map((entry) => join(entry.parentPath, entry.name))
    .sort();
  const hash = createHash('sha256');
  for (const file of [...settings, ...sources]) {
    hash.update(`${file}\n`).update(readFileSync(file));
  }
  return hash.digest('hex');
}
