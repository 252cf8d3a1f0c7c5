/** The keys of the standard information pages. */
export enum StaticsStandardKey {
  aboutUs = 'about-us',
  privacyPolicy = 'privacy-policy',
  responsibleGaming = 'responsible-gaming',
  faq = 'faq',
  support = 'support',
  vipClub = 'vip-club',
  /**
   * Name and key differ here: a lookup needs the value, so `terms` gives 'terms-main' and
   * `bettingRules` gives 'general-betting-rules'.
   */
  terms = 'terms-main',
  bettingRules = 'general-betting-rules',
  specialTerms = 'terms-for-each-sport',
  refundPolicy = 'refund-policy',
  termsStandardPromotionAndBonus = 'terms-promotion-and-bonus',
  playerBetsInstruction = 'player-bets',
  cashout = 'cash-out',
  sitemap = 'sitemap',
}
