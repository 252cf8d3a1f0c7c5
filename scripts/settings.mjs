// Writes `app-config.js` to the output: the settings of one edition for the address where it will stand.
import { installMissing } from './dependencies.mjs';

const [name, address] = process.argv.slice(2);

installMissing();
const { tsImport } = await import('tsx/esm/api');
const { editionFor, editionNames } = await tsImport('../editions/index.ts', {
  parentURL: import.meta.url,
  tsconfig: 'tsconfig.node.json',
});
// Any name that no edition has stands for the default one.
const names = ['phone', ...editionNames];

if (names.includes(name) && /^https?:/.test(address) && URL.canParse(address)) {
  console.log(`window.appConfig = ${JSON.stringify(editionFor(name, new URL(address).origin))};`);
} else {
  console.error(`Usage: npm run -s settings -- EDITION https://www.example.com\nThe editions: ${names.join(', ')}`);
  process.exitCode = 1;
}
