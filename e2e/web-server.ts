/*
 * Serves the built app on a free local port for the length of one test and returns its address.
 * Requests below `/op/` and upgrades to sockets are passed on to the operator, so the page deals
 * with a single origin; the settings come from memory and the rest from the build folder. The
 * settings script needs the address, so the server listens first with empty settings and gets the
 * real ones before the caller learns the address.
 */
import { execFile } from 'node:child_process';
import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { createServer, request as ask, type IncomingMessage, type ServerResponse } from 'node:http';
import { connect, type AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import { promisify } from 'node:util';
import { onTestFinished } from 'vitest';

const folder = process.env['BUILT_APP'] || 'dist/app';
const TYPES: Readonly<Record<string, string>> = {
  '.css': 'text/css',
  '.js': 'text/javascript',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.webmanifest': 'application/manifest+json',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** Made after the README's section "On your own servers". What is asked of the operator goes on to the one given. */
export async function startWebServer(operator: string): Promise<string> {
  let settings = '';
  const { port } = new URL(operator);
  const server = createServer((request, response) => {
    const path = decodeURIComponent(new URL(request.url!, operator).pathname);
    if (path.startsWith('/op/')) {
      const { method, url, headers } = request;
      request.pipe(
        ask(operator, { method, path: url, headers }, (answer) => {
          response.writeHead(answer.statusCode!, answer.headers);
          answer.pipe(response);
        }).on('error', () => response.destroy()),
      );
    } else if (path === '/app-config.js') {
      response.writeHead(200, { 'content-type': 'text/javascript', 'cache-control': 'no-store' }).end(settings);
    } else {
      void sendFile(path, request, response);
    }
  });
  server.on('upgrade', ({ method, url, rawHeaders }, socket, head) => {
    // Names and values alternate in `rawHeaders`, so an odd index ends a line: `Host`, `a` becomes
    // `Host: a`. Node has already consumed the request, hence it is written out again.
    const headers = rawHeaders.map((text, index) => (index % 2 ? `${text}\r\n` : `${text}: `)).join('');
    const onward = connect(Number(port), 'localhost');
    onward.write(`${method} ${url} HTTP/1.1\r\n${headers}\r\n`);
    // Bytes that arrived together with the upgrade request; they must go ahead of what the pipe
    // brings.
    onward.write(head);
    socket.pipe(onward).pipe(socket);
    socket.on('error', () => onward.destroy());
    onward.on('error', () => socket.destroy());
  });
  await new Promise<void>((resolve) => server.listen(0, 'localhost', resolve));
  onTestFinished(() => {
    // Open connections would keep `close` from finishing.
    server.closeAllConnections();
    server.close();
  });

  const address = `http://localhost:${(server.address() as AddressInfo).port}`;
  const { stdout } = await promisify(execFile)(process.execPath, ['scripts/settings.mjs', 'phone', address]);
  // The added statement changes `appConfig`, so it has to run after the script's output that
  // defines it.
  settings = `${stdout}Object.assign(appConfig.environment, { production: true, name: 'production' });`;
  return address;
}

async function sendFile(path: string, { headers }: IncomingMessage, response: ServerResponse): Promise<void> {
  const type = TYPES[extname(path)];
  // An ending outside the table means a page of the app: `/br/ajuda/` gets index.html, while a
  // missing `/main.js` gets 404.
  const file = join(folder, type ? path : 'index.html');
  if (!existsSync(file)) {
    response.writeHead(404).end();
    return;
  }
  // Scripts and media may stay in the cache for a year; pages and the service worker are asked for
  // each time, so that a new build is noticed.
  const isLasting = path.startsWith('/media/') || (path.endsWith('.js') && path !== '/service-worker.js');
  const isCompressed = /\bbr\b/.test(String(headers['accept-encoding'])) && existsSync(`${file}.br`);
  response.writeHead(200, {
    'content-type': type ?? 'text/html; charset=utf-8',
    'cache-control': isLasting ? 'public, max-age=31536000, immutable' : 'no-store',
    vary: 'accept-encoding',
    ...(isCompressed && { 'content-encoding': 'br' }),
  });
  response.end(await readFile(isCompressed ? `${file}.br` : file));
}
