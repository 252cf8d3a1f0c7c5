import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { providerFrame } from '../providers/payment-provider';
import type { Service } from '../services';
import { signInFromProvider } from './sign-in';

const { paymentData, activate, deactivate } = userApiAddresses.emoneyCard;

/** The payment provider's card at a terminal: whoever shows it is signed in until it is given back. */
export const loyaltyCardRoutes: Service = async (app, { operator }) => {
  app.get<{ Querystring: { readonly pay_code?: string } }>(`/${paymentData}`, async (request) => ({
    iframe_src: providerFrame(request, operator.paymentProvider, { pay_code: request.query.pay_code }),
  }));

  app.post<{ Body: { readonly token?: string } | undefined }>(`/${activate}`, async (request, reply) =>
    signInFromProvider(operator, request, reply),
  );

  app.delete(`/${deactivate}`, async (request, reply) => {
    operator.sessions.close(request, reply);
    return {};
  });
};
