import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { refuse, refuseFields } from '../http/refusals';
import type { Service } from '../services';

/** What each promo code is worth. */
const bonuses: Readonly<Record<string, number>> = { KORVANO20: 20, VOLTA10: 10 };
/** A code that not everybody may use. */
const RESTRICTED = 'VIP100';
/** Adds a bonus to a deposit. */
export const coupon = { code: 'DEPOSITO10', amount: 10 };

export const promoCodesRoutes: Service = async (app, { operator }) => {
  const { sessions } = operator;

  app.post<{ Body: { readonly code?: string } | undefined }>(`/${userApiAddresses.promocodeUse}`, async (request) => {
    const { account } = sessions.require(request);
    const code = request.body?.code ?? '';
    if (code === RESTRICTED) {
      refuse({ detail: 'Este código não vale para a sua conta. Fale com o suporte.' });
    }
    const amount = bonuses[code];
    if (amount === undefined) {
      refuseFields({ code: ['Este código não existe.'] });
    }
    if (account.usedPromoCodes.has(code)) {
      refuseFields({ code: ['Você já usou este código.'] });
    }
    account.usedPromoCodes.add(code);
    account.giveBonus(amount, operator.time());
    return { bonus: { amount, currency: account.purse.balance.currency } };
  });

  /** A coupon counts with the next deposit. */
  app.post<{ Body: { readonly promocode?: string } | undefined }>(
    `/${userApiAddresses.paymentsCoupon}`,
    async (request) => {
      sessions.require(request);
      return request.body?.promocode === coupon.code ? {} : refuse({ promocode: 'Este cupom não existe.' });
    },
  );
};
