/*
 * Builds the one fastify server that answers for an operator. Shared plug-ins and parsers come
 * first, then the error handler and the hooks, and the routes last. That order matters: a
 * registered plug-in inherits the hooks that its parent has when it loads, so a hook added after
 * the services would miss their routes.
 */
import fastifyCompress from '@fastify/compress';
import fastifyCookie from '@fastify/cookie';
import fastifyFormbody from '@fastify/formbody';
import fastifyWebsocket from '@fastify/websocket';
import fastify, { FastifyError, FastifyInstance } from 'fastify';
import { serveApp } from './app/serve-app';
import { accountControls } from './controls/account-controls';
import { browserControls } from './controls/browser-controls';
import { worldControls } from './controls/world-controls';
import { addBodyParsers } from './http/body-parsers';
import { admitLocalPages } from './http/local-pages';
import { Refusal } from './http/refusals';
import { Operator } from './operator';
import { overview } from './overview/overview.service';
import { services } from './services';

/** All of one operator behind one port: the app's files, the services below "/op/", the controls below "/sandbox/". */
export async function createServer(operator: Operator, app: string): Promise<FastifyInstance> {
  const server = fastify({ forceCloseConnections: true, bodyLimit: 20_000_000 });
  await server.register(fastifyCompress, { encodings: ['br', 'gzip'] });
  await server.register(fastifyCookie);
  await server.register(fastifyFormbody);
  await server.register(fastifyWebsocket);
  addBodyParsers(server);

  // A Refusal brings its own answer, while other errors show only their message. Fastify's own
  // errors keep their status, such as 413 for a body over the limit; an error without one becomes
  // a 500.
  server.setErrorHandler((error: FastifyError | Refusal, _request, reply) =>
    reply.code(error.statusCode ?? 500).send(error instanceof Refusal ? error.answer : { detail: error.message }),
  );
  server.addHook('onRequest', admitLocalPages);
  server.addHook('onRequest', async (_request, reply) => {
    // Clients see the operator's time instead of the computer's. Node adds a date of its own only
    // when none is set.
    reply.header('date', new Date(operator.time()).toUTCString());
  });
  server.addHook('preHandler', async (request, reply) => {
    // This hook runs after the body is parsed, so what is recorded has its body. Calls to the
    // controls are left out, which keeps them from using up or meeting an answer that is planned
    // here for the app.
    if (!request.url.startsWith('/sandbox/')) {
      operator.requests.add(request);
      await operator.plannedAnswers.apply(request, reply);
    }
  });

  server.addHook('onSend', (request, reply, payload) => operator.plannedAnswers.applyToAnswer(request, reply, payload));

  for (const [name, service] of Object.entries(services)) {
    await server.register(service, { prefix: `/op/${name}`, operator });
  }
  await server.register(accountControls, { prefix: '/sandbox', operator });
  await server.register(browserControls, { prefix: '/sandbox', operator });
  await server.register(worldControls, { prefix: '/sandbox', operator });
  await server.register(overview, { prefix: '/sandbox', operator });
  await serveApp(server, operator, app);
  return server;
}
