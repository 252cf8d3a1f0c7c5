import { userApiAddresses } from '../../src/modules/core/api/user-api-addresses';
import type { Service } from '../services';

/** Who the user is: names, address, contact. */
export const profileRoutes: Service = async (app, { operator }) => {
  app.get(`/${userApiAddresses.detailsUrl}`, async (request) => operator.sessions.require(request).details);
};
