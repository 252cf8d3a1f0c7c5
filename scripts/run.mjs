import { spawn } from 'node:child_process';
import { fileURLToPath } from 'node:url';

/** Program files below `node_modules`. Started without a shell they run on every system, and end when told to. */
const programs = {
  depcruise: 'dependency-cruiser/bin/dependency-cruise.mjs',
  eslint: 'eslint/bin/eslint.js',
  ng: '@angular/cli/bin/ng.js',
  ngc: '@angular/compiler-cli/bundles/src/bin/ngc.js',
  prettier: 'prettier/bin/prettier.cjs',
  tsc: 'typescript/bin/tsc',
  vitest: 'vitest/vitest.mjs',
};

/** No tool takes this long, unless it hangs. */
const minutesAtMost = 45;

const modules = fileURLToPath(new URL('../node_modules/', import.meta.url));
const endings = new Set();

process.on('exit', () => endings.forEach((end) => end()));
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.on(signal, () => process.exit(130));
}

/** Runs a tool in view of the user; true when all went well. */
export async function run(program, args, env) {
  const { ok } = await start(program, args, { stdio: 'inherit', env: { ...process.env, ...env } });
  return ok;
}

/** Runs a tool unseen, and keeps what it says. */
export function runQuietly(program, args, env) {
  return start(program, args, {
    stdio: ['ignore', 'pipe', 'pipe'],
    env: { ...process.env, ...env, NO_COLOR: '1', FORCE_COLOR: undefined },
    // A group of its own, so that whatever the tool has started ends with it.
    detached: process.platform !== 'win32',
  });
}

/** Runs a tool until this program ends, and hands on what it says. */
export function keepRunning(program, args, onOutput) {
  const env = { ...process.env, NO_COLOR: '1', FORCE_COLOR: undefined };
  return start(program, args, { stdio: ['ignore', 'pipe', 'inherit'], env }, onOutput);
}

function start(program, args, options, onOutput) {
  return new Promise((resolve) => {
    const child = spawn(process.execPath, [modules + programs[program], ...args], options);
    let output = '';
    child.stdout?.on('data', onOutput ?? ((text) => (output += text)));
    child.stderr?.on('data', (text) => (output += text));

    const end = () => process.kill(options.detached ? -child.pid : child.pid, 'SIGKILL');
    endings.add(end);
    const timer =
      !onOutput &&
      setTimeout(() => {
        output += `\nEnded after ${minutesAtMost} minutes.`;
        end();
      }, minutesAtMost * 60_000);

    child.on('close', (code) => {
      clearTimeout(timer);
      endings.delete(end);
      resolve({ ok: code === 0, output });
    });
  });
}

/** One of many things to do: a line when it's done, and all it had to say only if it failed. */
export async function step(label, work) {
  const begin = Date.now();
  let ok = false;
  let output;
  try {
    ({ ok, output } = await work());
  } catch (error) {
    output = error.message;
  }
  const seconds = Math.round((Date.now() - begin) / 1000);
  console.log(`${ok ? '✓' : '✗'} ${String(seconds).padStart(4)} s  ${label}`);
  if (!ok) {
    console.log(`\n${output.trim()}\n`);
  }
  return ok;
}
