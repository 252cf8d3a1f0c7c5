// Installs what is missing and makes `dist/app`: all that a web server needs but the settings of an edition.
import { build } from './build.mjs';
import { installMissing } from './dependencies.mjs';
import { step } from './run.mjs';

const built = await step('production build in dist/app', () => {
  installMissing();
  return build();
});
process.exitCode = built ? 0 : 1;
