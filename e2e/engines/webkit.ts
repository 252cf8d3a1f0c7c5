/*
 * Starts a virtual screen, then the WebDriver program on it, then a session with a browser, each
 * of which needs the one before. The calls of a tab become HTTP requests below the address of that
 * session, and closing ends the session before the two programs.
 */
import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { setTimeout } from 'node:timers/promises';
import { hears, startProgram } from './program';
import { SIZE, type Tab, touchAt } from './tab';

const IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.5 Mobile/15E148 Safari/604.1';

/** The engine of every iPhone, on a screen that nobody sees. */
export async function openWebKit(file: string): Promise<Tab> {
  // Xvfb picks a free display by itself and writes its number to descriptor 1, the standard
  // output.
  const screen = startProgram('Xvfb', ['-displayfd', '1', '-screen', '0', `${SIZE.width}x${SIZE.height}x24`]);
  // The line break belongs to the pattern, so that a number is not taken before it is complete:
  // "99" and a line break give the display ":99".
  const display = await hears(screen, /(\d+)\n/);
  const port = await freePort();
  const driver = startProgram(file, [`--port=${port}`], { DISPLAY: `:${display}` });
  const address = `http://localhost:${port}`;
  // Until the driver listens, fetch fails and counts as no answer. A driver that has ended would
  // never answer, so that is checked between the tries.
  while (!(await fetch(`${address}/status`).catch(() => undefined))) {
    if (driver.exitCode !== null) {
      throw new Error(`${file} has ended.`);
    }
    await setTimeout(100);
  }

  // The first command goes to /session itself and creates one. Its id is then added, and later
  // paths are relative to it.
  let session = '/session';
  const command = async <T>(path: string, body?: object, method = 'POST'): Promise<T> => {
    // Without a body, stringify gives undefined and the request is sent with none, as the DELETE
    // needs.
    const answer = await fetch(address + session + path, { method, body: JSON.stringify(body) });
    const { value } = await answer.json();
    if (!answer.ok) {
      throw new Error(`${path}: ${value.message}`);
    }
    return value;
  };

  // Only without its bars the window can be as narrow as a phone.
  const args = ['--automation', '--full-screen', `--user-agent=${IPHONE}`];
  const capabilities = { alwaysMatch: { 'webkitgtk:browserOptions': { args } } };
  session += `/${(await command<{ sessionId: string }>('', { capabilities })).sessionId}`;
  await command('/window/rect', SIZE);

  return {
    open: (url) => command('/url', { url }),
    // The expression has to begin on the same line as the return, which a line break would end.
    // WebDriver waits for a promise that a script returns.
    ask: (expression) => command('/execute/sync', { script: `return ${expression}`, args: [] }),
    touch: (x, y) => command('/actions', touchAt(x, y)),
    async close() {
      await command('', undefined, 'DELETE');
      driver.kill();
      screen.kill();
    },
  };
}

async function freePort(): Promise<number> {
  // Port 0 makes the system choose. The number has to be read before the server closes, as it has
  // no address afterwards.
  const server = createServer().listen(0);
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  server.close();
  return port;
}
