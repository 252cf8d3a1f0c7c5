import { FastifyInstance, FastifyRequest } from 'fastify';

/** Beside JSON and plain forms: multipart forms as a record of their fields, any other body as a text. */
export function addBodyParsers(server: FastifyInstance): void {
  server.addContentTypeParser(
    'multipart/form-data',
    { parseAs: 'buffer' },
    async (request: FastifyRequest, body: Buffer) => {
      const form = await new Response(new Uint8Array(body), {
        headers: { 'content-type': request.headers['content-type'] ?? '' },
      }).formData();
      return Object.fromEntries(form);
    },
  );
  // Some requests name JSON as their type, and send none.
  server.addContentTypeParser(
    'application/json',
    { parseAs: 'string' },
    async (_request: FastifyRequest, body: string) => {
      try {
        return body ? JSON.parse(body) : undefined;
      } catch {
        throw Object.assign(new Error('The body is not JSON.'), { statusCode: 400 });
      }
    },
  );
  server.addContentTypeParser('*', { parseAs: 'string' }, async (_request: FastifyRequest, body: string) => body);
}
