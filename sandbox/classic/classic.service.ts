import type { Service } from '../services';
import { serveClientRecord } from '../system/client-record';

/** The first-generation sports-book API. */
export const classicService: Service = async (app, { operator }) => {
  serveClientRecord(app, '/_api/v1/clients/me', operator);
};
