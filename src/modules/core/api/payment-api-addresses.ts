/** The paths of the payment API below its base. The sandbox answers them, so this file imports nothing. */
export const paymentApiAddresses = {
  usertransactionsUrl: 'rest/usertransactions/',
  userwithdrawalsUrl: 'rest/userwithdrawals/',
  withdrawalsCancel: 'rest/userwithdrawals/cancel/',
  addAccountNumber: 'api/add_bank_account/',
  editAccountNumber: 'api/edit_bank_account/',
  depositMethodDetailsUrl: 'api/payment/',
};
