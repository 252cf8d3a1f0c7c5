/** The editors' texts about the code. Every text is HTML. */
export interface PromoCodeContent {
  readonly content?: string;
  readonly button?: string;
  /** Shows once the code is copied. */
  readonly buttonCloud?: string;
  readonly sectionHeading?: string;
  readonly sectionBoxes?: readonly PromoCodeBox[];
  readonly contentAdditional?: string;
  readonly terms?: string;
}

interface PromoCodeBox {
  readonly boxTitle?: string;
  readonly boxContent?: string;
}
