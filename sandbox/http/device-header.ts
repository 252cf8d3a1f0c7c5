import { FastifyReply, FastifyRequest } from 'fastify';

/** A hook for services that want to know the kind of device. */
export async function requireDeviceHeader(request: FastifyRequest, reply: FastifyReply): Promise<void> {
  if (!request.headers['device']) {
    await reply.code(400).send({ error_message: 'The header "device" is missing.' });
  }
}
