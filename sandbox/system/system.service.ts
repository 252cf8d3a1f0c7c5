import type { Service } from '../services';
import { serveClientRecord } from './client-record';

/** The system API of the second generation. */
export const systemService: Service = async (app, { operator }) => {
  serveClientRecord(app, '/clients/me/', operator);
};
