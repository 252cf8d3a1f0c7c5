/*
 * Moves cash into and out of the purse of a kiosk and draws the vouchers that it hands out. Signed
 * notes go through shop.bookNote and become deposits. A cash-out takes the whole real balance as
 * one withdrawal and creates a voucher for the same amount; its two routes share payOut and differ
 * only in the answer, as one adds the address of the picture that the voucher route draws.
 */
import { UserType } from '@modules/shared/enums/user-type.enum';
import { FastifyRequest } from 'fastify';
import { originOf } from '../http/origin';
import { known, refuse } from '../http/refusals';
import type { Service } from '../services';
import type { Account } from '../user/accounts';
import { readRecord, SignedText, Voucher } from './shop';

/** Of a payment provider, as a finished picture. */
export const voucherPictures: Service = async (app, { operator }) => {
  // The code in the path must be the bare one, since the map is read directly here and not through
  // findVoucher, which would drop a leading "!".
  app.get<{ Params: { uuid: string } }>('/vouchers/:uuid.svg', async ({ params }, reply) => {
    const { uuid, amount, currency } = known(operator.shop.vouchers.get(params.uuid));
    const line = (text: string, y: number): string => `<text x="288" y="${y}">${text}</text>`;
    return reply.type('image/svg+xml').send(
      `<svg xmlns="http://www.w3.org/2000/svg" width="576" height="200" font-size="40" text-anchor="middle">
        <rect width="576" height="200" fill="#fff"/>${line(uuid, 80)}${line(`${amount.toFixed(2)} ${currency}`, 150)}
      </svg>`,
    );
  });
};

/** The cash in the kiosks. It belongs to the account of its machine. */
export const cashRoutes: Service = async (app, { operator }) => {
  const { sessions, shop } = operator;

  /** Nobody else's session may move it. */
  const requireMachine = (request: FastifyRequest): Account => {
    const { account, info } = sessions.require(request);
    return info.user_type === UserType.terminal ? account : refuse({ detail: 'Only a terminal can do this.' }, 403);
  };

  app.put<{ Body: readonly SignedText[] }>('/acceptor-transactions/', async (request) => {
    const { purse } = requireMachine(request);
    // Each note is judged by itself, so a rejected one does not hold up the others. A note that
    // was booked before still yields its id: a machine that repeats it reads "confirmed" again,
    // and no second deposit is made.
    const transactions = request.body.map((note) => {
      const id = shop.bookNote(note, operator.time());
      // A rejected note has no id from bookNote. The claimed one is read from its text so that the
      // machine can tell which note was turned down.
      const { transaction_id: claimedId } = readRecord(note.signed_data);
      return { transactionId: id ?? String(claimedId), status: id ? 'confirmed' : 'rejected' };
    });
    // Read after the notes are booked, so that the balance already holds them.
    return { transactions, realMoney: purse.holds('real'), currency: purse.balance.currency };
  });

  const payOut = (request: FastifyRequest<{ Body: { printer_width?: number } }>): Voucher => {
    const { purse } = requireMachine(request);
    const amount = purse.holds('real');
    // Both checks come before the booking, so a refusal leaves the purse as it was. A missing
    // width becomes NaN, which is not greater than 0 and fails as well. If both conditions fail,
    // the answer speaks of the money.
    if (!(Number(request.body.printer_width) > 0) || amount === 0) {
      refuse({ detail: amount === 0 ? 'There is no money.' : 'The width of the voucher is missing.' });
    }
    // The amount was read before this booking, so the withdrawal and the voucher carry the same
    // sum.
    purse.book('withdrawal', amount, operator.time());
    return shop.createVoucher(amount, purse.balance.currency ?? 'BRL', operator.time());
  };

  app.put<{ Body: { printer_width?: number } }>('/terminal-cashout/', async (request) => {
    const { uuid, currency } = payOut(request);
    return { uuid, currencyCode: currency };
  });

  app.put<{ Body: { printer_width?: number } }>('/paymenticon-cashout/', async (request) => {
    const { uuid, currency } = payOut(request);
    return {
      uuid,
      currencyCode: currency,
      paymenticonVoucher: { url: `${originOf(request)}/op/classic/_api/v1/vouchers/${uuid}.svg` },
    };
  });

  app.put<{ Body: Readonly<Record<'timestamp' | 'terminalId' | 'action', string>> }>(
    '/terminal-status/',
    async ({ body }) => {
      // The report is only checked, and nothing is stored: a known action, a mapped terminal and a
      // timestamp give an empty record, anything else a refusal.
      const isKnown = ['cashboxIn', 'cashboxOut'].includes(body.action);
      return isKnown && shop.isMapped(body.terminalId) && body.timestamp
        ? {}
        : refuse({ detail: 'The state is not understood.' });
    },
  );
};
