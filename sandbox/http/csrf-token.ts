import { FastifyReply, FastifyRequest } from 'fastify';
import { randomUUID } from 'node:crypto';

const cookieName = 'csrftoken';

/** The browser's anti-forgery token; one that has none yet gets it with this answer. */
export function csrfToken(request: FastifyRequest, reply: FastifyReply): string {
  const known = request.cookies[cookieName];
  if (known) {
    return known;
  }
  const token = randomUUID();
  reply.setCookie(cookieName, token, { path: '/', sameSite: 'lax' });
  return token;
}

/** A hook for services that act for the user: only pages which can read the browser's token may change anything. */
export async function refuseForgedRequest(request: FastifyRequest, reply: FastifyReply): Promise<void> {
  const changes = !['GET', 'HEAD', 'OPTIONS'].includes(request.method);
  const token = request.cookies[cookieName];
  if (changes && (!token || request.headers['x-csrftoken'] !== token)) {
    await reply.code(403).send({ detail: 'CSRF Failed: CSRF token missing or incorrect.' });
  }
}
