import type { Service } from '../services';
import { serveClientRecord } from './client-record';
import { serveSettings } from './settings';

/** The system API of the second generation. */
export const systemService: Service = async (app, { operator }) => {
  serveClientRecord(app, '/clients/me/', operator);
  serveSettings(app, '/system/settings/', operator);
};
