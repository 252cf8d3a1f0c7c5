import fastifyStatic from '@fastify/static';
import { resolve } from 'node:path';
import { requireDeviceHeader } from '../http/device-header';
import { sendJson } from '../http/json';
import { originOf } from '../http/origin';
import type { Service } from '../services';
import { pagesFolder, readAddedPage } from './added-pages';

/** The app reads this file by a plain request before it starts. */
const routesFile = /^\w+-cms-routes$/;

/** The content service: one file a topic, language and kind of app, and the pages that editors have added to the app. */
export const contentService: Service = async (app, { operator }) => {
  app.get<{ Params: { name: string }; Querystring: { country?: string } }>(
    '/:language(^(?:br|en)$)/json/:name.json',
    async (request, reply) => {
      const { name } = request.params;
      if (!routesFile.test(name) && !(request.query.country && request.headers['device'])) {
        return reply.code(400).send({ detail: 'Say which country and device ask.' });
      }
      const file = operator.content.read(name, originOf(request));
      return file === undefined ? reply.callNotFound() : sendJson(reply, file);
    },
  );

  app.get<{ Params: { name: string } }>(
    '/pages/:name(^[a-z-]+$).json',
    { preHandler: requireDeviceHeader },
    async (request, reply) => {
      const { name } = request.params;
      const page = operator.content.replacement(`pages/${name}`) ?? (await readAddedPage(name, originOf(request)));
      return page ? sendJson(reply, page) : reply.callNotFound();
    },
  );

  await app.register(fastifyStatic, { root: resolve(pagesFolder), prefix: '/pages/', decorateReply: false });
};
