import { operatorNow } from '@modules/shared/helpers/operator-time';
import { UserBalance } from '@modules/shared/models/user-balance';

/** The bonus with which the user can bet, as the latest balance tells. */
export class AvailableBonus {
  readonly bonusWinMultiplier: number;
  readonly bonusWinIndicator: number;
  readonly currencyCode?: string;
  readonly realMoney: number;
  readonly bonusMoney: number;
  readonly bonusCode?: string;
  readonly bonusExpire?: string;
  readonly expireDate: Date;

  constructor(balance: UserBalance) {
    this.bonusWinMultiplier = Number(balance.bonus_multiplier) || 1;
    this.bonusWinIndicator = this.bonusWinMultiplier;
    this.currencyCode = balance.currency;
    this.realMoney = Number(balance.balance);
    this.bonusMoney = Number(balance.bonus_balance ?? 0);
    this.bonusCode = balance.bonus_code;
    this.bonusExpire = balance.bonus_expire;
    this.expireDate = new Date(balance.bonus_expire ?? NaN);
  }

  /** In milliseconds; never above 0 when nobody knows when the bonus ends. */
  get timeLeft(): number {
    return this.expireDate.getTime() - operatorNow() || 0;
  }

  get isUsable(): boolean {
    return this.bonusMoney > 0 && this.timeLeft > 0;
  }
}
