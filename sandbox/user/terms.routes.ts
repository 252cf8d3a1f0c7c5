/*
 * Records what signed-in users accept, by having their session learn the new value; strangers are
 * refused by sessions.require.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import type { Service } from '../services';

/** What a user has to agree to. */
export const termsRoutes: Service = async (app, { operator }) => {
  const { sessions } = operator;

  app.post<{ Body: { accept_new_terms?: string } | undefined }>(
    `/${userApiAddresses.acceptNewTermsUrl}`,
    async (request) => {
      const session = sessions.require(request);
      // Form values are texts, so only the text "true" accepts. Anything else leaves the question
      // open.
      if (request.body?.accept_new_terms !== 'true') {
        return { status: 'refused' };
      }
      // Learning writes to the account and drops the session's own value, which would otherwise
      // hide the new one.
      session.learn({ accept_new_terms: false });
      return { status: 'success' };
    },
  );

  // Stores nothing; it only makes sure that somebody is signed in.
  app.post(`/${userApiAddresses.acceptLimitsTerms}`, async (request) => {
    sessions.require(request);
    return {};
  });

  app.post(`/${userApiAddresses.parallelLimitsAccept}`, async (request) => {
    sessions.require(request).learn({ parallel_limits_popup: false });
    return {};
  });
};
