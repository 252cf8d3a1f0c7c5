import fastifyStatic from '@fastify/static';
import { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { readFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import { editionFor } from '../../editions';
import { editionHost, isOtherPage, otherPage } from '../auth-bar/other-page';
import { csrfToken } from '../http/csrf-token';
import { originOf } from '../http/origin';
import { Operator } from '../operator';
import { phoneBridgeScript } from '../phone-bridge';
import { withShopKeys } from '../shop/edition-keys';
import { hostKeysOf } from '../shop/machine-keys';
import { machines } from '../shop/shop';
import { terminalHostScript } from '../terminal-host';
import { cacheControl } from './cache-control';
import { serveWatchedFiles } from './watched-files';

/** An address that ends so asks for a file; every other one is a page of the app. */
const fileAddress = /\.(css|gif|html|ico|jpg|js|json|map|png|svg|txt|webmanifest|webp|woff2?)$/i;

/** The app: its files, the settings of the edition whose host name was asked, and one page for every address. */
export async function serveApp(server: FastifyInstance, operator: Operator, app: string): Promise<void> {
  const readPage = await (/^http:/.test(app) ? serveWatchedFiles : serveBuiltFiles)(server, app);

  // What the operator's web site holds beside the app.
  await server.register(fastifyStatic, {
    root: resolve('sandbox/app/files/images'),
    prefix: '/images/',
    decorateReply: false,
  });

  server.get('/app-config.js', async (request, reply) => {
    const appConfig = withShopKeys(editionFor(editionHost(request), originOf(request)));
    const { app } = appConfig.config;
    const host = (await phoneBridgeScript(app)) + (await terminalHostScript(app, () => hostKeysOf(machines)));
    return reply
      .type('text/javascript; charset=utf-8')
      .header('cache-control', 'no-store')
      .send(`window.appConfig = ${JSON.stringify(appConfig)};\n${host}`);
  });

  const sendPage = async (request: FastifyRequest, reply: FastifyReply): Promise<FastifyReply> => {
    csrfToken(request, reply);
    const page = await readPage();
    return reply
      .type('text/html; charset=utf-8')
      .header('cache-control', 'no-store')
      .send(isOtherPage(request.hostname, request.url) ? await otherPage(page) : page);
  };

  server.setNotFoundHandler((request, reply) => {
    if (request.url.startsWith('/op/')) {
      operator.noteUnknown(`${request.method} ${request.url}`);
    }
    return isPage(request) ? sendPage(request, reply) : reply.code(404).send({ error: 'There is nothing here.' });
  });
}

/** Serves what `npm run build` has made, and gives the app's page. */
async function serveBuiltFiles(server: FastifyInstance, folder: string): Promise<() => Promise<string>> {
  await server.register(fastifyStatic, {
    root: resolve(folder),
    index: false,
    cacheControl: false,
    // The build has compressed the scripts and style sheets.
    preCompressed: true,
    setHeaders: (response, path) => {
      response.setHeader('vary', 'accept-encoding');
      response.setHeader('cache-control', cacheControl(path));
    },
  });
  return () => readFile(join(folder, 'index.html'), 'utf8');
}

function isPage(request: FastifyRequest): boolean {
  const [path = ''] = request.url.split('?');
  return request.method === 'GET' && !/^\/(op|sandbox)\//.test(path) && !fileAddress.test(path);
}
