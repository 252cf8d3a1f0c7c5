import { userApiAddresses } from '../../src/modules/core/api/user-api-addresses';
import type { Service } from '../services';

/** What a user has to agree to. */
export const termsRoutes: Service = async (app, { operator }) => {
  app.post<{ Body: { accept_new_terms?: string } | undefined }>(
    `/${userApiAddresses.acceptNewTermsUrl}`,
    async (request) => {
      const session = operator.sessions.require(request);
      if (request.body?.accept_new_terms !== 'true') {
        return { status: 'refused' };
      }
      session.learn({ accept_new_terms: false });
      return { status: 'success' };
    },
  );
};
