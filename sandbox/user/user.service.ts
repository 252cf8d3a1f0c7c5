import { userApiAddresses } from '../../src/modules/core/api/user-api-addresses';
import { csrfToken, refuseForgedRequest } from '../http/csrf-token';
import { requireUserManagerHeaders } from '../http/user-manager-headers';
import type { Service } from '../services';
import { UserInfo } from './players';
import { SignInRequest, signIn } from './sign-in';

/** Only answers that are asked for slider data have them. */
const sliderFields = ['roles', 'used_bonuses', 'total_deposit_number'];

/** The accounts: who is signed in, and what the operator knows of that user. */
export const userService: Service = async (app, { operator }) => {
  const { sessions } = operator;
  app.addHook('preHandler', refuseForgedRequest);
  app.addHook('preHandler', requireUserManagerHeaders);

  app.post<SignInRequest>(`/${userApiAddresses.login}`, (request, reply) => signIn(operator, request, reply));

  app.get(`/${userApiAddresses.checkSessionUrl}`, async (request) => ({
    status: sessions.of(request) ? 'logged' : 'not_logged',
  }));

  app.get<{ Querystring: { slider_info?: string } }>(`/${userApiAddresses.infoUrl}`, async (request, reply) => {
    const visitor = { country_ip: 'BR', csrf_token: csrfToken(request, reply) };
    const session = sessions.of(request);
    const info: UserInfo = session
      ? { ...visitor, status: 'logged', session: session.id, current_server_time: operator.time(), ...session.info }
      : { ...visitor, status: 'not_logged', roles: [], used_bonuses: [], total_deposit_number: 0 };
    return request.query.slider_info ? info : withoutSliderFields(info);
  });

  app.post<{ Body: { accept_new_terms?: string } | undefined }>(
    `/${userApiAddresses.acceptNewTermsUrl}`,
    async (request) => {
      const session = sessions.require(request);
      if (request.body?.accept_new_terms !== 'true') {
        return { status: 'refused' };
      }
      session.learn({ accept_new_terms: false });
      return { status: 'success' };
    },
  );

  app.post(`/${userApiAddresses.logout}`, async (request, reply) => {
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

function withoutSliderFields(info: UserInfo): UserInfo {
  return Object.fromEntries(Object.entries(info).filter(([name]) => !sliderFields.includes(name)));
}
