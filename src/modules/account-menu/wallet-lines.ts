/*
 * Turns the answer about the user's money into named lines in a fixed order, with the amount
 * format and multiplier mark that the header uses.
 */
import { UserBalance } from '@modules/shared/models/user-balance';
import { formatAmount, multiplierMark } from './balance-figures';

export interface WalletLine {
  readonly name: string;
  readonly value: string;
}

/** The user's money as the profile menu lists it. One licence wants its parts, all with two decimals. */
export function describeWallet(answer: UserBalance, isUkgc: boolean): readonly WalletLine[] {
  const { balance, bonus_balance, bonus_part, real_part, saved_win, currency = '' } = answer;
  const bonusMark = multiplierMark(answer);
  // A list of one or none, so that spreading it below adds a line only for a win above zero.
  const savedWin = saved_win && saved_win > 0 ? [saved_win] : [];
  if (isUkgc) {
    const inCurrency = (amount: number | string = 0) => `${formatAmount(amount)} ${currency}`;
    return [
      { name: 'Balanço real', value: inCurrency(balance) },
      { name: 'Depósito bloqueado', value: inCurrency(real_part) },
      { name: 'Valor do bônus', value: inCurrency(bonus_part) + bonusMark },
      ...savedWin.map((amount) => ({ name: 'Multiplicador', value: inCurrency(amount) })),
    ];
  }
  // Amounts keep their own decimals here, except that `Number` shortens the bonus: `50.00` becomes
  // 50, and a missing one 0.
  return [
    { name: 'Balanço real', value: `${balance} ${currency}` },
    { name: 'Valor do bônus', value: `${Number(bonus_balance ?? 0)} ${currency}${bonusMark}` },
    ...savedWin.map((amount) => ({ name: 'Ganho guardado', value: `${amount} ${currency}` })),
  ];
}
