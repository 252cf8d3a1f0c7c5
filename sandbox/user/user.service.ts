import { userApiAddresses } from '../../src/modules/core/api/user-api-addresses';
import { csrfToken, refuseForgedRequest } from '../http/csrf-token';
import { requireDeviceHeader } from '../http/device-header';
import type { Service } from '../services';

/** The accounts: who is signed in, and what the operator knows of that user. */
export const userService: Service = async (app, { operator }) => {
  const { sessions } = operator;
  app.addHook('preHandler', requireDeviceHeader);
  app.addHook('preHandler', refuseForgedRequest);

  app.get(`/${userApiAddresses.checkSessionUrl}`, async (request) => ({
    status: sessions.of(request) ? 'logged' : 'not_logged',
  }));

  app.get(`/${userApiAddresses.infoUrl}`, async (request, reply) => {
    const visitor = { country_ip: 'BR', csrf_token: csrfToken(request, reply) };
    const session = sessions.of(request);
    return session
      ? { ...visitor, status: 'logged', session: session.id, current_server_time: operator.time(), ...session.info }
      : { ...visitor, status: 'not_logged' };
  });

  app.post<{ Body: { accept_new_terms?: string } | undefined }>(
    `/${userApiAddresses.acceptNewTermsUrl}`,
    async (request) => {
      const session = sessions.require(request);
      if (request.body?.accept_new_terms !== 'true') {
        return { status: 'refused' };
      }
      session.info = { ...session.info, accept_new_terms: false };
      return { status: 'success' };
    },
  );

  app.post(`/${userApiAddresses.logout}`, async (request, reply) => {
    sessions.require(request);
    sessions.close(request, reply);
    return {};
  });

  app.get(`/${userApiAddresses.detailsUrl}`, async (request) => sessions.require(request).details);

  app.post<{ Body: { token?: string } | undefined }>(
    `/${userApiAddresses.registerNotificationsUrl}`,
    async (request, reply) => {
      sessions.require(request);
      return request.body?.token ? {} : reply.code(400).send({ errors: { token: ['This field is required.'] } });
    },
  );
};
