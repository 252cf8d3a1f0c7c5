import { FastifyReply } from 'fastify';

/** Any value as JSON, a bare null or text included. */
export function sendJson(reply: FastifyReply, value: unknown): FastifyReply {
  return reply.type('application/json; charset=utf-8').send(JSON.stringify(value));
}
