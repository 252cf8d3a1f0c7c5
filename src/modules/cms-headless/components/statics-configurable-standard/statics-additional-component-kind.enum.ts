/** What an information page shows above or below the editors' blocks. */
export enum StaticsAdditionalComponentKind {
  supportContactForm = 'support-contact-form',
  loyaltyPointsExchanger = 'loyalty-points-exchanger',
  termsNavigator = 'terms-navigator',
}
