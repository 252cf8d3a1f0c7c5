/*
 * Tests how the sandbox hands on a build that follows each change. A small HTTP server with a
 * WebSocket server on top plays the build, and a real sandbox is started with its address as the
 * app. The tests then talk to the sandbox alone, and see from its answers what was passed on.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { WebSocket, WebSocketServer } from 'ws';
import { Sandbox, startSandbox } from '../start-sandbox';

const files: Readonly<Record<string, [type: string, text: string]>> = {
  '/index.html': ['text/html', '<title>Korvano</title><script src="main.js" type="module"></script>'],
  '/main.js': ['text/javascript', 'start()'],
  '/chunk-H3KXOYPE.js': ['text/javascript', 'show()'],
  '/@vite/client': ['text/javascript', 'listen()'],
};
/** Stands in for `ng serve`: any page is the app's. */
const build = createServer(({ url = '', headers: { accept } }, response) => {
  // Asked for JSON, an unknown path has no text and ends as 404; asked otherwise, it gets the
  // page. So "/gone.js" can be missing only if the sandbox sends that accept header.
  const [type, text] = files[url] ?? (accept === 'application/json' ? [] : files['/index.html']!);
  response.writeHead(text ? 200 : 404, { 'content-type': type ?? 'text/plain' }).end(text);
});
let sandbox: Sandbox;

beforeAll(async () => {
  new WebSocketServer({ server: build }).on('connection', (page, { url }) => page.send(`${page.protocol} ${url}`));
  // Port 0 lets the system choose a free port, which is known only once the server listens; the
  // sandbox needs it for its address.
  await once(build.listen(0, 'localhost'), 'listening');
  sandbox = await startSandbox({ port: 0, app: `http://localhost:${(build.address() as AddressInfo).port}` });
});

afterAll(async () => {
  await sandbox.stop();
  build.close();
});

// "/" and "/br/" are unknown to the build, so the sandbox's handler for missing addresses sends
// the page.
it.each([
  ['/br/', 200, '<title>Korvano'],
  ['/', 200, '<title>Korvano'],
  ['/main.js', 200, 'start()'],
  ['/@vite/client', 200, 'listen()'],
  ['/gone.js', 404, 'nothing'],
  ['/app-config.js', 200, 'window.appConfig'],
])('%s comes from the build that follows each change, or from the operator', async (path, status, text) => {
  const response = await fetch(sandbox.address + path);
  expect([response.status, await response.text()]).toEqual([status, expect.stringContaining(text)]);
});

it.each([
  ['/main.js', 'no-store'],
  ['/chunk-H3KXOYPE.js', 'public, max-age=31536000, immutable'],
])('after a change the open pages ask for %s only if it may be new', async (path, cacheControl) => {
  const { headers } = await fetch(sandbox.address + path);
  expect(headers.get('cache-control')).toBe(cacheControl);
});

it('tells the open pages what the build tells', async () => {
  const page = new WebSocket(`${sandbox.address.replace('http', 'ws')}/?token=a`, 'vite-hmr');
  // The build's greeting repeats the protocol and address it was asked with, which shows that both
  // came through.
  expect(String((await once(page, 'message'))[0])).toBe('vite-hmr /?token=a');
  page.close();
});
