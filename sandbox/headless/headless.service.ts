/*
 * Serves the documents of the content service, each under a route of its own. A request first
 * passes the check of its query; then a replacement set in `content` wins, and otherwise the
 * built-in document is made for the request's origin. The old collected data and the contact form
 * have separate handlers behind the same check.
 */
import { FastifyRequest } from 'fastify';
import { ContentDocument } from '../content/files';
import { sendJson } from '../http/json';
import { originOf } from '../http/origin';
import type { Service } from '../services';
import { informationPages } from './documents/information-pages';
import { howToPlay, mobileApplication } from './documents/landing-pages';
import { promotionDetails, promotionsList } from './documents/promotions';
import { redirections, seoSettings, userData } from './documents/site';

/**
 * Joins path and name without adding a "/", so the path must end with one.
 */
const below = (path: string, documents: Readonly<Record<string, ContentDocument>>): [string, ContentDocument][] =>
  Object.entries(documents).map(([name, document]) => [path + name, document]);

/**
 * The path is both the route and, without a "/" at its end, the key of the replacement:
 * "api/data-user/" is replaced under "api/data-user".
 */
const documents: readonly [path: string, document: ContentDocument][] = [
  ['api/data-user/', userData],
  ['api/seo-settings/', seoSettings],
  ['api/301-redirections-map', redirections],
  ['api/lp-how-to-play', howToPlay],
  ['api/lp-mobile-app', mobileApplication],
  ['api/statics-promotions-list', promotionsList],
  ...below('api/statics-promotion-details/', promotionDetails),
  ...below('api/statics-configurable-standard/', informationPages),
];

interface ContactForm {
  readonly data?: Readonly<Record<string, string>>;
}

/** The second generation of the content service. It learns of the device by the query alone. */
export const headlessService: Service = async (app, { operator: { content, offer } }) => {
  // Runs before every handler here, the contact form's included, and sending the reply keeps the
  // handler from running. Node gives header names in lower case. An empty `device` or `locale`
  // counts as missing.
  app.addHook('preHandler', async (request: FastifyRequest<{ Querystring: Record<string, string> }>, reply) => {
    const { device, locale } = request.query;
    if (request.headers['device'] || !device || !locale) {
      await reply.code(400).send({ detail: 'Device and locale belong into the query, and only there.' });
    }
  });

  // Names without an entry get no route and so end in a 404. The document is built per request,
  // and only if there is no replacement, which keeps its dates current.
  for (const [path, document] of documents) {
    app.get(`/${path}`, async (request, reply) =>
      sendJson(reply, content.replacement(path.replace(/\/$/, '')) ?? document(originOf(request), offer)),
    );
  }

  // The country must be present, but its value doesn't affect the answer.
  app.get<{ Querystring: { country?: string } }>('/api/sb-deprecated-data', async (request, reply) =>
    request.query.country
      ? sendJson(reply, content.readAll(originOf(request)))
      : reply.code(400).send({ detail: 'The country is missing.' }),
  );

  app.post<{ Body: ContactForm | undefined }>('/api/statics-help-contact-form', async ({ body }, reply) => {
    // The types aren't checked at run time, so the body or its `data` may be absent; then all four
    // fields are reported.
    const missing = ['title', 'name', 'email', 'message'].filter((field) => !body?.data?.[field]);
    return missing.length > 0 ? reply.code(400).send({ missing }) : {};
  });
};
