import { formatNumber } from '@angular/common';
import { UserBalance } from '@modules/user-manager/models/user-balance';

type Amount = number | string | undefined;

/** The user's money as the header writes it. The blanks at the ends keep the pieces apart in one line. */
export interface BalanceFigures {
  readonly value: string;
  readonly bonus: string;
}

/** Under one licence the balance is broken down into its parts; under all others only the bonus stands beside it. */
export function describeBalance(answer: UserBalance, isUkgc: boolean): BalanceFigures {
  const { balance, currency = '', real_part, bonus_part, bonus_balance, bonus_multiplier } = answer;
  const multiplier = bonus_multiplier ? ` (X${bonus_multiplier}) ` : '';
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

/** Amounts come as numbers or as texts, such as "0.00". */
function isZero(amount: Amount): boolean {
  return !Number(amount);
}

function formatAmount(amount: Amount): string {
  return formatNumber(Number(amount), 'en', '1.2-2');
}
