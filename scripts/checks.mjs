/*
 * Runs the static checks side by side and gives their results in the order of the list. Most start
 * a command-line tool through `runQuietly`; icons and names are checked in this process, by
 * functions that return `ok` and `output` themselves.
 */
import { readFileSync } from 'node:fs';
import { findLostNames, findUnknownNames, readGuides, readSources } from './names.mjs';
import { runQuietly, step } from './run.mjs';

/** What needs no running app: format, lint, import circles, icons, names and types, side by side. */
export function runChecks() {
  return Promise.all([
    step('format', () => runQuietly('prettier', ['--check', '.'])),
    step('lint', () => runQuietly('eslint', ['.'])),
    step('import circles', () => runQuietly('depcruise', ['src', 'sandbox', 'editions', 'e2e', 'bench'])),
    step('icons', checkIcons),
    step('colours, icons and addresses', checkNames),
    step('types of the app', () => runQuietly('ngc', ['-p', 'tsconfig.app.json', '--noEmit'])),
    step('types of its tests', () => runQuietly('tsc', ['-p', 'tsconfig.spec.json', '--noEmit'])),
    step('types of the rest', () => runQuietly('tsc', ['-p', 'tsconfig.node.json'])),
  ]);
}

async function checkIcons() {
  // Its packages may have come only now.
  const { drawIconFont, iconFont } = await import('./icon-font.mjs');
  // Draws the font anew and compares it with the stored file, so a changed icon list shows until
  // the font is written again.
  const ok = readFileSync(iconFont, 'utf8') === (await drawIconFont());
  return { ok, output: `${iconFont} doesn't fit the list of icons: run "npm run icons".` };
}

async function checkNames() {
  // Read once, for both searches.
  const sources = readSources();
  const unknown = [...findUnknownNames(sources), ...findLostNames(readGuides(), sources)];
  return { ok: unknown.length === 0, output: unknown.join('\n') };
}
