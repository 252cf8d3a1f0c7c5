// Installs what is missing, builds the app if it has changed, and serves it with an operator that lives on this machine.
// With `--watch` the open pages show each change in `src` as soon as it is saved; `--port 4300` serves it elsewhere.
import { connect } from 'node:net';
import { parseArgs } from 'node:util';
import { build } from './build.mjs';
import { installMissing } from './dependencies.mjs';
import { buildOnceMore, watchApp } from './watch.mjs';

try {
  const { watch, port } = readOptions();
  if (await isTaken(port)) {
    throw new Error(`Port ${port} is taken: another program listens there. Try "npm start -- --port ${port + 100}".`);
  }
  installMissing();
  if (watch) {
    await serve(port, await watchApp());
    buildOnceMore();
  } else {
    const { ok, output } = await build();
    if (!ok) {
      throw new Error(output);
    }
    await serve(port);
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

async function serve(port, app) {
  const { tsImport } = await import('tsx/esm/api');
  const load = (file) => tsImport(file, { parentURL: import.meta.url, tsconfig: 'tsconfig.node.json' });
  const { startSandbox } = await load('../sandbox/start-sandbox.ts');
  const { editionNames } = await load('../editions/index.ts');
  const { address } = await startSandbox({ port, app, moving: true });
  console.log(`\nKorvano is open:\n  ${address}/br/`);
  for (const name of editionNames) {
    // Around the account's bar is a page that isn't the app's.
    const page = name === 'auth-bar' ? '/' : '/br/';
    console.log(`  ${address.replace('localhost', `${name}.localhost`)}${page}`);
  }
  console.log(`Behind it, the operator's world:\n  ${address}/sandbox/\nCtrl+C ends both.`);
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
