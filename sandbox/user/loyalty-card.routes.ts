import { userApiAddresses } from '../../src/modules/core/api/user-api-addresses';
import { GetInfoStatus } from '../../src/modules/user-manager/models/user-info';
import { refuse } from '../http/refusals';
import { providerFrame } from '../providers/payment-provider';
import type { Service } from '../services';

const { paymentData, activate, deactivate } = userApiAddresses.emoneyCard;

/** The payment provider's card at a terminal: whoever shows it is signed in until it is given back. */
export const loyaltyCardRoutes: Service = async (app, { operator }) => {
  app.get<{ Querystring: { readonly pay_code?: string } }>(`/${paymentData}`, async (request) => ({
    iframe_src: providerFrame(request, operator.paymentProvider, { pay_code: request.query.pay_code }),
  }));

  app.post<{ Body: { readonly token?: string } | undefined }>(`/${activate}`, async (request, reply) => {
    const outcome = operator.paymentProvider.takeOutcome(request.body?.token ?? '');
    const account = operator.accounts.find(outcome?.login ?? '');
    if (!outcome || !account || account.isBlocked) {
      refuse({ detail: 'The provider knows of no such visit.' }, 403);
    }
    if (outcome.status === GetInfoStatus.logged) {
      operator.sessions.open(request, reply, account, { last_login_at: operator.time() });
    }
    return { status: outcome.status };
  });

  app.delete(`/${deactivate}`, async (request, reply) => {
    operator.sessions.close(request, reply);
    return {};
  });
};
