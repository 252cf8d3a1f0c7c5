/*
 * Gathers the routes for a shop's machines behind two shared checks. Both hooks must be added
 * before the plug-ins are registered, since these inherit only the hooks that exist when they
 * load. The check against forged requests runs first, then the one for the headers.
 */
import { requireApiHeaders } from '../http/api-headers';
import { refuseForgedRequest } from '../http/csrf-token';
import type { Service } from '../services';
import { cashRoutes } from './cash.routes';
import { dailyReportRoutes } from './daily-report.routes';
import { machineSignInRoutes } from './machine-sign-in.routes';

/** What the machines of a shop ask for. */
export const shopRoutes: Service = async (app, { operator }) => {
  app.addHook('preHandler', refuseForgedRequest);
  app.addHook('preHandler', requireApiHeaders);
  await app.register(machineSignInRoutes, { operator });
  await app.register(cashRoutes, { prefix: '/cash', operator });
  await app.register(dailyReportRoutes, { prefix: '/betslip/locations-cashier', operator });
};
