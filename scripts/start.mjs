// Installs what is missing, builds the app if it has changed, and serves it with an operator that lives on this machine.
// With `--watch` the open pages show each change in `src` as soon as it is saved.
import { connect } from 'node:net';
import { build } from './build.mjs';
import { installMissing } from './dependencies.mjs';
import { buildOnceMore, watchApp } from './watch.mjs';

const port = 4200;

try {
  if (await isTaken(port)) {
    throw new Error(`Port ${port} is taken: another program listens there. Stop it and start again.`);
  }
  installMissing();
  if (process.argv.includes('--watch')) {
    await serve(await watchApp());
    buildOnceMore();
  } else {
    const { ok, output } = await build();
    if (!ok) {
      throw new Error(output);
    }
    await serve();
  }
} catch (error) {
  console.error(error.message);
  process.exitCode = 1;
}

async function serve(app) {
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
