/*
 * Takes a device's token from a signed-in user and answers with an empty object; the token isn't
 * kept here, and a missing or empty one is refused as a field error.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { refuseFields } from '../http/refusals';
import type { Service } from '../services';

/** The devices that get the user's messages. */
export const notificationsRoutes: Service = async (app, { operator }) => {
  app.post<{ Body: { token?: string } | undefined }>(
    `/${userApiAddresses.registerNotificationsUrl}`,
    async (request) => {
      operator.sessions.require(request);
      return request.body?.token ? {} : refuseFields({ token: ['This field is required.'] });
    },
  );
};
