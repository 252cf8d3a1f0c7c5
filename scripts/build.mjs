import { createHash } from 'node:crypto';
import { existsSync, readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { runQuietly } from './run.mjs';

const settings = ['angular.json', 'package-lock.json', 'tsconfig.json', 'tsconfig.app.json', 'scripts/build.mjs'];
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
  // Without it the first page comes in a hundred small files, and on a phone each of them waits for its answer.
  const result = await runQuietly('ng', ['build'], { NG_BUILD_OPTIMIZE_CHUNKS: 'true' });
  if (result.ok) {
    await finishScripts();
    writeFileSync(seal, sources);
  }
  return result;
}

/**
 * Files that were joined from many keep the names of each apart by endings: without those the first visit is 4 KB lighter.
 * And the start calls most of what its script holds, so the browser shall compile that on the way, not piece by piece.
 */
async function finishScripts() {
  const scripts = readdirSync('dist/app').filter((name) => /-[\w-]{8}\.js$/.test(name));
  // The bundler that `ng build` works with.
  const { transform } = createRequire(createRequire(import.meta.url).resolve('@angular/build/package.json'))('esbuild');
  await Promise.all(
    scripts.map(async (name) => {
      const file = join('dist/app', name);
      const { code } = await transform(readFileSync(file, 'utf8'), { charset: 'utf8', format: 'esm', minify: true });
      writeFileSync(file, /^main-[\w-]{8}\./.test(name) ? `//# allFunctionsCalledOnLoad\n${code}` : code);
    }),
  );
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
