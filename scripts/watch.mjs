import { utimesSync } from 'node:fs';
import { keepRunning } from './run.mjs';

/**
 * Builds the app anew after each change, for development, and tells the open pages. The address where its files are,
 * once there is a whole build.
 */
export function watchApp() {
  return new Promise((resolve, reject) => {
    let output = '';
    const onOutput = (text) => {
      process.stdout.write(withoutFileLists(`${text}`));
      output += text;
      const [address] = /http:\/\/localhost:\d+/.exec(output) ?? [];
      if (address) {
        resolve(address);
      }
    };
    keepRunning('ng', ['serve', '--port', '0'], onOutput).then(() => reject(new Error('The build has ended.')));
  });
}

/** Each build lists hundreds of files: with them the addresses of the app would scroll away. */
function withoutFileLists(text) {
  return text.replace(/^.* \| .*\n/gm, '');
}

/** The second build looks at all files once more, as the first. It comes now, not at the first change. */
export function buildOnceMore(file) {
  const now = new Date();
  utimesSync(file, now, now);
}
