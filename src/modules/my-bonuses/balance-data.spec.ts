/*
 * Checks how an account answer is turned into the parts of a balance: one full answer, one with
 * gaps, and one without a wallet, which has to throw.
 */
import { WalletDetails } from '@modules/user-manager/models/account-details';
import { prepareBalanceData } from './balance-data';

const wallet: WalletDetails = {
  currency: 'brl',
  balance: 100,
  totalBalance: 130,
  savedWin: 5,
  bonusBalanceRealPart: 10,
  bonusBalanceBonusPart: 20,
  bonusQueueSum: [{ value: 50 }, { value: 20.5 }],
  withdrawableBalance: 90,
};

it('splits the balance into its parts, and takes what the server leaves out for nothing', () => {
  const parts = {
    currency: 'brl',
    totalBalance: 130,
    realBalance: 100,
    bonusBalance: 30,
    savedWin: 5,
    bonusQueueSum: 70.5,
    withdrawableBalance: 90,
    awaitingWithdrawals: 1430,
  };
  // The bonus balance is 10 + 20 = 30, and the queue's sum is 50 + 20.5 = 70.5.
  expect(prepareBalanceData({ wallet, payment: { transaction_value__sum: 1430 } })).toEqual(parts);
  // A null `savedWin`, an empty queue and a missing `payment` each give 0, while the other parts
  // stay as they were.
  expect(prepareBalanceData({ wallet: { ...wallet, savedWin: null, bonusQueueSum: [] } })).toEqual({
    ...parts,
    savedWin: 0,
    bonusQueueSum: 0,
    awaitingWithdrawals: 0,
  });
  // Else the page would show an account without money.
  expect(() => prepareBalanceData({})).toThrow();
});
