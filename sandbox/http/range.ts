import { FastifyReply, FastifyRequest } from 'fastify';

/** Answers with the items that the header "Range" names, as in "items=0-59", and tells how many there are. */
export function sendRange({ headers }: FastifyRequest, reply: FastifyReply, unit: string, items: readonly unknown[]) {
  const [, found, first, last] = /^(\w*)=(\d+)-(\d+)$/.exec(headers.range ?? '') ?? [];
  if (found !== unit) {
    return reply.code(400).send({ error_message: `The header "Range" has to read "${unit}=0-59" or the like.` });
  }
  return reply
    .header('content-range', `items ${first}-${last}/${items.length}`)
    .send(items.slice(Number(first), Number(last) + 1));
}
