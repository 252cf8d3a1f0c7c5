import { classicBetslips } from '../betslips/classic-betslips';
import { classicResults } from '../results/classic-results';
import type { Service } from '../services';
import { serveClientRecord } from '../system/client-record';
import { serveSettings } from '../system/settings';
import { classicOffer } from './offer.routes';

/** The first-generation sports-book API. */
export const classicService: Service = async (app, { operator }) => {
  serveClientRecord(app, '/_api/v1/clients/me', operator);
  serveSettings(app, '/_api/v1/system/settings/', operator);
  await app.register(classicOffer, { prefix: '/_api/v1/offer', operator });
  await app.register(classicBetslips, { prefix: '/_api/v1/betslip', operator });
  await app.register(classicResults, { prefix: '/_api/v1/results-center', operator });
};
