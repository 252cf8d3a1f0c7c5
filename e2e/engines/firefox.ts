/*
 * Starts Firefox with a profile made for this run, connects to it by a socket and turns the calls
 * of a tab into commands of the protocol. The profile has to be written before the start, and a
 * session has to be open before other commands are understood. Closing undoes this in reverse: the
 * program ends first, then its profile goes.
 */
import { once } from 'node:events';
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { WebSocket } from 'ws';
import { hears, startProgram } from './program';
import { SIZE, type Tab, touchAt } from './tab';

/**
 * Written to user.js, which Firefox reads when it starts. The values are put between single quotes
 * as they are, so they must not contain one.
 */
const SETTINGS = {
  'intl.accept_languages': 'pt-BR',
  'general.useragent.override': 'Mozilla/5.0 (Android 15; Mobile; rv:140.0) Gecko/140.0 Firefox/140.0',
};

/** Firefox speaks WebDriver BiDi by itself. */
export async function openFirefox(file: string): Promise<Tab> {
  const profile = await mkdtemp(join(tmpdir(), 'firefox-'));
  const lines = Object.entries(SETTINGS).map(([name, value]) => `user_pref('${name}', '${value}');`);
  await writeFile(join(profile, 'user.js'), lines.join('\n'));
  // Port 0 lets the system choose a free one, so the address has to be read from what Firefox
  // writes.
  const firefox = startProgram(file, ['--headless', '--profile', profile, '--remote-debugging-port', '0']);
  const socket = new WebSocket(`${await hears(firefox, /listening on (ws:\S+)/)}/session`);
  await once(socket, 'open');

  let commands = 0;
  const command = <T>(method: string, params: object): Promise<T> => {
    // Several commands may be under way on the one socket, and the number tells whose answer a
    // message is.
    const id = ++commands;
    socket.send(JSON.stringify({ id, method, params }));
    return new Promise((resolve, reject) => {
      // Added in the same turn as the sending, so no answer can slip by. Each listener passes over
      // events and the answers to others, and removes itself after its own.
      socket.on('message', function hear(message) {
        const answer = JSON.parse(String(message));
        if (answer.id === id) {
          socket.off('message', hear);
          if (answer.type === 'success') {
            resolve(answer.result);
          } else {
            reject(new Error(`${method}: ${answer.message}`));
          }
        }
      });
    });
  };

  await command('session.new', { capabilities: {} });
  const { contexts } = await command<{ contexts: [{ context: string }] }>('browsingContext.getTree', {});
  const { context } = contexts[0];
  await command('browsingContext.setViewport', { context, viewport: SIZE });

  return {
    open: (url) => command('browsingContext.navigate', { context, url, wait: 'complete' }),
    async ask(expression) {
      const { result, exceptionDetails } = await command<{
        readonly result?: { readonly value: string };
        readonly exceptionDetails?: { readonly text: string };
      }>('script.evaluate', {
        // As text, for the protocol has a notation of its own for everything else.
        expression: `Promise.resolve(${expression}).then((value) => JSON.stringify(value ?? null))`,
        target: { context },
        awaitPromise: true,
      });
      // An expression that throws, or a promise that is rejected, comes back with details of the
      // exception in place of a result.
      if (!result) {
        throw new Error(exceptionDetails?.text);
      }
      // Undoes the stringify from the page: 7 travels as "7". An undefined value arrives as null,
      // since it has no JSON form.
      return JSON.parse(result.value);
    },
    touch: (x, y) => command('input.performActions', { context, ...touchAt(x, y) }),
    async close() {
      firefox.kill();
      // Firefox may write to its profile until it has ended, so removing it earlier could fail.
      await once(firefox, 'exit');
      await rm(profile, { recursive: true, force: true, maxRetries: 5 });
    },
  };
}
