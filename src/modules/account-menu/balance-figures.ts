import { formatNumber } from '@angular/common';
import { UserBalance } from '@modules/shared/models/user-balance';

type Amount = number | string | undefined;

/** The user's money as the header writes it. The blanks at the ends keep the pieces apart in one line. */
export interface BalanceFigures {
  readonly value: string;
  readonly bonus: string;
}

/** Under one licence the balance is broken down into its parts; under all others only the bonus stands beside it. */
export function describeBalance(answer: UserBalance, isUkgc: boolean): BalanceFigures {
  const { balance, currency = '', real_part, bonus_part, bonus_balance } = answer;
  const mark = multiplierMark(answer);
  const multiplier = mark && `${mark} `;
  if (isUkgc && !isZero(real_part)) {
    const parts = isZero(bonus_part) ? [real_part] : [real_part, bonus_part];
    return {
      value: `${formatAmount(balance)} ${currency}`,
      bonus: ` + (${parts.map(formatAmount).join(' + ')}) ${multiplier}`,
    };
  }
  const bonus = isUkgc ? bonus_balance : `${Number(bonus_balance)}${currency}`;
  return {
    value: `${balance} ${currency}`,
    bonus: (isZero(bonus_balance) ? '' : ` + ${bonus} `) + multiplier,
  };
}

/** By how much the bonus multiplies a win. */
export function multiplierMark({ bonus_multiplier }: UserBalance): string {
  return bonus_multiplier ? ` (X${bonus_multiplier})` : '';
}

/** Amounts come as numbers or as texts, such as "0.00". */
function isZero(amount: Amount): boolean {
  return !Number(amount);
}

export function formatAmount(amount: Amount): string {
  return formatNumber(Number(amount), 'en', '1.2-2');
}
