// Writes `app-config.js` to the output: the settings of one edition for the address where it will stand. If they are for
// production and still have something from the sandbox, it says what, and writes nothing.
import { installMissing } from './dependencies.mjs';

const [name, address] = process.argv.slice(2);

installMissing();
const { tsImport } = await import('tsx/esm/api');
const load = (file) => tsImport(file, { parentURL: import.meta.url, tsconfig: 'tsconfig.node.json' });
const { editionFor, editionNames } = await load('../editions/index.ts');
const { sandboxRemains } = await load('../editions/sandbox-remains.ts');
// Any name that no edition has stands for the default one.
const names = ['phone', ...editionNames];

if (names.includes(name) && /^https?:/.test(address) && URL.canParse(address)) {
  writeSettings(new URL(address).origin);
} else {
  console.error(`Usage: npm run -s settings -- EDITION https://www.example.com\nThe editions: ${names.join(', ')}`);
  process.exitCode = 1;
}

function writeSettings(origin) {
  const settings = editionFor(name, origin);
  const isForProduction = settings.environment.production;
  const remains = isForProduction ? sandboxRemains(settings, origin) : [];
  if (remains.length > 0) {
    console.error(`Not ready for production, since this is left of the sandbox:\n  ${remains.join('\n  ')}`);
    process.exitCode = 1;
    return;
  }
  if (!isForProduction) {
    console.error(
      'Not for production: any visitor can open "/kit" and emulate a terminal. Settings for production have `production: true`.',
    );
  }
  console.log(`window.appConfig = ${JSON.stringify(settings)};`);
}
