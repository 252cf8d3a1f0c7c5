import { FastifyReply, FastifyRequest } from 'fastify';

const localOrigin = /^http:\/\/([\w-]+\.)*localhost(:\d+)?$/;

/** A hook that lets pages of other ports of this machine ask as well; the app's unit tests are such pages. */
export async function admitLocalPages(request: FastifyRequest, reply: FastifyReply): Promise<void> {
  const { origin = '', 'access-control-request-headers': wantedHeaders } = request.headers;
  if (!localOrigin.test(origin)) {
    return;
  }
  reply.headers({
    'access-control-allow-origin': origin,
    'access-control-allow-credentials': 'true',
    'access-control-expose-headers': 'content-range',
  });
  if (request.method === 'OPTIONS') {
    await reply
      .headers({
        'access-control-allow-headers': wantedHeaders ?? '',
        'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE',
      })
      .code(204)
      .send();
  }
}
