/** The kinds of scanned code. */
export enum QrTypes {
  /**
   * Zero is a real kind, so a truthiness check would miss it.
   */
  bet = 0,
  paymenticon = 1,
  loginPaymenticon = 2,
  loginMerchant = 3,
  loginMerchantZvk = 4,
  previewBet = 5,
  previewTicket = 6,
  velmoraActivateCode = 7,
  quandelLmmActivateCode = 8,
  webcash = 9,
  walxpay = 10,
}
