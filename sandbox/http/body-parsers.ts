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
  server.addContentTypeParser('*', { parseAs: 'string' }, async (_request: FastifyRequest, body: string) => body);
}
