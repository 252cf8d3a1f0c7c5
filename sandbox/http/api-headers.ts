import { FastifyReply, FastifyRequest } from 'fastify';

/** A hook for addresses that want JSON and the user's language named in the headers. */
export async function requireApiHeaders({ headers, method, url }: FastifyRequest, reply: FastifyReply): Promise<void> {
  const missing = ['content-type', 'accept-language', 'content-language'].find((name) => !headers[name]);
  if (missing) {
    console.warn(`Refused: ${method} ${url}: the header "${missing}" is missing`);
    await reply.code(400).send({ error_message: `The header "${missing}" is missing.` });
  }
}
