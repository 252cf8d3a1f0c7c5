/** The pages of the terms section. */
export enum TermsAndConditionsType {
  main = 0,
  special = 1,
  bonuses = 2,
  standardBonus = 3,
  refundPolicy = 4,
  generalPromotionAndBonusTerms = 5,
}
