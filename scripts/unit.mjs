// Runs the unit tests of the folders or files given, or all of them: the app's through Angular, the rest in Node.js.
import { run } from './run.mjs';

const paths = process.argv.slice(2);
const inApp = paths.filter((path) => path.startsWith('src'));
const inNode = paths.filter((path) => !path.startsWith('src'));

const results = [];
if (inApp.length > 0 || paths.length === 0) {
  results.push(await run('ng', ['test', ...inApp.flatMap((path) => ['--include', path])]));
}
if (inNode.length > 0 || paths.length === 0) {
  results.push(await run('vitest', ['run', ...inNode]));
}
process.exitCode = results.every(Boolean) ? 0 : 1;
