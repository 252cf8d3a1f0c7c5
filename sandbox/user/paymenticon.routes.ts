import { userApiAddresses } from '../../src/modules/core/api/user-api-addresses';
import { GetInfoStatus } from '../../src/modules/user-manager/models/user-info';
import { refuse } from '../http/refusals';
import { providerFrame } from '../providers/payment-provider';
import type { Service } from '../services';

/** Signing in with the payment provider, whose page stands in `sandbox/providers/public/plix.html`. */
export const paymenticonRoutes: Service = async (app, { operator }) => {
  app.get<{ Querystring: { pay_code?: string } }>(`/${userApiAddresses.paymenticonDataUrl}`, async (request) => ({
    iframe_src: providerFrame(request, operator.paymentProvider, request.query),
  }));

  app.post<{ Body: { token?: string } | undefined }>(
    `/${userApiAddresses.paymenticonLoginUrl}`,
    async (request, reply) => {
      const outcome = operator.paymentProvider.takeOutcome(request.body?.token ?? '');
      const account = operator.accounts.find(outcome?.login ?? '');
      if (!outcome || !account || account.isBlocked) {
        refuse({ detail: 'The provider knows of no such visit.' }, 403);
      }
      if (outcome.status === GetInfoStatus.logged) {
        operator.sessions.open(request, reply, account, { last_login_at: operator.time() });
      }
      return { status: outcome.status };
    },
  );
};
