import type { LivingWorld } from '../../living-world';
import { accessRestrictions } from './access-restrictions';
import { appDownload } from './app-download';
import { articles } from './articles';
import { cmsRoutes } from './cms-routes';
import { promoCode, promoCodeV2, vipClub } from './clubs';
import { footer } from './footer';
import { dataUser } from './data-user';
import { eSportsData } from './e-sports-data';
import { virtualGameCardsFile, virtualSportsFile } from './games';
import {
  aboutUs,
  dataProtectionInformation,
  privacyPolicy,
  refundPolicy,
  responsibleGaming,
} from './information-pages';
import { cashout, fightEvent, howToPlay, league, welcomeBonus } from './landing-pages';
import { languages } from './languages';
import { meta } from './meta';
import { completedPromotions, promotions } from './promotions';
import { faq, help } from './questions';
import { seoMatchesExtra } from './seo-matches-extra';
import { shops } from './shops';
import { siteMap } from './site-map';
import { slider } from './slider';
import {
  amendments,
  bonusRegulations,
  generalPromotionTerms,
  regulations,
  specialRegulations,
  standardBonusRegulations,
} from './terms';
import { topNavbarCustomLinks } from './top-navbar-custom-links';

/**
 * One file of the content service; its addresses are absolute, so it is written for the asking page's origin.
 * What it says about the offer holds for the moment.
 */
export type ContentDocument = (origin: string, offer: LivingWorld) => unknown;

/** A file that the editors have not filled yet. */
const blank: ContentDocument = () => null;

/** Each kind of app has its own copy of these, named "mobile-slider", "web-slider", "terminal-slider". */
export const filesByApp: Readonly<Record<string, ContentDocument>> = {
  // The frame and the home page
  'data-user': dataUser,
  slider,
  menu: blank,
  meta,
  footer,
  languages,
  'header-bonus': blank,
  'promo-prematches': blank,
  'visualisation-config': blank,
  'seo-matches-extra': seoMatchesExtra,
  'cms-routes': cmsRoutes,
  'app-access-restrictions-content': accessRestrictions,
  // Information
  'about-us': aboutUs,
  articles,
  'data-protection-information': dataProtectionInformation,
  'help-v2': help,
  faq,
  'how-to-play': howToPlay,
  'privacy-policy': privacyPolicy,
  'responsible-gaming': responsibleGaming,
  cashout,
  sitemap: siteMap,
  'refund-policy': refundPolicy,
  amendments,
  regulations,
  'regulations-special': specialRegulations,
  'regulations-bonus': bonusRegulations,
  'regulations-standard-bonus': standardBonusRegulations,
  'general-promotion-and-bonus-terms': generalPromotionTerms,
  // Promotions and landing pages
  promotions,
  'promotions-previous': completedPromotions,
  'app-v3': appDownload,
  vip: vipClub,
  'promo-code': promoCode,
  'promo-code-v2': promoCodeV2,
  'welcome-bonus-v2': welcomeBonus,
  vanarama: league,
  'kr-locations': shops,
  'fame-mma': fightEvent,
  'fame-mma-uk': fightEvent,
  calendar: blank,
  'calendar-content': blank,
  // Games
  'virtual-sports': virtualSportsFile,
  'virtual-game-cards': virtualGameCardsFile,
};

/** One copy for every kind of app. */
export const sharedFiles: Readonly<Record<string, ContentDocument>> = {
  'top-navbar-custom-links': topNavbarCustomLinks,
  'e-sports-data': eSportsData,
};
