/*
 * Answers who is signed in, gives out the user information and signs a browser out; the password
 * check itself is left to signIn. The shared sessions find the user by the request's cookie. A
 * browser without a session gets a valid answer too, with the status for not being logged in.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import type { UserInfo } from '@modules/shared/models/user-info';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { csrfToken } from '../http/csrf-token';
import type { Service } from '../services';
import { SignInRequest, signIn } from './sign-in';

/** Only answers that are asked for slider data have them. */
const sliderFields = ['roles', 'used_bonuses', 'total_deposit_number'];

/** Signing in and out, and who is there. */
export const sessionRoutes: Service = async (app, { operator }) => {
  const { sessions } = operator;

  app.post<SignInRequest>(`/${userApiAddresses.login}`, (request, reply) => signIn(operator, request, reply));

  app.post(`/${userApiAddresses.logout}`, async (request, reply) => {
    // Closing also works without a session, so signing out twice does no harm.
    sessions.close(request, reply);
    return {};
  });

  app.get(`/${userApiAddresses.checkSessionUrl}`, async (request) => ({
    status: sessions.of(request) ? GetInfoStatus.logged : GetInfoStatus.notLogged,
  }));

  app.get<{ Querystring: { slider_info?: string } }>(`/${userApiAddresses.infoUrl}`, async (request, reply) => {
    const visitor = { country_ip: 'BR', csrf_token: csrfToken(request, reply) };
    const session = sessions.of(request);
    // What the session tells is spread last, so its fields win over the defaults above them.
    const info: UserInfo = session
      ? {
          ...visitor,
          status: GetInfoStatus.logged,
          session: session.id,
          current_server_time: operator.time(),
          ...session.info,
        }
      : { ...visitor, status: GetInfoStatus.notLogged, roles: [], used_bonuses: [], total_deposit_number: 0 };
    // Any text that isn't empty asks for the slider fields, even "0".
    return request.query.slider_info ? info : withoutSliderFields(info);
  });
};

/**
 * Removes the fields by name from a copy, so the session's own data stays as it is.
 */
function withoutSliderFields(info: UserInfo): UserInfo {
  return Object.fromEntries(Object.entries(info).filter(([name]) => !sliderFields.includes(name)));
}
