import { runQuietly, step } from './run.mjs';

/** What needs no running app: format, lint, import circles and types, side by side. */
export function runChecks() {
  return Promise.all([
    step('format', () => runQuietly('prettier', ['--check', '.'])),
    step('lint', () => runQuietly('eslint', ['.'])),
    step('import circles', () => runQuietly('depcruise', ['src', 'sandbox', 'editions', 'e2e', 'bench'])),
    step('types of the app', () => runQuietly('ngc', ['-p', 'tsconfig.app.json', '--noEmit'])),
    step('types of its tests', () => runQuietly('tsc', ['-p', 'tsconfig.spec.json', '--noEmit'])),
    step('types of the rest', () => runQuietly('tsc', ['-p', 'tsconfig.node.json'])),
  ]);
}
