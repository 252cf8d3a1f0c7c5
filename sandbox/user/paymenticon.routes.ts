/*
 * Gives the client the provider's page to show in a frame, then takes the token that is posted
 * back and leaves the sign-in to `signInFromProvider`, as the loyalty card does.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { providerFrame } from '../providers/payment-provider';
import type { Service } from '../services';
import { signInFromProvider } from './sign-in';

/** Signing in with the payment provider, whose page stands in `sandbox/providers/public/plix.html`. */
export const paymenticonRoutes: Service = async (app, { operator }) => {
  // The query is passed on whole, whatever else it holds besides `pay_code`.
  app.get<{ Querystring: { pay_code?: string } }>(`/${userApiAddresses.paymenticonDataUrl}`, async (request) => ({
    iframe_src: providerFrame(request, operator.paymentProvider, request.query),
  }));

  app.post<{ Body: { readonly token?: string } | undefined }>(
    `/${userApiAddresses.paymenticonLoginUrl}`,
    async (request, reply) => signInFromProvider(operator, request, reply),
  );
};
