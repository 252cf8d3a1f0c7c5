/*
 * Pins down the rules for the texts and sums on coupons, with plain calls and no Angular set-up.
 * The tables cover how texts are cut and wrapped, how a bet is summed up, and how a payout is
 * worked out. One more test takes a ticket's code through the printer's side and back through the
 * scanner's.
 */
import { environment } from '@environments';
import { QrTypes } from '@modules/shared/enums/qr-types.enum';
import type { MyBet } from '@modules/shared/models/my-bet';
import { ScannedQr } from '@modules/shared/models/scanned-qr';
import { encodeTicket } from './codes/encode-ticket';
import { shorten } from './drawing/shorten';
import { wrapLines } from './drawing/wrap-lines';
import type { MyBetCouponData } from './models/coupon-data';
import { summarizeBet } from './models/coupon-summary';
import { payoutFigures } from './models/payout-figures';

describe('what stands on coupons', () => {
  // The limit counts letters without the dots. A pair that is too long is cut on both sides of
  // "vs", here to 14 letters each, so that both names stay readable; any other text keeps its
  // first 33.
  it.each([
    ['Vila Ipê vs Jacarandá', 33, 'Vila Ipê vs Jacarandá'],
    ['Ferroviários da Serra vs Aurora do Norte', 33, 'Ferroviários d... vs Aurora do Nort...'],
    ['Corrida de cem quilômetros da Serra', 33, 'Corrida de cem quilômetros da Ser...'],
  ])('"%s" in %i letters is "%s"', (text, length, short) => expect(shorten(text, length)).toBe(short));

  // A line may hold 8 letters here. If words may break, "longuíssima" fills a line with 8 letters
  // and its rest shares the next one with "rua". If not, it stands alone on a line that is too
  // long for it.
  it.each([
    ['um dois tres', true, ['um dois', 'tres']],
    ['a longuíssima rua', true, ['a', 'longuíss', 'ima rua']],
    ['a longuíssima rua', false, ['a', 'longuíssima', 'rua']],
  ])('"%s" wraps; words may break: %s', (text, breaksWords, lines) =>
    expect(wrapLines(text, ({ length }) => length <= 8, breaksWords)).toEqual(lines),
  );

  it('reads a ticket back as the bet that it stands for', () => {
    const settings = { ...environment, availableQrTypes: [QrTypes.previewTicket] };
    const code = encodeTicket('7KQ2MXR-TA0');
    expect(code).not.toContain('7KQ');
    expect(new ScannedQr(code, settings)).toMatchObject({ type: QrTypes.previewTicket, code: '7KQ2MXR-TA0' });
  });

  // The fields of a case are spread last and so replace the defaults of the bet. A boost of 1.1
  // shows as 10%, and the odds show for the combi but not for the single, though both have a rate.
  // Three bets of the type single have a range of winnings, with the highest first.
  it.each<[string, Partial<MyBetCouponData>, object]>([
    ['single', {}, { winnings: ['possibleWinnings'], odds: undefined, boost: undefined }],
    [
      'combi',
      { bonusInfo: { earlyCashout: false, rateBoost: { value: 1.1 } } },
      { winnings: ['possibleWinnings'], odds: '7.50', boost: '10%' },
    ],
    [
      'single',
      { bets: [{}, {}, {}] as MyBet['bets'] },
      { winnings: ['maximumPossibleWinnings', 'minimumPossibleWinnings'], odds: undefined, boost: undefined },
    ],
  ])('sums up a bet of the type %s with %o', (type, fields, expected) => {
    const bet = {
      type,
      bets: [{}],
      totalStake: { gross: 10, tax: 0 },
      possibleWinnings: { min: 5, max: 75 },
      totalRate: { decimal: 7.5 },
      ...fields,
    } as unknown as MyBetCouponData;
    const { winnings, totalOdds, boost } = summarizeBet(bet, 'decimal');
    expect({ winnings: winnings.map(({ label }) => label), odds: totalOdds?.value, boost }).toEqual(expected);
  });

  // The threshold is 1000. A win of 5000 lies above it and loses its tax of 750, which leaves
  // 4250. A win of 900 is paid in full, with no entry for the tax. A returned bet pays back the
  // stake of 100, whatever its gross payout says.
  it.each<[string, string, number, number, object]>([
    ['a taxed win', 'won', 5000, 750, { stake: 100, wonAmount: 5000, takenPayoutTax: 750, payout: 4250 }],
    ['a win that is too small for the tax', 'won', 900, 135, { stake: 100, wonAmount: 900, payout: 900 }],
    ['a returned bet', 'return', 5000, 750, { stake: 100, wonAmount: 5000, takenPayoutTax: 0, payout: 100 }],
  ])('works out the payout of %s', (_, label, gross, tax, figures) => {
    const bet = { totalStake: { gross: 100, tax: 0 }, payout: { gross, tax }, status: { label } } as MyBet;
    const entries = payoutFigures(bet, 1000).map((entry) => [entry.label, entry.value]);
    // Comparing an object leaves the order of the entries untested.
    expect(Object.fromEntries(entries)).toEqual(figures);
  });
});
