/** One brand of the operator: its key, its names, and what only some brands have. */
export interface Brand {
  readonly brand: string;
  /** As texts call it. */
  readonly brandName: string;
  /** As narrow places call it. */
  readonly brandShortName: string;
  readonly traits: BrandTraits;
}

/** What a record leaves out, its brand hasn't got. */
export interface BrandTraits {
  /** The operator keeps a commission of each bet, and the summary of a placed one shows it. */
  readonly hasCommission?: boolean;
  /** Users bet with their bonus until they say otherwise. */
  readonly startsWithBonus?: boolean;
  /** Each start of the app begins with decimal odds, whatever the user has chosen. */
  readonly startsWithDecimalOdds?: boolean;
  /** Country → the form of odds for users who have chosen none. Elsewhere the operator's settings decide. */
  readonly oddsFormats?: Readonly<Partial<Record<string, 'fractional' | 'american'>>>;
  /** The betslip has the options of a phone's on every screen. */
  readonly hasPhoneBetslip?: boolean;
  /** Limits are whole amounts. */
  readonly hasWholeLimits?: boolean;
  /** The pages of the account have its menu above them. */
  readonly hasAccountMenu?: boolean;
  /** The bar at the bottom stays while a signed-in user scrolls. */
  readonly keepsBottomBar?: boolean;
  /** The site's own navigation has a clock. */
  readonly hasLogoClock?: boolean;
  /** A scanned bet has a page of its own on the site for desk computers, too. */
  readonly hasScannedBetPage?: boolean;
  /** Editors write the page of a promotion code themselves, with scripts of its own. */
  readonly hasPromoCodeMarkup?: boolean;
  /** Payments run in the operator's newer frame. */
  readonly hasPaymentFrame?: boolean;
  /** The VIP club has one address instead of two. */
  readonly hasSingleVipAddress?: boolean;
  /** The operator is told of each live chat that is opened. */
  readonly logsChats?: boolean;
  /** In the United Kingdom only verified users may watch streams. */
  readonly verifiesUkViewers?: boolean;
  /** The game "bet on action" isn't offered in the United Kingdom. */
  readonly withholdsUkBetOnAction?: boolean;
}
