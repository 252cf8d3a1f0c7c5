import { FastifyReply, FastifyRequest } from 'fastify';

const expected: Readonly<Record<string, RegExp>> = {
  'content-language': /^pt$/,
  'x-translation-lang': /^pt$/,
  'accept-language': /^pl-PL,pt$/,
  device: /./,
};

/**
 * A hook for the services that act for the user: every request tells the device, and what the app posts the language,
 * three times.
 */
export async function requireUserManagerHeaders(request: FastifyRequest, reply: FastifyReply): Promise<void> {
  const { headers, method, url } = request;
  const names = method === 'POST' ? Object.keys(expected) : ['device'];
  const wrong = names.find((name) => !expected[name]?.test(String(headers[name] ?? '')));
  if (wrong) {
    console.warn(`Refused: ${method} ${url}: the header "${wrong}" is missing or wrong`);
    await reply.code(400).send({ detail: `The header "${wrong}" is missing or wrong.` });
  }
}
