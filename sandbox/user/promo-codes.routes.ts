import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { refuse, refuseFields } from '../http/refusals';
import type { Service } from '../services';
import type { Account } from './accounts';

/** What each promo code is worth. */
const bonuses: Readonly<Record<string, number>> = { KORVANO20: 20, VOLTA10: 10 };
/** A code that not everybody may use. */
const RESTRICTED = 'VIP100';
/** Of an unknown code, and of the one for a first deposit once there has been one. */
const NOT_VALID = 'Este código não existe ou já não vale para você.';
/** Adds a bonus to any deposit. */
const coupon = { code: 'DEPOSITO10', amount: 10 };
/** Doubles the first deposit. A page of its own advertises it. */
const welcome = { code: 'kr500', most: 500 };

/** What the code adds to the next deposit; 0 when it doesn't count for one. */
export function depositBonus(code: string, { info }: Account, amount = 1): number {
  if (code === coupon.code) {
    return coupon.amount;
  }
  const isWelcome = code.toLowerCase() === welcome.code && !info['total_deposit_number'];
  return isWelcome ? Math.min(amount, welcome.most) : 0;
}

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
      const isForDeposit = depositBonus(code, account) > 0;
      refuseFields({ code: [isForDeposit ? 'Ative este código na página Cupom.' : NOT_VALID] });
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
      const { account } = sessions.require(request);
      const isKnown = depositBonus(request.body?.promocode ?? '', account) > 0;
      return isKnown ? {} : refuse({ promocode: NOT_VALID });
    },
  );
};
