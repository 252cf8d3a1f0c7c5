/*
 * Turns the wallet and the payment of an account answer into one flat record of figures. Gaps that
 * can be read as nothing become 0, but an answer without a wallet is an error.
 */
import { AccountDetails } from '@modules/user-manager/models/account-details';

/** The user's balance and its parts. */
export interface BalanceData {
  readonly currency: string;
  readonly totalBalance: number;
  readonly realBalance: number;
  readonly bonusBalance: number;
  readonly savedWin: number;
  readonly bonusQueueSum: number;
  readonly withdrawableBalance: number;
  readonly awaitingWithdrawals: number;
}

export function prepareBalanceData({ wallet, payment }: AccountDetails): BalanceData {
  if (!wallet) {
    throw new Error('The answer tells nothing of the wallet.');
  }
  // Only the bonus balance and the queue's sum are calculated. The reduction starts from 0, so an
  // empty queue gives 0 instead of throwing.
  return {
    currency: wallet.currency,
    totalBalance: wallet.totalBalance,
    realBalance: wallet.balance,
    bonusBalance: wallet.bonusBalanceRealPart + wallet.bonusBalanceBonusPart,
    savedWin: wallet.savedWin ?? 0,
    bonusQueueSum: wallet.bonusQueueSum.reduce((sum, { value }) => sum + value, 0),
    withdrawableBalance: wallet.withdrawableBalance,
    awaitingWithdrawals: payment?.transaction_value__sum ?? 0,
  };
}
