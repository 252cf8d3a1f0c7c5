import { FastifyInstance } from 'fastify';
import { WebSocket } from 'ws';
import { cacheControl } from './cache-control';

/** Hands on the files of a build that follows each change, and its news to the open pages. Gives the app's page. */
export async function serveWatchedFiles(server: FastifyInstance, address: string): Promise<() => Promise<string>> {
  // Asked for anything but a page, the build tells what it hasn't got.
  const ask = (path: string): Promise<Response> => fetch(address + path, { headers: { accept: 'application/json' } });

  server.route({
    method: 'GET',
    url: '/*',
    handler: async (request, reply) => {
      const file = await ask(request.url);
      return file.ok
        ? reply
            .type(file.headers.get('content-type') ?? 'application/octet-stream')
            .header('cache-control', cacheControl(request.url))
            .send(Buffer.from(await file.arrayBuffer()))
        : reply.callNotFound();
    },
    wsHandler: (page, { url, headers }) => {
      const build = new WebSocket(address.replace('http', 'ws') + url, headers['sec-websocket-protocol']);
      build.on('message', (message) => page.send(String(message)));
      build.on('close', () => page.close());
      build.on('error', () => page.close());
      // A page has nothing to say before it has heard of the build.
      page.on('message', (message) => build.readyState === WebSocket.OPEN && build.send(String(message)));
      page.on('close', () => build.close());
    },
  });
  return async () => (await ask('/index.html')).text();
}
