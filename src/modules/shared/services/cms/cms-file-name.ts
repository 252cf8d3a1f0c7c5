/** The content service's files, without the kind of app that most names begin with. */
export const CmsFileName = {
  // General
  dataUser: 'data-user',
  promoPrematches: 'promo-prematches',
  slider: 'slider',
  analiticsEvents: 'analitics-events',
  meta: 'meta',
  seoExtra: 'seo-matches-extra',
  visualisationConfig: 'visualisation-config',
  customFooter: 'footer',
  webSeoSettings: 'seo-settings',
  customLinks: 'top-navbar-custom-links',
  appAccessRestrictionsContent: 'app-access-restrictions-content',
  cmsRoutes: 'cms-routes',

  // Information pages
  helpPageV2: 'help-v2',
  responsibleGamingContent: 'responsible-gaming',
  faqPage: 'faq',
  aboutUsPage: 'about-us',
  privacyPolicyPage: 'privacy-policy',
  termsAndConditions: 'regulations',
  termsAndConditionsSpecial: 'regulations-special',
  refundPolicy: 'refund-policy',
  dataProtectionInformation: 'data-protection-information',
  termsAndConditionsAmendments: 'amendments',
  termsAndConditionsBonuses: 'regulations-bonus',
  termsAndConditionsStandardBonus: 'regulations-standard-bonus',
  termsAndConditionsGeneralPromotionAndBonusTerms: 'general-promotion-and-bonus-terms',

  // Promotions and landing pages
  promotions: 'promotions',
  completedPromotions: 'promotions-previous',
  appV2: 'app-v3',
  cashout: 'cashout',
  howToPlayPage: 'how-to-play',
  vipContent: 'vip',
  fameMMAPL: 'fame-mma',
  fameMMAUK: 'fame-mma-uk',
  krLocations: 'kr-locations',
  siteMap: 'sitemap',
  lpVanarama: 'vanarama',
  welcomeBonusV2: 'welcome-bonus-v2',
  articles: 'articles',
  promoCodePage: 'promo-code',
  promoCodePageV2: 'promo-code-v2',
  adventCalendar: 'calendar',
  adventCalendarContent: 'calendar-content',
  customPage: 'custom-page',

  // Other
  languages: 'languages',
  menu: 'menu',
  headerBonus: 'header-bonus',
  esports: 'e-sports-data',
  virtualSports: 'virtual-sports',
  virtualGameCards: 'virtual-game-cards',
} as const;

export type CmsFileName = (typeof CmsFileName)[keyof typeof CmsFileName];
