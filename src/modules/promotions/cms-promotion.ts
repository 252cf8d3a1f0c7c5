import { RestrictedCmsItem } from '@modules/shared/services/helpers/cms-item-restrictions';

/** A promotion as the editors have written it. Any field may be absent; what isn't said to be a text holds HTML. */
export interface CmsPromotion extends RestrictedCmsItem {
  /** Tells special promotions, which have a page of their own, from all others. */
  readonly id?: number;
  /** A text. */
  readonly title?: string;
  /** The promotion's name, as it is shown. */
  readonly description?: string;
  readonly mobileDescription?: string;
  /** Names the promotion in the address of its page. */
  readonly urlTitle?: string;
  readonly active?: boolean;
  readonly isEsport?: boolean;
  /** Stands above the name. */
  readonly type?: string;
  readonly backgroundUrl?: string;
  readonly footnote?: string;
  /** The page that opens in place of the promotion's own. */
  readonly externalRedirect?: string;
  /** The address within the app to which the promotion's own page leads. */
  readonly redirectTo?: string;
  readonly commonQuestionsHeading?: string;
  readonly commonQuestionsContent?: readonly CommonQuestion[];
  /** A text. */
  readonly termsHeading?: string;
  /** The items of a list. */
  readonly termsContent?: string;
  /** The position in the editors' file, with the records that were left out. */
  readonly index: number;
}

export interface CommonQuestion {
  readonly boxTitle?: string;
  readonly boxContent?: string;
}

export enum PromotionId {
  WelcomePackage = 1,
  AdventCalendar = 2,
  SuperFan = 3,
  WelcomeBonusEsport = 4,
  Euro = 5,
}

/** The pages of the special promotions. */
export const promotionLandingPages: Readonly<Partial<Record<number, string>>> = {
  [PromotionId.WelcomePackage]: '/br/pacote-de-boasvindas-korvano',
  [PromotionId.AdventCalendar]: '/br/calendario-do-advento',
  [PromotionId.SuperFan]: '/br/super-fa',
  [PromotionId.WelcomeBonusEsport]: '/br/bonus-de-boas-vindas-esport',
  [PromotionId.Euro]: '/br/euro',
};
