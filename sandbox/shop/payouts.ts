/*
 * Pays out a code that stands for a voucher or for a bet. The vouchers are searched first, then
 * the bets; what is found is marked as paid, and money handed over goes into shop.payouts for the
 * daily report. A bet that is not cashed by a merchant turns into a new voucher, which comes back
 * through the same function later.
 */
import type { MyBet } from '@modules/shared/models/my-bet';
import { Generation, betRecord } from '../betslips/bet-record';
import { CashoutOrder, cashOut } from '../betslips/cash-out';
import { originOf } from '../http/origin';
import { known, refuse } from '../http/refusals';
import type { Operator } from '../operator';
import type { FastifyRequest } from 'fastify';
import { payoutInfo, Voucher } from './shop';

/** A voucher reads like a won bet without picks. */
export function voucherRecord({ id, uuid, amount, currency, created, paidAt }: Voucher): MyBet {
  // A voucher carries no tax, so gross and net are the same amount, and the stake repeats it.
  const sum = { gross: amount, net: amount, tax: 0 };
  return {
    id,
    uuid,
    type: 'single',
    typeName: 'Voucher',
    created,
    status: paidAt ? { label: 'paid', name: 'Pago' } : { label: 'won', name: 'A pagar' },
    currency,
    payout: sum,
    possibleWinnings: { min: amount, max: amount },
    totalStake: sum,
    rateType: 'decimal',
    isCashoutAvailable: !paidAt,
    merchantData: paidAt ? payoutInfo(paidAt) : null,
    bets: [],
  };
}

/** A cashier pays what a bet of the shop has won, or what a voucher is worth: once, whoever asks how often. */
export function payOutInShop(
  operator: Operator,
  request: FastifyRequest<{ Params: { uuid: string }; Body: CashoutOrder }>,
  generation: Generation,
): MyBet & { readonly paymenticonVoucher?: { readonly url: string } } {
  const { bets, offer, shop } = operator;
  const { params, body } = request;
  const time = operator.time();
  const voucher = shop.findVoucher(params.uuid);
  if (voucher) {
    // A voucher is only ever exchanged for cash by a merchant, so it can't be turned into another
    // voucher.
    if (voucher.paidAt || body.cashout_type !== 'merchant') {
      refuse({ detail: 'Este voucher já foi pago.' });
    }
    // This changes the very object that the shop keeps, which is what stops a second payment. It
    // comes before voucherRecord, so that the answer already reads as paid.
    voucher.paidAt = time;
    shop.payouts.push({ kind: 'voucher', amount: voucher.amount, time });
    return voucherRecord(voucher);
  }
  const ticket = known(bets.find(params.uuid));
  // The cheap conditions come first: cashOut is not called for a ticket without a place or for an
  // order with an early amount.
  if (!ticket.place || body.early_amount !== undefined || !cashOut(ticket, body, offer.world)) {
    refuse({ detail: 'Esta aposta não pode ser paga.' });
  }
  // Set before the record is made, so that the answer shows the bet as paid.
  ticket.paidAt = time;
  const record = betRecord(ticket, offer.world, generation);
  const { net } = record.payout;
  // No payout is noted on this path. A win of 50 becomes a voucher of 50, and the report counts
  // the 50 once, as a voucher, when a cashier pays it.
  if (body.cashout_type !== 'merchant') {
    // The money leaves the shop when somebody brings this voucher.
    const { uuid } = shop.createVoucher(net, ticket.currency, time);
    return { ...record, paymenticonVoucher: { url: `${originOf(request)}/op/classic/_api/v1/vouchers/${uuid}.svg` } };
  }
  // One pick with another outcome is enough to make the payment a win: only if all picks of all
  // parts were returned is it a stake that comes back.
  const isReturned = ticket.parts.every(({ picks }) => picks.every(({ outcome }) => outcome === 'returned'));
  shop.payouts.push({ kind: isReturned ? 'return' : 'bet', amount: net, time });
  return record;
}
