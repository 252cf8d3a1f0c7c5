// Shows side by side which screens look different since a commit:
//   npm run looks -- COMMIT [phone|small|desk|machine|tv] [WORD IN THE SCREEN'S NAME]
// Builds both, lets both meet the same world at the same moment, and leaves the pairs in tmp/looks, largest change first.
import { execFileSync } from 'node:child_process';
import { existsSync, symlinkSync } from 'node:fs';
import { resolve } from 'node:path';
import { findBrowsers } from './chromium.mjs';
import { installMissing } from './dependencies.mjs';

const [commit, size = '', word = ''] = process.argv.slice(2);
if (!commit) {
  console.error('Which commit? npm run looks -- COMMIT [phone|small|desk|machine|tv] [WORD]');
  process.exit(1);
}

installMissing();
const before = checkOut(commit);
for (const folder of [before, resolve('.')]) {
  execFileSync('npm', ['run', '--silent', 'build'], { cwd: folder, stdio: 'inherit' });
}
Object.assign(process.env, findBrowsers());
const { tsImport } = await import('tsx/esm/api');
const { compareLooks } = await tsImport('../e2e/looks/compare.ts', {
  parentURL: import.meta.url,
  tsconfig: 'tsconfig.node.json',
});
await compareLooks(before, { size, word });
process.exit();

/** The folder of that commit. It stays for the next comparison, with its build. */
function checkOut(name) {
  const git = (...args) => execFileSync('git', args, { encoding: 'utf8' }).trim();
  const hash = git('rev-parse', '--short', `${name}^{commit}`);
  const folder = resolve('tmp', `looks-${hash}`);
  if (!existsSync(folder)) {
    git('worktree', 'add', '--quiet', '--detach', '--force', folder, hash);
    symlinkSync(resolve('node_modules'), resolve(folder, 'node_modules'));
  }
  return folder;
}
