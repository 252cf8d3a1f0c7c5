/** The editors' texts. Names, headings and contents are HTML. */
export interface FameMMAContent {
  readonly content?: string;
  readonly sectionFightHeader?: string;
  readonly sectionFightContent?: readonly FameMMAFight[];
  /** Where the bets on the fights are. */
  readonly seeMore?: string;
  readonly sectionTwoHeader?: string;
  readonly sectionTwoContent?: string;
  readonly sectionThreeHeader?: string;
  readonly sectionThreeContent?: string;
}

export interface FameMMAFight {
  readonly redirect?: string;
  readonly fighter1Name?: string;
  readonly fighter1Growth?: string;
  readonly fighter1Weight?: string;
  readonly fighter2Name?: string;
  readonly fighter2Growth?: string;
  readonly fighter2Weight?: string;
}
