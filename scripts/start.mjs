// Installs what is missing, builds the app if it has changed, and serves it with an operator that lives on this machine.
// With `--watch` the open pages show each change in `src` as soon as it is saved, and a change in `sandbox` or `editions`
// starts the operator anew. `--port 4300` serves it elsewhere.
import { watch as watchFolder } from 'node:fs';
import { connect } from 'node:net';
import { parseArgs } from 'node:util';
import { build } from './build.mjs';
import { installMissing } from './dependencies.mjs';
import { buildOnceMore, watchApp } from './watch.mjs';

/** In milliseconds: so long an editor takes at most to save what belongs together. */
const SAVING_TIME = 200;

try {
  const { watch, port } = readOptions();
  if (await isTaken(port)) {
    throw new Error(`Port ${port} is taken: another program listens there. Try "npm start -- --port ${port + 100}".`);
  }
  installMissing();
  if (watch) {
    const world = { port, app: await watchApp(), moving: true };
    followChanges(await open(world), world);
    buildOnceMore('src/mobile-app/main.ts');
  } else {
    const { ok, output } = await build();
    if (!ok) {
      throw new Error(output);
    }
    await open({ port, moving: true });
  }
} catch (error) {
  console.error(error.message);
  process.exitCode = 1;
}

function readOptions() {
  const { values } = parseArgs({
    options: { watch: { type: 'boolean' }, port: { type: 'string', default: '4200' } },
  });
  const port = Number(values.port);
  if (!Number.isInteger(port) || port < 1 || port > 65_535) {
    throw new Error(`"--port ${values.port}" names no port: take a number up to 65535.`);
  }
  return { watch: values.watch, port };
}

async function open(world) {
  const { startSandbox, editionNames } = await loadOperator();
  const operator = await startSandbox(world);
  const { address } = operator;
  console.log(`\nKorvano is open:\n  ${address}/br/`);
  for (const name of editionNames) {
    // Around the account's bar is a page that isn't the app's.
    const page = name === 'auth-bar' ? '/' : '/br/';
    console.log(`  ${address.replace('localhost', `${name}.localhost`)}${page}`);
  }
  console.log(`Behind it, the operator's world:\n  ${address}/sandbox/\nCtrl+C ends both.`);
  return operator;
}

/** Reads the files anew each time. */
async function loadOperator() {
  const { tsImport } = await import('tsx/esm/api');
  const load = (file) => tsImport(file, { parentURL: import.meta.url, tsconfig: 'tsconfig.node.json' });
  return { ...(await load('../sandbox/start-sandbox.ts')), ...(await load('../editions/index.ts')) };
}

/** What doesn't load is told, and the operator of before stays at work. */
function followChanges(operator, world) {
  let saved;
  let restarted = Promise.resolve();
  const restart = async () => {
    try {
      const { startSandbox } = await loadOperator();
      await operator.stop();
      operator = await startSandbox(world);
      console.log('The operator has started anew.');
    } catch (error) {
      console.error(error);
    }
  };
  const onChange = () => {
    clearTimeout(saved);
    saved = setTimeout(() => (restarted = restarted.then(restart)), SAVING_TIME);
  };
  ['sandbox', 'editions'].forEach((folder) => watchFolder(folder, { recursive: true }, onChange));
}

function isTaken(port) {
  return new Promise((resolve) => {
    const socket = connect(port, 'localhost');
    socket.on('connect', () => {
      socket.destroy();
      resolve(true);
    });
    socket.on('error', () => resolve(false));
  });
}
