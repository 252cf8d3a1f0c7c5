import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { refuse } from '../http/refusals';
import type { Service } from '../services';

const { webcash, walxpay } = userApiAddresses.paymentCodes;

/** The user whom a code signs in. */
const USERS = new Map([['webcash-rafael', 'rafael']]);
/** So many BRL a code is worth, once. */
const AMOUNTS = new Map([['WLX-50', 50]]);

/** Codes of outside payment services, which their customers show at a shop's machine. */
export const paymentCodesRoutes: Service = async (app, { operator }) => {
  const spent = new Set<string>();

  app.post<{ Body: { readonly token?: string; readonly operator?: number } | undefined }>(
    `/${webcash}`,
    async (request, reply) => {
      const account = operator.accounts.find(USERS.get(request.body?.token ?? '') ?? '');
      if (!account || request.body?.operator !== 2) {
        refuse('O código não foi reconhecido.');
      }
      operator.sessions.open(request, reply, account, { last_login_at: operator.time() });
      return {};
    },
  );

  app.post<{ Body: { readonly transaction_ref?: string } | undefined }>(`/${walxpay}`, async (request) => {
    const { account } = operator.sessions.require(request);
    const code = request.body?.transaction_ref?.toUpperCase() ?? '';
    const amount = AMOUNTS.get(code);
    if (!amount || spent.has(code)) {
      refuse('O código já foi usado ou não existe.');
    }
    spent.add(code);
    account.purse.book('deposit', amount, operator.time());
    return {};
  });
};
