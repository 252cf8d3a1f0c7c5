import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

/** Chromium without its windows: it shows the same pages for half the work, but has no push messages, for example. */
const shell = 'chromium-headless-shell';

/** The program file of the whole browser. On a bare machine root gets one from the system's packages. */
export function findChromium() {
  const found = process.env['CHROME_BIN'] || findProgram(...names) || install('chromium', names);
  if (found) {
    return found;
  }
  throw new Error(
    'The browser journeys need Chromium: install it so that "chromium" is on the PATH, or name its program file in CHROME_BIN.',
  );
}

/** The settings that tell the journeys their browsers. A named one does all, and so does the only one of a machine. */
export function findBrowsers() {
  const whole = findChromium();
  const light = process.env['CHROME_BIN'] || findProgram(shell) || install(shell, [shell]) || whole;
  return { CHROME_BIN: whole, LIGHT_CHROME_BIN: light };
}

function install(name, programs) {
  const isInstalled =
    process.getuid?.() === 0 && aptGet('update') && aptGet('install', '-y', '--no-install-recommends', name);
  return isInstalled ? findProgram(...programs) : undefined;
}

/** The file of the first of these programs that the `PATH` leads to. */
export function findProgram(...programs) {
  const folders = (process.env['PATH'] ?? '').split(delimiter).filter(Boolean);
  return folders.flatMap((folder) => programs.map((name) => join(folder, name))).find(isProgram);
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
