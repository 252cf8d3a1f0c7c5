/** What the editors say about the club. Every text is HTML. */
export interface VipClub {
  readonly vipHeader?: string;
  readonly vipHeaderDesc?: string;
  readonly vipSliderTitle?: string;
  readonly vipSliderContent?: readonly VipBox[];
  readonly vipSectionTitle?: string;
  readonly vipSectionContent?: string;
  readonly vipSectionCtaTitle?: string;
  /** The editors' file spells it so. */
  readonly vipSectonCtaContent?: string;
}

export interface VipBox {
  readonly boxTitle?: string;
  readonly boxContent?: string;
}
