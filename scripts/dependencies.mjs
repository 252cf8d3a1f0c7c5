import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

/** Installs the packages if those on the disk are not those of package-lock.json. What a command writes stays clean of it. */
export function installMissing() {
  if (isInstalled()) {
    return;
  }
  console.error('Installing the packages …');
  const { status } = spawnSync('npm ci --include=dev --loglevel=error', { shell: true, stdio: ['inherit', 2, 2] });
  if (status !== 0) {
    throw new Error('The packages could not be installed; npm says why above.');
  }
}

/** npm notes in `node_modules` what it has installed. Only optional packages of other systems may be missing there. */
function isInstalled() {
  const wanted = packagesOf('package-lock.json');
  const installed = packagesOf('node_modules/.package-lock.json');
  return Object.entries(wanted).every(
    ([path, { version, optional }]) =>
      path === '' || (installed[path] ? installed[path].version === version : optional),
  );
}

function packagesOf(lockFile) {
  try {
    return JSON.parse(readFileSync(lockFile, 'utf8')).packages;
  } catch {
    return {};
  }
}
