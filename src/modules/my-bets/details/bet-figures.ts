/*
 * Turns a bet, or one of its combinations, into lines of finished text that a view can print as
 * they are. Each exported function lists its candidates in the order of display, with false in
 * place of a line that doesn't apply, and shown drops these. Amounts are written in the currency
 * of the bet, and payments come from payoutOf. The summary passed in must have been made for the
 * same bet, since its flags decide which lines appear.
 */
import { formatNumber } from '@angular/common';
import { payoutOf } from '@modules/betslip-my-bets/placed-bet/payout-of';
import type { SummaryHelper } from '@modules/betslip-my-bets/placed-bet/summary-helper';
import type { MyBet, MyBetPart } from '@modules/shared/models/my-bet';
import { RateFormat } from '@modules/shared/models/rate-format';
import { RateFormatTransformPipe } from '@modules/shared/pipes/rate-format-transform.pipe';

/** One line of a bet's sums. */
export interface BetFigure {
  /**
   * Also the key by which BetFiguresComponent tracks its rows, so two lines of one list shouldn't
   * share it.
   */
  readonly label: string;
  readonly value: string;
  readonly isMain?: boolean;
}

/** A figure, or nothing where it has no place. */
type Lines = readonly (BetFigure | false)[];

/** What a bet has cost, and what it pays. */
export function sumsOf(bet: MyBet, summary: SummaryHelper, rateType: RateFormat): BetFigure[] {
  const write = amountWriter(bet);
  const isOpen = bet.status.label === 'open';
  // One of two payment lines is given. An open bet with a maximum of 1234.5 reads "pagamento
  // possível: 1.234,50 BRL"; with any other status the actual payment stands there and is marked
  // as the main line.
  return shown([
    // Several singles have no odds in common, nor have the combinations of a system.
    bet.type !== 'system' &&
      !summary.isMultiSingle() && {
        label: bet.type === 'combi' ? 'total de taxas' : 'taxa',
        value: new RateFormatTransformPipe().transform(bet.totalRate, rateType),
      },
    { label: bet.type === 'system' ? 'total da aposta' : 'aposta', value: write(bet.totalStake.gross) },
    bet.type === 'combi' && summary.showBonus && { label: 'bônus', value: 'sim' },
    isOpen
      ? { label: 'pagamento possível', value: write(bet.possibleWinnings.max) }
      : { label: 'pagamento', value: write(payoutOf(bet)), isMain: true },
    !!summary.boost && { label: 'boost', value: summary.boost },
  ]);
}

/** What few want to know. */
export function detailsOf(bet: MyBet): BetFigure[] {
  return shown([
    { label: 'número de apostas', value: String(bet.bets.length) },
    {
      label: bet.type === 'system' ? 'Total de impostos sobre a aposta' : 'imposto sobre o valor',
      value: amountWriter(bet)(bet.totalStake.tax),
    },
    bet.status.label !== 'open' && { label: 'total de ganhos', value: `- ${bet.currency}` },
  ]);
}

/** What one combination has cost. Of a size with a single one, it is told as one bet. */
export function costsOfCombination(
  bet: MyBet,
  part: MyBetPart,
  isOnlyOne: boolean,
  summary: SummaryHelper,
  rateType: RateFormat,
): BetFigure[] {
  const write = amountWriter(bet);
  // A part with two picks counts 2, or 1 if it is the only one of its size. A missing multiplier
  // leaves the value empty, but its line stays.
  return shown([
    { label: 'número de apostas', value: String(isOnlyOne ? 1 : part.betItems.length) },
    summary.showTotalRate && {
      label: 'total de taxas',
      value: new RateFormatTransformPipe().transform(part.totalRate, rateType),
    },
    { label: 'aposta', value: write(part.stake.gross) },
    summary.showStakeTax && { label: 'imposto sobre o valor', value: write(part.stake.tax) },
    summary.showIndicator && {
      label: 'bônus com multiplicador',
      value: String(part.bonusInfo?.bonusWinMultiplier ?? ''),
    },
    summary.showBonus && { label: 'bônus', value: 'sim' },
  ]);
}

/** What one combination pays. */
export function winningsOfCombination(bet: MyBet, part: MyBetPart, summary: SummaryHelper): BetFigure[] {
  const write = amountWriter(bet);
  const { payout, possibleWinnings } = part;
  // The status is that of the whole bet, the amounts are those of the part. A tax of exactly 0 is
  // left out even where the summary asks for it.
  return shown([
    { label: 'status', value: bet.status.name ?? '' },
    summary.showMaxPossWin && { label: 'possível valor máx. de pagamento', value: write(possibleWinnings.max) },
    summary.showMinPossWin && { label: 'possível valor mín. de pagamento', value: write(possibleWinnings.min) },
    (summary.showTotalWin || summary.showTotalReturn) && { label: 'total de ganhos', value: write(payout.gross) },
    summary.showTotalTaxWin &&
      payout.tax !== 0 && { label: 'total de impostos sobre os ganhos', value: write(payout.tax) },
    summary.showPayout && { label: 'pagamento', value: write(payoutOf(part)), isMain: true },
  ]);
}

/** Without an amount the currency stands alone. */
function amountWriter({ currency }: MyBet): (amount: number | null | undefined) => string {
  // Two decimals are written, so 1234.5 becomes "1.234,50 BRL". Zero is an amount like others,
  // "0,00 BRL"; only null, undefined and NaN leave the currency alone. The data of the "pt" locale
  // must be registered, or formatNumber throws.
  return (amount) =>
    typeof amount === 'number' && !Number.isNaN(amount)
      ? `${formatNumber(amount, 'pt', '1.2-2')} ${currency}`
      : currency;
}

function shown(lines: Lines): BetFigure[] {
  // Only false itself is dropped. A condition that gave 0, null or an empty string would get
  // through as a line, so conditions have to be real booleans, as with "!!summary.boost".
  return lines.filter((line) => line !== false);
}
