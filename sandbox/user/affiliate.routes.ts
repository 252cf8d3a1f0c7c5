/*
 * Sets the partner's code in the signed-in user's session by POST and clears it to null by DELETE
 * at the same address, refusing a POST whose code is missing or empty.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { refuseFields } from '../http/refusals';
import type { Service } from '../services';

/** The partner programme that an account belongs to. */
export const affiliateRoutes: Service = async (app, { operator: { sessions } }) => {
  const url = `/${userApiAddresses.affiliateId}`;

  app.post<{ Body: { readonly affiliate_id?: string } | undefined }>(url, async (request) => {
    const session = sessions.require(request);
    const id = request.body?.affiliate_id;
    if (!id) {
      refuseFields({ affiliate_id: 'Falta o código.' });
    }
    session.learn({ affiliate_id: id });
    return {};
  });

  app.delete(url, async (request) => {
    sessions.require(request).learn({ affiliate_id: null });
    return {};
  });
};
