import { csrfToken, refuseForgedRequest } from '../http/csrf-token';
import { requireDeviceHeader } from '../http/device-header';
import type { Service } from '../services';

/** The accounts: who is signed in, and what the operator knows of that user. */
export const userService: Service = async (app, { operator }) => {
  app.addHook('preHandler', requireDeviceHeader);
  app.addHook('preHandler', refuseForgedRequest);

  app.get('/user/check-session/', async (request) => ({
    status: operator.sessions.of(request) ? 'logged' : 'not_logged',
  }));

  app.get('/user/info/', async (request, reply) => {
    const session = operator.sessions.of(request);
    const answer = { country_ip: 'BR', csrf_token: csrfToken(request, reply) };
    return session
      ? {
          ...answer,
          status: 'logged',
          session: session.id,
          current_server_time: new Date().toISOString(),
          ...session.info,
        }
      : { ...answer, status: 'not_logged' };
  });
};
