// Runs the unit tests of the folders or files given, or all of them: the app's through Angular, the rest in Node.js.
import { spawnSync } from 'node:child_process';

const paths = process.argv.slice(2);
const inApp = paths.filter((path) => path.startsWith('src'));
const inNode = paths.filter((path) => !path.startsWith('src'));

let failed = false;
const run = (command, args) => {
  const { status } = spawnSync('npx', [command, ...args], { stdio: 'inherit' });
  failed ||= status !== 0;
};

if (inApp.length > 0 || paths.length === 0) {
  run('ng', ['test', ...inApp.flatMap((path) => ['--include', path])]);
}
if (inNode.length > 0 || paths.length === 0) {
  run('vitest', ['run', ...inNode]);
}
process.exitCode = failed ? 1 : 0;
