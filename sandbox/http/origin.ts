import { FastifyRequest } from 'fastify';

/** Where the asking page stands, as in "http://classic.localhost:4200". */
export function originOf(request: FastifyRequest): string {
  return `${request.protocol}://${request.host}`;
}
