/*
 * Puts the first generation's API together from the routes of other modules and hands them the
 * same operator, so that offer, betslips, shop and results work on one state. Offer, betslips and
 * results get a prefix of their own; the shop's routes and the voucher pictures stand directly
 * under the version.
 */
import { rateBoostSettings } from '../betslips/betslip-rules';
import { classicBetslips } from '../betslips/classic-betslips';
import { requireApiHeaders } from '../http/api-headers';
import { originOf } from '../http/origin';
import { asks, listOf, Query } from '../http/question';
import { classicResults } from '../results/classic-results';
import type { Service } from '../services';
import { voucherPictures } from '../shop/cash.routes';
import { shopRoutes } from '../shop/shop.routes';
import { serveClientRecord } from '../system/client-record';
import { serveSettings } from '../system/settings';
import { OfferRecords } from './offer-records';
import { classicOffer } from './offer.routes';

/** The first-generation sports-book API. */
export const classicService: Service = async (app, { operator }) => {
  serveClientRecord(app, '/_api/v1/clients/me', operator);
  serveSettings(app, '/_api/v1/system/settings/', operator);
  await app.register(classicOffer, { prefix: '/_api/v1/offer', operator });
  await app.register(classicBetslips, { prefix: '/_api/v1/betslip', operator });
  await app.register(voucherPictures, { prefix: '/_api/v1', operator });
  await app.register(shopRoutes, { prefix: '/_api/v1', operator });
  // The records are made anew for each request, so the answer shows the offer as it stands then.
  // The ids come as one list in a single key, and those without a market leave no row.
  app.get<{ Querystring: Query }>(
    '/_api/v1/selections/',
    {
      ...asks({ keys: ['selections', 'with_closed'], hasNoLanguage: true }),
      onRequest: requireApiHeaders,
    },
    async (request) =>
      new OfferRecords(operator.offer.world, originOf(request)).lookUp(listOf(request.query['selections']).map(Number)),
  );
  app.get('/_api/v2/betslip/rate_boost_settings', { preHandler: requireApiHeaders }, async () => rateBoostSettings);
  await app.register(classicResults, { prefix: '/_api/v1/results-center', operator });
};
