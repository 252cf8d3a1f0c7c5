import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

/** The program file of the browser for the journeys. On a bare machine root gets one from the system's packages. */
export function findChromium() {
  const found = process.env['CHROME_BIN'] || fromPath();
  if (found) {
    return found;
  }
  if (process.getuid?.() === 0 && aptGet('update') && aptGet('install', '-y', '--no-install-recommends', 'chromium')) {
    const installed = fromPath();
    if (installed) {
      return installed;
    }
  }
  throw new Error(
    'The browser journeys need Chromium: install it so that "chromium" is on the PATH, or name its program file in CHROME_BIN.',
  );
}

function fromPath() {
  const folders = (process.env['PATH'] ?? '').split(delimiter).filter(Boolean);
  return folders.flatMap((folder) => names.map((name) => join(folder, name))).find(isProgram);
}

function isProgram(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function aptGet(...args) {
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  return spawnSync('apt-get', args, { env, stdio: 'ignore' }).status === 0;
}
