import fastifyCookie from '@fastify/cookie';
import fastifyFormbody from '@fastify/formbody';
import fastify, { FastifyInstance } from 'fastify';
import { serveApp } from './app/serve-app';
import { Operator } from './operator';
import { services } from './services';

/** All of one operator behind one port: the app's files, the services below "/op/". */
export async function createServer(operator: Operator, appFolder: string): Promise<FastifyInstance> {
  const server = fastify({ forceCloseConnections: true });
  await server.register(fastifyCookie);
  await server.register(fastifyFormbody);
  for (const [name, service] of Object.entries(services)) {
    await server.register(service, { prefix: `/op/${name}`, operator });
  }
  await serveApp(server, operator, appFolder);
  return server;
}
